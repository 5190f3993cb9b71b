namespace Town;

static class Animals
{
    /// <summary>An animal, even if it is a toy: nothing cooks, burns or bins it, nor what carries it.</summary>
    internal static Draggable Alive(this Draggable animal)
    {
        animal.sceneObject.Add(new Animal());
        return animal;
    }
}
