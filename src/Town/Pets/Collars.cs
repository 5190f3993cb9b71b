using Effect = Game.SocketHandlerReceiveEffectModule.Type;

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
        var collar = it.Draggable(drawing, sound: Drop.Clothes, tags: [PET_NECK, Tags.BirdsNeck]).Says(Sfx.Clink);
        // Smaller than a fingertip: a finger that is aimed at the pet must get the pet.
        ((BoxCollider)collar.draggableCollider).size = new(0.36f, 0.22f);
        // In the middle of a bird they even get it only at the nape.
        collar
            .Get<DraggableSocketHandler>()
            .HasTag(Tags.BirdsNeck)
            .With(Effect.ColliderSize, new(0.14f, 0.2f))
            .With(Effect.ColliderOffset, new(-0.17f, 0.03f));
        return collar;
    }
}
