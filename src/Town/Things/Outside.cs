namespace Town;

/// <summary>What one finds and meets outdoors, all of it small enough to be carried home.</summary>
public static class Finds
{
    public static Draggable Snail(SceneObject it) => it.Draggable(Icons.Snail, 0.6f, Drop.Wood).Says(Sfx.Squish);
    public static Draggable Duck(SceneObject it) => it.Draggable(Icons.Duck, 0.88f, Drop.Clothes).Says(Sfx.Duck);
    public static Draggable Duckling(SceneObject it) => it.Draggable(Icons.BabyChick, 0.48f, Drop.Clothes).Says(Sfx.Chick);
    public static Draggable BlackCat(SceneObject it) => it.Draggable(Icons.BlackCat, 0.84f, Drop.Clothes).Says(Sfx.Meow);
    public static Draggable Dove(SceneObject it) => it.Draggable(Icons.Dove, 0.64f, Drop.Clothes).Says(Sfx.Pigeon);
    public static Draggable Hedgehog(SceneObject it) => it.Draggable(Icons.Hedgehog, 0.7f, Drop.Clothes).Says(Sfx.Chitter);
    public static Draggable Mushroom(SceneObject it) => it.Draggable(Icons.Mushroom, 0.6f, Drop.Food);
    public static Draggable BrownMushroom(SceneObject it) => it.Draggable(Icons.BrownMushroom, 0.5f, Drop.Food);
    public static Draggable Compass(SceneObject it) => it.Draggable(Icons.Compass, 0.56f, Drop.LightMetal);
    public static Draggable OldKey(SceneObject it) => it.Draggable(Icons.OldKey, 0.56f, Drop.Metal);
    public static Draggable Telescope(SceneObject it) => it.Draggable(Icons.Telescope, 1.1f, Drop.Metal).Says(Sfx.Whee);
    public static Draggable Backpack(SceneObject it) => it.Draggable(Icons.Backpack, 0.8f, Drop.Clothes);
    public static Draggable Die(SceneObject it) => it.Draggable(Icons.GameDie, 0.46f, Drop.Plastic).Says(Sfx.Dice);
    public static Draggable Chipmunk(SceneObject it) => it.Draggable(Icons.Chipmunk, 0.7f, Drop.Clothes).Says(Sfx.Chitter);
    public static Draggable Swan(SceneObject it) => it.Draggable(Icons.Swan, 1.1f, Drop.Clothes).Says(Sfx.Goose);
    public static Draggable Frog(SceneObject it) => it.Draggable(Icons.Frog, 0.5f, Drop.Clothes).Says(Sfx.Frog);
    public static Draggable Blowfish(SceneObject it) => it.Draggable(Icons.Blowfish, 0.48f, Drop.Food).Says(Sfx.Bubble);
    public static Draggable TropicalFish(SceneObject it) => it.Draggable(Icons.TropicalFish, 0.5f, Drop.Food).Says(Sfx.Bubble);
    public static Draggable Rock(SceneObject it) => it.Draggable(Icons.Rock, 0.6f, Drop.Heavy);
}

/// <summary>What lies about where somebody builds.</summary>
public static class Builders
{
    public static Draggable Brick(SceneObject it) => it.Draggable(Icons.Brick, 0.62f, Drop.Heavy);
    public static Draggable Ladder(SceneObject it) => it.Draggable(Icons.Ladder, 1.18f, Drop.Wood);
    public static Draggable Toolbox(SceneObject it) => it.Draggable(Icons.Toolbox, 0.66f, Drop.Metal);
    public static Draggable Paintbrush(SceneObject it) => it.Draggable(Icons.Paintbrush, 0.54f, Drop.Wood);
    public static Draggable MotorScooter(SceneObject it) => it.Draggable(Icons.MotorScooter, 1.34f, Drop.Metal).Says(Sfx.Putt);

    /// <summary>Hammers on, whatever happens.</summary>
    public static Person Builder(SceneObject it) => it.Man(Palette.Skin.Honey, Hair.Short(Palette.Hair.Ginger),
            Clothes.TShirt(Palette.Orange), Clothes.Trousers(Palette.Dusk), Shoes.Plain(Palette.Cocoa), Hats.Cap(Palette.Sun))
        .Habit(Sfx.Hammer, left: ArmPose.Hold, wagging: 25).InLeft(Icons.Hammer, 0.58f);
}
