using Drawn = Town.Art.Studio;

namespace Town;

/// <summary>The photo corner: an egg to look out of, three ways to take a picture of it, and a board to pin it to.</summary>
public static partial class StudioThings
{
    /// <summary>Whoever stands behind it looks out of the yolk.</summary>
    public static Socket EggBoard(SceneObject it)
    {
        var behind = it.Seat("Behind", (0, 0.2f), width: 3).LentToToys((0, 1.3f)).ShowsFacesAt((0, 1.58f));
        it.Shadow(3);
        it.Picture(Drawn.EggBoard);
        return behind;
    }

    /// <summary>A tap takes a picture of the egg: it comes up on the screen, and out of the printer.</summary>
    public static CameraWithPrinter PhotoStand(SceneObject it)
    {
        const float EggAside = -3.3f,
            EggHeight = 1.9f;

        it.Standing(Drawn.CameraStand, shadow: 1);
        var camera = it.Child("Camera", (0, 1.52f));
        camera.Picture(Drawn.PhotoCamera);
        var flash = camera.Picture(Drawn.PhotoCameraFlash, tint: Color.Clear).Glows(Color.White, 0.15f);
        return it.Add(
            new CameraWithPrinter
            {
                cameraClickable = camera
                    .Tappable((1.8f, 1.4f), (-0.1f, 0.5f))
                    .TapsAtLast(Sfx.Camera)
                    .WhenTapped(flash, camera.Squashes(0.06f)),
                printedPictureSize = new(64, 50),
                pictureQuality = 3,
                pictureZoom = 0.44f,
                pictiureToTakePositionGameobject = it.Child("Middle of the picture", (EggAside, EggHeight)),
            }
        );
    }

    /// <summary>Screen and printer of a camera: <see cref="PhotoDesk.Serves"/> says which one's.</summary>
    public static PhotoDesk PhotoDesk(SceneObject it)
    {
        const float Top = 1.06f;

        Furniture.KnockingSideboard(it.Child("Sideboard"));
        it.Picture(Drawn.PhotoComputer, (-1, Top)).Says(Sfx.Beep);
        var photo = it.Picture(Drawn.PhotoBlank, (-1.54f, Top + 0.5f), 1.7f).Shines();
        var idle = it.Picture(Drawn.PhotoComputerIdle, (-1, Top)).Shines();
        var screen = it.Add(
            new ActionGameObjectAnimator
            {
                gameObjects = [photo.sceneObject, idle.sceneObject],
                currentIndex = 1,
                changeInterval = 0,
            }
        );
        // Behind the printer, so that photos come out of it.
        var printer = it.Spawns(
            new SimpleSpawner { beginFallAfter = false, doNotDestroy = true },
            Photos.Photo,
            (0.4f, Top + 0.1f),
            Sfx.Print
        );
        printer.spawnTransform.sceneObject.Add(new SortingGroup());
        it.Put(PaperPack, (1.26f, Top)); // its edge is behind the printer
        it.Picture(Drawn.PhotoPrinter, (0.4f, Top)).Says(Sfx.Print);
        return it.Add(
            new PhotoDesk
            {
                screen = screen,
                proof = photo,
                printer = printer,
            }
        );
    }

    /// <summary>Photographs what is around it onto the paper that sticks out of it. Another paper, another picture.</summary>
    public static Draggable InstantCamera(SceneObject it)
    {
        var look = it.Child("Look");
        // So far up that a finger on the lens meets the camera.
        var paper = look.Slot("Paper", (0, 0.6f), [Tags.PhotoPaper], size: (0.9f, 0.9f)).Welcomes(Sfx.ClickIn);
        look.Picture(Drawn.InstantCamera);
        var camera = it.Draggable(Drop.Plastic).Says(Sfx.Camera);
        // Not before: its size is no part of the camera's.
        camera.WhenTapped(it.Picture(Drawn.PhotoCameraFlash, (0.2f, -0.7f), 0.7f, tint: Color.Clear).Glows(Color.White, 0.15f));
        var shutter = it.Add(
            new PhotoCamera
            {
                imagePool = paper.transform,
                zoom = 0.42f,
                quality = 3,
                pictureOffset = new(0, 1.1f),
            }
        );
        camera.pointerTap.Calls(shutter.CaptureImage);
        paper.Holds(PhotoPaper);
        return camera;
    }

    /// <summary>A blank paper for photos.</summary>
    public static Draggable PhotoPaper(SceneObject it)
    {
        const float Scale = 1.2f;

        var look = it.Child("Look");
        // The first picture of all, so that it is the one to take photos on.
        var film = look.Picture(Drawn.PhotoBlank, (-0.32f * Scale, 0.2f * Scale), Scale);
        film.order = 1;
        look.Picture(Drawn.PhotoPaper, scale: Scale);
        it.Add(new PhotoSaver { film = film });
        return it.Draggable(Drop.Paper, [Tags.PhotoPaper, PAPER_BOARD]).Says(Sfx.Rustle).IsMadeAnew();
    }

