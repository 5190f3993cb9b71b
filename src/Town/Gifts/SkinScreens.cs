namespace Town;

/// <summary>Where new looks are unboxed, found and chosen.</summary>
public static class SkinScreens
{
    // ---- a box opens ----

    public static DailyGiftUnbox DailyBox(SceneObject it) => Box(it, slots: 0);

    public static DailyGiftUnbox DeliveredBox(SceneObject it) => Box(it, slots: 4);

    /// <summary>It lands, shakes, and the lid flies off. What comes out of it grows, is looked at, and goes.</summary>
    static DailyGiftUnbox Box(SceneObject it, int slots)
    {
        const float Opens = 0.3f,
            Goes = 0.88f;

        var coral = (Palette.Coral, Palette.CoralDark);
        it.Add(Area.Filling());
        it.Add(new Image { color = Palette.DuskDark.WithAlpha(0.55f) });
        var unbox = it.Add(
            new DailyGiftUnbox { sounds = [Sfx.GiftHop, Sfx.Pop, Sfx.Pop.Up(2), Sfx.Pop.Up(4), Sfx.Pop.Up(7), Sfx.GiftOpen] }
        );
        it.Child("Voice").Add(new AudioSource());
        it.Child("Second voice").Add(new AudioSource());

        var stage = it.Stage(width: 1000);
        var rays = stage.Child("Rays", (0, -50));
        rays.Image(Art.Phone.Rays, scale: 1.5f);
        rays.Image(Art.Phone.Rays, scale: 1.2f, turn: -22);
        var box = stage.Child("Box", (0, -314));
        box.Image(Art.Vehicles.BoxBack, scale: 2);
        var opens = it.Animator().State("Open", 5.2f);

        if (slots == 0)
        {
            unbox.icon = box.Image(null, "New look", (0, 250));
            PopsOut(unbox.icon, Opens + 0.02f);
        }
        // However many there are, they stand in the middle.
        var news = stage.Panel("News", (980, 200), at: (0, 120));
        news.Row(spacing: 50).alignment = new(0.5f);
        unbox.icons = new Image[slots];
        for (int i = 0; i < slots; i++)
        {
            unbox.icons[i] = news.sceneObject.Panel($"New {i + 1}", (190, 190)).Shows(null);
            PopsOut(unbox.icons[i], Opens + 0.04f * i);
            opens.Calls(Opens + 0.04f * i, unbox.PlaySounds, i + 1);
        }

        unbox.box = box.Image(Art.Vehicles.Box.Painted(coral), scale: 2);
        box.Image(Art.Vehicles.BoxRibbon, scale: 2);
        var lid = box.Child("Lid", (0, 208));
        lid.Image(Art.Vehicles.BoxLid.Painted(coral), scale: 2);
        lid.Image(Art.Vehicles.BoxBow, scale: 2);

        opens
            .Scales(box, (0, 0, 0), (0.05f, 1.1f, 0.9f), (0.08f, 0.95f, 1.06f), (0.11f, 1, 1), (Goes, 1, 1), (1, 0, 0))
            .Turns(box, (0.12f, 0), (0.15f, 6), (0.18f, -6), (0.21f, 7), (0.24f, -7), (0.27f, 3), (Opens, 0))
            .Moves(lid, (Opens, 0, 0), (0.38f, 260, 260), (0.5f, 420, -180))
            .Turns(lid, (Opens, 0), (0.5f, -400))
            .Scales(rays, (Opens, 0, 0), (0.38f, 1, 1), (Goes, 1, 1), (1, 0, 0))
            .With(Interpolation.Linear)
            .Turns(rays, (0, 0), (1, 60))
            .Calls(0.01f, unbox.PlaySounds, 0)
            .Calls(Opens, unbox.PlaySounds2, 5)
            .Calls(1, unbox.CompleteAnimation);
        return unbox;

        void PopsOut(IPlaced part, float at) =>
            opens.Scales(part, (at, 0, 0), (at + 0.06f, 1.15f, 1.15f), (at + 0.09f, 1, 1), (Goes, 1, 1), (0.96f, 0, 0));
    }

