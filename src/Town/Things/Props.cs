namespace Town;

/// <summary>Small things of every day.</summary>
public static class Props
{
    public static Draggable Globe(SceneObject it) => it.Draggable(Icons.GlobeShowingEuropeAfrica, 0.8f, Drop.Plastic);
    public static Draggable Books(SceneObject it) => it.Draggable(Icons.Books, 0.64f, Drop.Paper);
    public static Draggable BlueBook(SceneObject it) => it.Draggable(Icons.BlueBook, 0.6f, Drop.Paper);
    public static Draggable GreenBook(SceneObject it) => it.Draggable(Icons.GreenBook, 0.6f, Drop.Paper);
    public static Draggable Camera(SceneObject it) => it.Draggable(Icons.Camera, 0.66f, Drop.Plastic);
    public static Draggable AlarmClock(SceneObject it) => it.Draggable(Icons.AlarmClock, 0.6f, Drop.LightMetal);
    public static Draggable MantelClock(SceneObject it) => it.Draggable(Icons.MantelpieceClock, 0.66f, Drop.Wood);
    public static Draggable Radio(SceneObject it) => it.Draggable(Icons.Radio, 0.68f, Drop.Plastic);
    public static Draggable Violin(SceneObject it) => it.Draggable(Icons.Violin, 0.64f, Drop.Wood);
    public static Draggable RunningShoe(SceneObject it) => it.Draggable(Icons.RunningShoe, 0.56f, Drop.Clothes);
    public static Draggable Tablet(SceneObject it) => it.Draggable(Art.Kids.Tablet, sound: Drop.Plastic);
    public static Draggable Coat(SceneObject it) => it.Draggable(Icons.Coat, 1.04f, Drop.Clothes, [SocketTagValues.KITCHEN_HANGS]);
    public static Draggable TopHat(SceneObject it) => it.Draggable(Icons.TopHat, 0.68f, Drop.Clothes, [SocketTagValues.KITCHEN_HANGS]);
    public static Draggable LoveLetter(SceneObject it) => it.Draggable(Icons.LoveLetter, 0.58f, Drop.Paper);
    public static Draggable Envelope(SceneObject it) => it.Draggable(Icons.Envelope, 0.56f, Drop.Paper);
    public static Draggable Present(SceneObject it) => it.Draggable(Icons.WrappedGift, 0.72f, Drop.Paper);
    public static Draggable Tulip(SceneObject it) => it.Draggable(Icons.Tulip, 0.8f, Drop.Paper);
    public static Draggable Vase(SceneObject it)
    {
        it.Picture(Art.Living.Vase, tint: Palette.CoralLight, name: "Look");
        return it.Draggable(Drop.Glass);
    }
}
