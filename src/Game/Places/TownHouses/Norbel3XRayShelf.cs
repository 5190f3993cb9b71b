namespace Game;

/// <summary>A light box: the films of all X-rays that hang on it shine while its light is on.</summary>
public sealed class Norbel3XRayShelf : Component
{
    /// <summary>What counts as an X-ray has this in its name, and a film: the second of its pictures.</summary>
    [InNames]
    const string Picture = "Xray ";

    /// <summary>Of a film, with the light on and off.</summary>
    public Color fullColor = Color.White,
        halfColor = new(0.5f, 0.5f, 0.5f);

    /// <summary>Where they hang.</summary>
    public Socket socket_;

    /// <summary>The switch. It is on while it shows a picture.</summary>
    [Needed]
    public Clickable lightClickable;

    [NotStored]
    public SpriteRenderer lightSpriteRenderer;

    bool IsOn => lightSpriteRenderer.sprite != null;

    protected override void Started()
    {
        lightSpriteRenderer = lightClickable.Get<SpriteRenderer>();
        if (socket_ != null)
        {
            socket_.onReceivedHandlerBase += Received;
            socket_.onRemovedHandlerBase += Removed;
        }
        lightClickable.onPointerTap += SwitchTapped;
    }

    protected override void Destroyed()
    {
        if (socket_ != null)
        {
            socket_.onReceivedHandlerBase -= Received;
            socket_.onRemovedHandlerBase -= Removed;
        }
        lightClickable.onPointerTap -= SwitchTapped;
    }

    void Received(SocketBase shelf, SocketHandlerBase picture)
    {
        picture.transform.localRotation = 0;
        CheckOnEnter(picture.sceneObject);
    }

    void Removed(SocketBase shelf, SocketHandlerBase picture) => CheckOnExit(picture.sceneObject);

    protected override void ContactBegan(Contact contact) => Touched(contact.Other);

    protected override void ContactEnded(Contact contact) => Left(contact.Other);

    protected override void TriggerEntered(Collider other) => Touched(other);

    protected override void TriggerLeft(Collider other) => Left(other);

    void Touched(Collider other)
    {
        if (socket_ == null)
            CheckOnEnter(other.sceneObject);
    }

    void Left(Collider other)
    {
        if (socket_ == null)
            CheckOnExit(other.sceneObject);
    }

    void SwitchTapped(UpInputData tap)
    {
        foreach (var child in transform.Children)
            Shine(FilmOf(child.sceneObject), IsOn);
    }

    public void CheckOnEnter(SceneObject thing)
    {
        if (IsOn && IsPicture(thing))
            Shine(FilmOf(thing), true);
    }

    public void CheckOnExit(SceneObject thing)
    {
        if (IsPicture(thing))
            Shine(FilmOf(thing), false);
    }

    /// <summary>Lights every picture on it when the light is on.</summary>
    public void CheckAll()
    {
        if (lightSpriteRenderer == null)
            return;
        for (int i = 0; i < socket_.Count; i++)
        {
            var picture = socket_.ElementAt(i).sceneObject;
            if (FilmOf(picture) == null)
                return;
            CheckOnEnter(picture);
        }
    }

    static bool IsPicture(SceneObject thing) => thing.name.Contains(Picture, StringComparison.Ordinal);

    static SpriteRenderer FilmOf(SceneObject thing) => thing.AllBelow<SpriteRenderer>().Skip(1).FirstOrDefault();

    void Shine(SpriteRenderer film, bool isLit)
    {
        if (film != null)
            film.ColorTo(isLit ? fullColor : halfColor, 0.01f).FlatLightTweenUpdate(film);
    }
}
