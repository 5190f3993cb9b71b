namespace Town;

/// <summary>The dentist's game: a lion with sixteen teeth, and four tools to mend them.</summary>
[RoomKind(Room.RoomTypes.MiniGame)]
public sealed class DentistGame : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Menu = MenuPreset.Disabled;
        room.Environment = EnvironmentType.None;
        room.StandsStill = room.HasNoFloor = true;
        room.root.Add(new ShowsWholeRoom());
        room.Panorama(Art.Clinic.DentistBack);

        room.Put(DentistGameThings.Lion, (5.6f, 2.7f));
        var game = room.Put(DentistGameThings.Mouth, (0, 0));
        var smiles = room.Put(DentistGameThings.Face, (5.6f, 2.7f));
        game.roomNavigator = room.Put(Doors.GameExit, (0.7f, 0.3f)).To<Clinic>();

        room.Picture(Art.Clinic.ScorePath, (10.8f, 6.4f));
        room.Picture(Icons.GlowingStar, (13.24f, 6.56f), 0.7f);
        var score = room.Put(DentistGameThings.Score, (10.8f, 6.44f));
        score.curves.ExecuteStarted.Calls(smiles.Execute);
        game.scorePointer = score.sceneObject;

        var dish = room.Put(DentistGameThings.Dish, (12.3f, 0.4f));
        game.toothHolderState = dish.Get<DataHolderBool>();
        // Who puts the last tooth there after the end was due leaves then.
        dish.curves.RevertEnded.Calls(game.GoBack);

        room.Picture(Art.Clinic.ToolRail, (12.15f, 5.6f));
        room.Put(DentistGameThings.Brush, (11.2f, 5.5f));
        room.Put(DentistGameThings.Scraper, (11.75f, 5.5f));
        room.Put(DentistGameThings.Drill, (12.3f, 5.5f));
        room.Put(DentistGameThings.Pliers, (13.05f, 5.5f)).badToothHolderUnhider = dish;
    }
}
