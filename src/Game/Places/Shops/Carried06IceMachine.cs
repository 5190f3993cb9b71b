namespace Game;

/// <summary>Three buttons mix seven flavours of ice cream; the lever pours it into the cone.</summary>
public sealed class Carried06IceMachine : Component
{
    const int Rainbow = 7,
        Frames = 3;

    /// <summary>Their first value: whether they are on.</summary>
    [Needed]
    public DataHolderBool blueButton,
        yellowButton,
        redButton;

    /// <summary>The lever.</summary>
    [Needed]
    public Clickable mainSwitch;

    /// <summary>Takes the cone, which has a socket of its own.</summary>
    [Needed]
    public Socket coneSocket;

    /// <summary>What sprays while it pours.</summary>
    public GuidReference particleSystemReference;

    /// <summary>By flavour; the first is none.</summary>
    [Needed]
    public DataHolderColor iceCreamColors;
    public Gradient[] icecreamGradients;

    [Needed]
    public ActionSpriteAnimator iceSpriteAnimator;

    [Needed]
    public SpriteRenderer iceSpriteRenderer;

    /// <summary>Three frames to be tinted, and three of the rainbow.</summary>
    [Needed]
    public DataHolderSprite iceSpriteList;

    /// <summary>Makes the scoops, the first flavour first.</summary>
    [Needed]
    public HoldingSimpleSpawner iceGlobeSpawner;

    /// <summary>Only while it can pour.</summary>
    public BoxCollider leverCollider;

    /// <summary>1 red, 2 yellow, 4 blue, and their sums.</summary>
    public int colorIndex;

    [NotStored]
    public Color iceColor;

    readonly Sprite[] greyscaleIce = new Sprite[Frames],
        rainbowIce = new Sprite[Frames];
    Sprite[] setSprites = [];
    Socket spawnSocket;
    ParticleSystem particleSystem;
    bool isPouring;

    protected override void Started()
    {
        leverCollider = mainSwitch.Get<BoxCollider>();
        for (int i = 0; i < Frames; i++)
            (greyscaleIce[i], rainbowIce[i]) = (iceSpriteList.GetValue(i), iceSpriteList.GetValue(i + Frames));
        iceSpriteAnimator.OnAnimationExecuteEnd += IceSpriteAnimator_OnAnimationExecuteEnd;
        particleSystem = particleSystemReference?.gameObject.OrNull()?.Below<ParticleSystem>(inactive: true);
    }

    protected override void Destroyed()
    {
        if (iceSpriteAnimator != null)
            iceSpriteAnimator.OnAnimationExecuteEnd -= IceSpriteAnimator_OnAnimationExecuteEnd;
    }

    /// <summary>Call it when a button or the cone changes.</summary>
    public void UpdateMachineState()
    {
        leverCollider.enabled = false;
        if (isPouring || coneSocket.Count != 1)
            return;
        spawnSocket = coneSocket.sceneObject.AllBelow<Socket>().ElementAtOrDefault(1);
        if (spawnSocket == null || spawnSocket.Count > 0)
            return;
        colorIndex = 4 * Value(blueButton) + 2 * Value(yellowButton) + Value(redButton);
        leverCollider.enabled = colorIndex > 0;

        static int Value(DataHolderBool button) => button.values[0] ? 1 : 0;
    }

    public void MakeIce()
    {
        if (isPouring || colorIndex == 0 || spawnSocket == null)
            return;
        isPouring = true;
        leverCollider.enabled = false;
        iceColor = iceCreamColors.GetValue(colorIndex);
        if (particleSystem != null)
            (particleSystem.startColor, particleSystem.tints) = (
                Color.White,
                Array.ConvertAll(icecreamGradients[colorIndex].colorKeys, static key => key.Color)
            );
        iceSpriteRenderer.FlatLightSpriteRendererSetColor(iceColor);
        setSprites = colorIndex < Rainbow ? greyscaleIce : rainbowIce;
        iceSpriteAnimator.sprites = setSprites;
        iceSpriteRenderer.enabled = true;
        iceGlobeSpawner.spawnTransform = spawnSocket.transform;
        particleSystem.OrNull()?.Play();
        iceSpriteAnimator.Execute();
    }

    void IceSpriteAnimator_OnAnimationExecuteEnd(object animator, int frame, int frames)
    {
        particleSystem.OrNull()?.Stop();
        iceGlobeSpawner.SpawnItem(colorIndex - 1);
        iceSpriteRenderer.enabled = false;
        isPouring = false;
        UpdateMachineState();
    }
}
