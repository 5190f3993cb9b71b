using System.Reflection;

namespace Town;

/// <summary>
/// Where developers try things out: the wall has a line for every unit. Left to right: loose things, a bin, and the cupboard with one of
/// everything that can be worn, for the wardrobe viewer.
/// </summary>
[ForDevelopers]
public sealed class TestRoom : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 27.32f;
        room.Menu = MenuPreset.OptionsOnly;
        room.CameraStart = 0;
        room.Backdrop(Art.Living.TestBack);
        for (int x = 0; x < room.Width; x += 10)
            room.Picture(Art.Living.TestGrid, (x, 1.5f));
        room.root.Child("Opens panel").Add(new OpensTestersPanel());

        room.Put(Toys.SoccerBall, (2, 0.5f));
        room.Put(Toys.Teddy, (4, 0.5f));
        room.Put(Food.Apple, (6, 0.5f));
        room.Put(Toys.Locomotive, (8, 0.5f));
        room.Put(Present, (10, 0.5f));
        room.Put(KitchenThings.PlainBin, (12.6f, 1.26f));
        room.Put(SavePanel, (15.2f, 3.4f));
        room.Put(Cupboard, (18.66f, 1.2f));
    }

    public static Draggable Present(SceneObject it) => it.Draggable(Icons.WrappedGift, 0.72f).Says(Sfx.TaDa);

    /// <summary>The upper button writes the room to a file of its own. The lower one waits for somebody who reads that.</summary>
    public static SaveSystem SavePanel(SceneObject it)
    {
        it.Add(new SaveableParent()); // so that it stands in the half of the room that is saved
        var saves = it.Add(new SaveSystem());
        var save = Face("Save", Icons.FloppyDisk, Palette.SkyLight, 0.56f);
        save.Tappable().WhenTapped(save.Squashes(), save.Plays(Sfx.Ding));
        save.Get<Clickable>().pointerTap.Calls(saves.Save);
        var load = Face("Load", Icons.OpenFileFolder, Palette.Stone, -0.56f);
        load.Tappable().WhenTapped(load.Plays(Sfx.Button));
        return saves;

        SceneObject Face(string name, Sprite icon, Color tint, float y)
        {
            var face = it.Child(name, (0, y));
            face.Picture(Art.Ui.ButtonRound, tint: tint);
            face.Picture(icon, (0, -0.26f), 0.56f);
            return face;
        }
    }

    /// <summary>Holds one of everything that can be worn, unseen, for the wardrobe viewer.</summary>
    public static SaveableParent Cupboard(SceneObject it)
    {
        it.Picture(Art.Living.TestStand);
        var inside = it.Child("Inside").Add(new SaveableParent { dontSave = true });
        foreach (var thing in AuthoredContent.Functions<Func<SceneObject, Component>>(typeof(TestRoom).Assembly))
            if (IsWorn(thing.Method.DeclaringType))
                inside.Holds(thing);
        inside.sceneObject.SetActive(false);
        return inside;
    }

    static bool IsWorn(MemberInfo family) =>
        family.Name is nameof(Clothes) or nameof(Hats) or nameof(Glasses) or nameof(Scarves) or nameof(Shoes) or nameof(Wigs);
}

/// <summary>Shows the testers' panel as soon as the room is open.</summary>
public sealed class OpensTestersPanel : Component
{
    protected override void Started() => SceneExtensions.FindComponent<ManualTest>(static _ => true)?.mainPanel.SetActive(true);
}
