namespace Town;

public static class Photos
{
    /// <summary>A tap, a flash, and a photo of what stands around it comes out of it. It is taken anew until somebody takes it away.</summary>
    public static Draggable Camera(SceneObject it)
    {
        var camera = it.Draggable(Icons.Camera, 0.66f, Drop.Plastic).Says(Sfx.Camera);
        var (look, tap) = (camera.Look, camera.pointerTap);
        var lens = it.Child("Lens").Add(new Camera { enabled = false, orthographicSize = 1.6f });
        var printer = it.Spawns(new SimpleSpawner { beginFallAfter = false, doNotDestroy = true }, Photo, at: (0, 0.4f));
        var slot = printer.spawnTransform.sceneObject;
        slot.Add(new SortingGroup { order = -1 });

        tap.Calls(lens.sceneObject.Add(new Viewfinder { cam = lens }).Aim);
        tap.Calls(printer.SpawnItem);
        tap.Calls(look.SetActive, false); // nobody wants the camera in the picture
        tap.Calls(it.Add(new CameraCapture { cam = lens }).Capture, slot.Finds<Draggable>(), 0, 3f);
        tap.Calls(look.SetActive, true);
        tap.Calls(slot.Hops(0.15f).Execute);
        tap.Calls(it.Picture(Art.Studio.PhotoCameraFlash, (0, -0.6f), 0.9f, tint: Color.Clear).Glows(Color.White).Execute);
        return camera;
    }

    public static Draggable Photo(SceneObject it)
    {
        var look = it.Child("Look");
        // The first picture of all, so that it is the one to take photos on.
        var film = look.Picture(Art.Studio.PhotoFilm, (0, 0.63f), scale: 1.4f);
        film.order = 1;
        look.Picture(Art.Studio.PhotoPaper, scale: 1.4f);
        it.Add(new PhotoSaver { film = film });
        it.IsMarked(Tags.PhotoPaperKey);
        return it.Draggable(Drop.Paper, [PAPER_BOARD]).IsMadeAnew();
    }

    /// <summary>A photo of Leo.</summary>
    public static Draggable OfLeo(SceneObject it)
    {
        var look = it.Child("Look");
        look.Picture(Art.Studio.PhotoPaper);
        look.Head(People.Leo, (0, 0.22f), 0.367f);
        it.IsMarked(Tags.PhotoPaperKey);
        return it.Draggable(Drop.Paper, [PAPER_BOARD]).Says(Sfx.SmileChild);
    }
}

/// <summary>Points a camera at what stands around it, as far as the player sees that, and a little higher, where the faces are.</summary>
public sealed class Viewfinder : Component
{
    const float Below = 0.3f;

    [Needed]
    public Camera cam;

    /// <summary>Width by height of a photo.</summary>
    public float aspect = 64f / 50;

    public void Aim()
    {
        var (at, seen) = (transform.parent.Place, Camera.Main.Seen);
        float up = cam.orthographicSize,
            across = up * aspect;
        cam.transform.Place = new(
            Math.Clamp(at.X, seen.Left + across, seen.Right - across),
            Math.Clamp(at.Y - Below + up, seen.Bottom + up, seen.Top - up)
        );
    }
}

/// <summary>Keeps the photo that was taken on a film.</summary>
public sealed class PhotoSaver : SaveableBehaviour
{
    [Serializable]
    public sealed class State
    {
        public byte[] picture = [];
    }

    [Needed]
    public SpriteRenderer film;

    [Stored]
    State state = new();

    /// <summary>What the packed picture shows.</summary>
    Sprite packed;

    public override void Save(USerializer serializer, SerializerOutput output)
    {
        if (film.sprite.texture is { } taken && film.sprite != packed)
            (state.picture, packed) = (taken.Pack(), film.sprite);
        serializer.Serialize(output, state);
    }

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        serializer.TryDeserialize(input, ref state);
    }

    protected override void Created()
    {
        if (film.sprite.texture is { } copied) // from another photo, which takes it along when it goes
            state = new() { picture = copied.Pack() };
        if (state.picture.Length > 0 && Texture.Unpack(state.picture) is { } picture)
            film.sprite = packed = Sprite.Of(picture, film.sprite.box, PhotoCamera.CapturedImage);
    }

    protected override void Destroyed() => film.sprite.texture?.Dispose();
}
