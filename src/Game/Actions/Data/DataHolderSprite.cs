namespace Game;

public sealed class DataHolderSprite : DataHolderBase<Sprite>;
