namespace Town;

public static class Photos
{
    /// <summary>A tap, a flash, and out comes a photo of what stands around it.</summary>
    public static Draggable Camera(SceneObject it)
    {
        var camera = it.Draggable(Icons.Camera, 0.66f, Drop.Plastic).Says(Sfx.Camera);
        var flash = it.Picture(Art.Studio.PhotoCameraFlash, (0, -0.6f), 0.9f, tint: Color.Clear);
        camera.Poked().Calls(it.Add(new InstantCamera { paper = Template.Of(Photo).root, flash = flash }).TakePhoto);
        return camera;
    }

    public static Draggable Photo(SceneObject it)
    {
        var look = it.Child("Look");
        var paper = look.Picture(Art.Studio.PhotoPaper, scale: 1.4f);
        it.Add(new Photo { shows = paper.sceneObject.Child("Picture", (0, 0.45f)).Add(new SpriteRenderer()) });
        var photo = it.Draggable(Drop.Paper);
        photo.destroyForever = true;
        return photo;
    }

    /// <summary>Leo on his best day.</summary>
    public static Draggable OfLeo(SceneObject it)
    {
        var look = it.Child("Look");
        look.Picture(Art.Studio.PhotoPaper);
        look.Head(People.Leo, (0, 0.22f), 0.367f);
        return it.Draggable(Drop.Paper).Says(Sfx.SmileChild);
    }
}

public sealed class InstantCamera : Component
{
    [Needed]
    public SceneObject paper;

    [Needed]
    public SpriteRenderer flash;

    /// <summary>The last photo, until somebody touches it.</summary>
    Draggable untouched;

    public void TakePhoto()
    {
        // However often a child taps, no heap of photos grows.
        if (untouched != null)
            untouched.sceneObject.Destroy();
        Print(Capture());
        flash.Fade(1);
        flash.FadeTo(0, 0.5f, Ease.InQuad);
    }

    /// <summary>What stands around it, as far as the player sees that, and a little more of what is above: faces are.</summary>
    Texture Capture()
    {
        const float Width = 3.584f,
            Height = 2.8f,
            Below = 0.3f;

        var (at, seen, own) = (transform.Place, Camera.Main.Seen, transform.Child(0).sceneObject);
        var picture = new Texture(192, 150);
        own.SetActive(false);
        picture.Photograph(
            new(
                Math.Clamp(at.X - Width / 2, seen.Left, seen.Right - Width),
                Math.Clamp(at.Y - Below, seen.Bottom, seen.Top - Height),
                Width,
                Height
            )
        );
        own.SetActive(true);
        return picture;
    }

    void Print(Texture picture)
    {
        var photo = paper.Copy(transform);
        untouched = photo.Get<Draggable>();
        untouched.onPointerDown += _ => untouched = null;
        photo.Get<Photo>().Print(picture);
        photo.transform.SetParent(null);
        photo.transform.Place += new Vector2(transform.Place.X < Camera.Main.Seen.Middle.X ? 0.9f : -0.9f, 0.3f); // beside it, where it can be seen
        var look = photo.transform.Child(0);
        look.localScale = new(1, 0, 1);
        look.ScaleTo(1, 0.4f);
    }
}

/// <summary>Keeps its picture wherever it is carried.</summary>
public sealed class Photo : SaveableBehaviour
{
    [Serializable]
    public sealed class State
    {
        public byte[] picture = [];
    }

    [Needed]
    public SpriteRenderer shows;

    [Stored]
    State state = new();
    Texture texture;

    public void Print(Texture picture)
    {
        state.picture = picture.Pack();
        Show(picture);
    }

    void Show(Texture picture)
    {
        texture = picture;
        shows.sprite = Sprite.Of(picture, new(-0.32f, -0.25f, 0.64f, 0.5f));
    }

    public override void Save(USerializer serializer, SerializerOutput output) => serializer.Serialize(output, state);

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        serializer.TryDeserialize(input, ref state);
    }

    protected override void Created()
    {
        if (state.picture.Length > 0 && Texture.Unpack(state.picture) is { } picture)
            Show(picture);
    }

    protected override void Destroyed() => texture?.Dispose();
}
