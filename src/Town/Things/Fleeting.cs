namespace Town;

/// <summary>Keeps what a machine has made out of the saves until somebody has picked it up. Until then it is gone after a while.</summary>
public sealed class Fleeting : Component
{
    internal const float Seconds = 60;

    protected override void Started()
    {
        if (Get<EventDelayer>() == null)
            return; // its room came with it, or somebody has kept it
        sceneObject.dontSave = true;
        Get<Draggable>().onPointerDrag += Keep;
    }

    void Keep(DragInputData drag)
    {
        Get<Draggable>().onPointerDrag -= Keep;
        sceneObject.dontSave = false;
        Get<EventDelayer>().StopDelay(0);
    }
}

/// <summary>Makes fleeting whatever the spawner beside it makes, also things that lie about elsewhere.</summary>
public sealed class MakesFleeting : Component
{
    protected override void Started() => Get<SimpleSpawner>().OnItemSpawned += static made => made.Add(new Fleeting());
}
