namespace Town;

/// <summary>Collars that fit every pet.</summary>
public static class Collars
{
    public static Draggable RedCollar(SceneObject it) => Collar(it, Art.Pets.DogCollar);

    public static Draggable VioletCollar(SceneObject it) => Collar(it, Art.Pets.CatCollar);

    public static Draggable GreenCollar(SceneObject it) => Collar(it, Art.Pets.RabbitCollar);

    public static Draggable PinkCollar(SceneObject it) => Collar(it, Art.Pets.BudgieCollar);

    static Draggable Collar(SceneObject it, Sprite drawing)
    {
        var collar = it.Draggable(drawing, sound: Drop.Clothes, tags: [PET_NECK]).Says(Sfx.Clink);
        // Smaller than a fingertip: a finger that is aimed at the pet must get the pet.
        ((BoxCollider)collar.draggableCollider).size = new(0.36f, 0.22f);
        return collar;
    }
}