    static Image Image(this SceneObject on, Sprite none, string name, (float x, float y) at) =>
        on.Child(name, at).Add(new Image { sprite = none });

    // ---- the button that shows what can be chosen ----

    /// <summary>A chameleon. It sleeps while the icons over the furniture are hidden.</summary>
    public static Button MenuButton(SceneObject it)
    {
        it.Add(
            new Area
            {
                anchorMin = Vector2.One,
                anchorMax = Vector2.One,
                sizeDelta = new(96, 101),
            }
        ).anchoredPosition = new(-63, -63);
        var face = it.Add(new Image { sprite = Art.Phone.LooksButton });
        var badge = it.Image(Art.Ui.Badge, (33, 31), 1.1f).sceneObject;
        var hops = badge.Animator();
        hops.State("Default");
        hops.State(SkinsNotificationsHandler.ANIMATION_NAME, 1.2f, loops: true)
            .Moves(badge, (0, 0, 0), (0.15f, 0, 16), (0.3f, 0, 0), (0.4f, 0, 7), (0.5f, 0, 0))
            .Scales(badge, (0, 1, 1), (0.15f, 1.3f, 1.3f), (0.3f, 1.2f, 0.9f), (0.5f, 1, 1));
        return face.Pressable();
    }

    // ---- over the furniture ----

    /// <summary>A palette while there is a choice, sparks while one of the looks is new.</summary>
    public static SpriteRenderer Pin(SceneObject it)
    {
        OverAll(it);
        var pin = it.Add(new SpriteRenderer { sprite = Art.Phone.LookPin });
        it.Picture(Icons.ArtistPalette, (0, 0.42f), 0.46f);
        it.Picture(Icons.Sparkles, (0, 0.36f), 0.52f);
        it.Tappable((0.9f, 1.1f), (0, 0.5f)).clickSound = Sfx.Pop;
        return pin;
    }

    public static SkinController Chooser(SceneObject it)
    {
        OverAll(it);
        it.Picture(Art.Phone.LookChooser, scale: 1.2f);
        var preview = it.Child("Preview", (0, 2.02f)).Add(new SpriteRenderer());
        preview.sceneObject.Add(new FitsFrame { picture = preview, frame = new(2.1f, 1.7f) });
        return it.Add(
            new SkinController
            {
                previousSkinButton = Choice("Previous", Art.Ui.MarkBack, Palette.SkyDark, (-1.9f, 1.9f), false),
                nextSkinButton = Choice("Next", Art.Ui.MarkBack, Palette.SkyDark, (1.9f, 1.9f), true),
                applySkinButton = Choice("Yes", Art.Ui.MarkConfirm, Palette.Leaf, (0, 0.56f), false),
                skinPreviewIcon = preview,
            }
        );

        Clickable Choice(string name, Sprite mark, Color colour, (float x, float y) at, bool mirror)
        {
            var button = it.Child(name, at);
            button.Picture(Art.Ui.ButtonRound, scale: 0.9f, tint: colour);
            button.Picture(mark, scale: 0.9f, mirror: mirror);
            var tap = button.Tappable((1.1f, 1.1f));
            tap.clickSound = Sfx.Button;
            return tap;
        }
    }

    /// <summary>In front of everything in the room, and as bright by night.</summary>
    static void OverAll(SceneObject it) => it.Shines().Add(new SortingGroup { sortingLayer = SortingLayer.Overlay });
}

/// <summary>Shows a picture of any size in the middle of a frame.</summary>
public sealed class FitsFrame : Component
{
    [Needed]
    public SpriteRenderer picture;
    public Vector2 frame;

    Sprite fitted;
    Vector2 middle;

    protected override void Created() => middle = new(transform.localPosition.X, transform.localPosition.Y);

    protected override void LateUpdate()
    {
        if (picture.sprite == fitted || picture.sprite == null)
            return;
        fitted = picture.sprite;
        var room = frame / fitted.box.Size;
        float scale = MathF.Min(1, MathF.Min(room.X, room.Y));
        transform.localScale = new(scale, scale, 1);
        transform.localPosition = new(middle - fitted.box.Middle * scale, 0);
    }
}