    /// <summary>When the upper one is taken the next appears.</summary>
    public static SimpleSpawner PaperPack(SceneObject it)
    {
        it.Picture(Drawn.PhotoPaper, (-0.06f, 0), 1.1f, turn: 6);
        it.Picture(Drawn.PhotoPaper, (0.06f, 0), 1.1f, turn: -6);
        var papers = it.Spawns(
            new SimpleSpawner
            {
                spawnAtStart = true,
                beginFallAfter = false,
                doNotDestroy = true,
                destroyAfterSeconds = -1, // nor the first one
            },
            PhotoPaper,
            default,
            everySeconds: 0
        );
        papers.spawnTransform.sceneObject.Add(new SortingGroup());
        var next = it.Add(new EventDelayer());
        next.After(0.7f, papers.SpawnItem);
        papers.LastSpawnedRemoved.Calls(next.StartDelay, 0);
        return papers;
    }

    public static Draggable PhotoOfCat(SceneObject it) => PhotoOf(it, Icons.CatFace).Says(Sfx.Meow);

    public static Draggable PhotoOfSnowman(SceneObject it) => PhotoOf(it, Icons.Snowman).Says(Sfx.StepSnow);

    public static Draggable PhotoOfRocket(SceneObject it) => PhotoOf(it, Icons.Rocket).Says(Sfx.Rocket);

    static Draggable PhotoOf(SceneObject it, Sprite what)
    {
        var look = it.Child("Look");
        look.Picture(Drawn.PhotoPaper);
        look.Picture(what, (0, 0.23f), 0.42f);
        return it.Draggable(Drop.Paper, [PAPER_BOARD]);
    }

    /// <summary>Photos stay wherever they are put on it, each with a pin.</summary>
    public static Socket PinBoard(SceneObject it)
    {
        const float Width = 3.5f,
            Height = 2.3f;

        it.Picture(Drawn.PinBoard).Says(Sfx.Knock);
        var board = it.Box("Photos", default, Width, Height, tags: [PAPER_BOARD]).Welcomes(Sfx.ClickIn).Reaches((Width, Height));
        board.receiveData.snapAxisY = ReceiveData.SnapAxisMode.InsideCollider;
        board.sceneObject.Add(
            new PhotoPinSpawner { pinTemplates = [Template.Of(RedPin).root, Template.Of(StarPin).root, Template.Of(HeartPin).root] }
        );
        return board;
    }

    public static SortingGroup RedPin(SceneObject it) => Pin(it, Drawn.PhotoPin1);

    public static SortingGroup StarPin(SceneObject it) => Pin(it, Drawn.PhotoPin2);

    public static SortingGroup HeartPin(SceneObject it) => Pin(it, Drawn.PhotoPin3);

    static SortingGroup Pin(SceneObject it, Sprite pin)
    {
        it.Picture(pin);
        return it.Add(new SortingGroup { sortingLayer = SortingLayer.Interactive });
    }

    public static LiquidPouringMachine JuiceCounter(SceneObject it)
    {
        const float Top = 1.28f;

        it.Standing(Art.Kitchen.CounterDrawers, shadow: 2.2f).Says(Sfx.Drawer);
        it.Picture(Art.Kitchen.WorktopEnd, (-1, 0), mirror: true);
        it.Picture(Art.Kitchen.WorktopEnd, (1, 0));
        return it.Put(KitchenMachines.JuiceMachine, (0, Top));
    }
}

/// <summary>Shows the pictures of a camera, and prints each of them.</summary>
public sealed class PhotoDesk : Component
{
    const float PrintsAfter = 0.4f;

    [Needed]
    public ActionGameObjectAnimator screen;

    /// <summary>The picture on the screen, of which prints are made.</summary>
    [Needed]
    public SpriteRenderer proof;

    [Needed]
    public SimpleSpawner printer;

    internal void Serves(CameraWithPrinter camera)
    {
        (camera.computerAnimation, camera.spriteRendererComputerToChangeArray) = (screen, [proof]);
        var prints = sceneObject.Add(new EventDelayer());
        prints.After(PrintsAfter, Print);
        camera.cameraClickable.pointerTap.Calls(prints.StartDelay, 0);
    }

    /// <summary>A photo keeps a copy of the picture when the screen shows the next one. Until somebody takes it, it is printed over.</summary>
    public void Print()
    {
        printer.SpawnItem();
        if (proof.sprite.texture is not { } taken || printer.spawnTransform.sceneObject.Below<Draggable>() is not { } photo)
            return;
        var film = photo.sceneObject.Below<SpriteRenderer>();
        var (before, copy) = (film.sprite, new Texture(taken.width, taken.height));
        copy.Cover(taken);
        film.sprite = Sprite.Of(copy, before.box, PhotoCamera.CapturedImage);
        before.texture?.Dispose();
    }
}
