namespace Town;

/// <summary>What belongs to no single shop of the mall.</summary>
public static class MallThings
{
    /// <summary>Goes on its round when the room is opened, and whenever it is tapped at home. It eats fluff and crumpled paper.</summary>
    public static CleaningRobot Sweeper(SceneObject it)
    {
        it.StandsAmongToys();
        it.Shadow(1.2f);
        var look = it.Child("Look");
        look.Picture(Art.Mall.Sweeper);
        look.Picture(Art.Mall.SweeperBrush, (0, 0.26f)).KeepsSwaying(12, seconds: 0.4f);
        var robot = it.Add(new CleaningRobot { loopSound = Sfx.Vacuum });
        it.Brush(width: 1.1f);

        // While it is under way another start would confuse it.
        var begins = it.Chooses((If.Own((CleaningRobot one) => one.currentMoveTime) < 0.001f, []));
        begins.modules[0].executeEvents.Calls(robot.StartMovement);
        it.WhenVisited(begins);
        it.Tappable().WhenTapped(begins, look.Squashes(), it.Plays(Sfx.RobotYes));
        return robot;
    }

    /// <summary>Sucks up the litter below a robot, from when it is told to start.</summary>
    internal static DraggableKiller Brush(this SceneObject robot, float width)
    {
        var brush = robot.Child("Brush", (0, 0.2f));
        brush.Add(
            new BoxCollider
            {
                isTrigger = true,
                size = new(width, 0.5f),
                enabled = false,
            }
        );
        brush.Add(new Body { type = BodyType.Kinematic });
        return brush.Add(
            new DraggableKiller
            {
                ignoreDraggableWithTag = Tags.Litter,
                suckeSpeed = 0.6f,
                sound = Sfx.Slurp,
            }
        );
    }
}
