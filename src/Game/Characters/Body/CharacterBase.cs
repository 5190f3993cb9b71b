namespace Game;

/// <summary>
/// A puppet that can be dressed: it owns twelve sockets, takes the pose of its body state and hand states, and shows its skin colour.
/// Right and left are its own, so its right hand is on the left of the picture. <see cref="CharacterTree"/> says how its parts hang.
/// </summary>
public abstract class CharacterBase : SaveableBehaviour, IShareableCategoryProvider, IChecksItself
{
    const string AnchorWord = "outfit";

    public sealed class SocketData
    {
        public Socket outfit,
            neck,
            hat,
            wig,
            mouth,
            face,
            handRight,
            handLeft,
            shoeRight,
            shoeLeft,
            gloveRight,
            gloveLeft;

        public Socket[] GetAllSockets() =>
            [outfit, neck, hat, wig, mouth, face, handRight, handLeft, shoeRight, shoeLeft, gloveRight, gloveLeft];

        /// <summary>The sockets whose items are drawn among the character's own parts.</summary>
        public Socket[] GetSocketsForSubscription(Component component) =>
            component is CharacterController
                ? [neck, hat, wig, mouth, face, shoeRight, shoeLeft]
                : [neck, hat, wig, face, shoeRight, shoeLeft];
    }

    /// <summary>The anchors onto which outfits clone their layers.</summary>
    public sealed class OutfitData
    {
        public Transform torso,
            armRight,
            armLeft,
            legRight,
            legLeft;

        public Transform GetByIndex(int index) =>
            index switch
            {
                0 => torso,
                1 => armRight,
                2 => armLeft,
                3 => legRight,
                4 => legLeft,
                _ => null,
            };
    }

    public static readonly IReadOnlyList<string> rightHandComponents =
        ["Arm Right", "Arm Right Upper", "Arm Right Lower", "Hand Right Socket", "Glove Right Socket"],
        leftHandComponents = ["Arm Left", "Arm Left Upper", "Arm Left Lower", "Hand Left Socket", "Glove Left Socket"],
        bothHandsComponents = [.. rightHandComponents, .. leftHandComponents];

    /// <summary>Raised after the pose is applied.</summary>
    public event Action<CharacterBase, CharacterState> onBodyStateChanged;

    /// <summary>Raised after the pose is applied, with whether the right and the left hand are full.</summary>
    public event Action<CharacterBase, bool, bool> onHandsStateChanged;

    [NotStored]
    public bool inited;
    public CharacterData characterData;
    public CharacterState state;
    public bool handRightFull,
        handLeftFull;
    public Color skinColor = Color.White;

    /// <summary>The parts that poses move, by "P " or "C " and their name.</summary>
    [NotStored]
    public Dictionary<string, Transform> stateTargets;

    [NotStored]
    public OutfitData outfitData = new();
    public SocketData socketData;

    [NotStored]
    public SpriteRenderer headRenderer,
        torsoRenderer,
        armRightRenderer,
        armLeftRenderer,
        legRightRenderer,
        legLeftRenderer;

    public SpriteRenderer Head => headRenderer;
    public SpriteRenderer Torso => torsoRenderer;
    public SpriteRenderer ArmRight => armRightRenderer;
    public SpriteRenderer ArmLeft => armLeftRenderer;
    public SpriteRenderer LegRight => legRightRenderer;
    public SpriteRenderer LegLeft => legLeftRenderer;

    public CharacterGender gender => characterData != null ? characterData.gender : CharacterGender.Male;
    public CharacterAge age => characterData != null ? characterData.age : CharacterAge.Adult;
    public bool isSitting => state is CharacterState.Sitting or CharacterState.SittingOnToilet;
    public bool isLying => state is CharacterState.Sleeping or CharacterState.LayingDown;

    public virtual int GetShareableCategory() => characterData != null ? characterData.GetMenuCategory() : 0;

    public IEnumerable<string> Mistakes() => CharacterTree.Mistakes(this);

    // ---- finding its parts ----

    protected override void Created() => Init(force: true);

    public void Init(bool force)
    {
        stateTargets = CharacterData.LoadStateTargets(
            transform,
            [.. CharacterData.PositionNames],
            [.. CharacterData.ColliderNames],
            socketData.GetAllSockets()
        );
        if (inited && !force)
            return;
        inited = true;

        headRenderer = FindRenderer(transform, "head");
        torsoRenderer = FindBodyPart(socketData.outfit, ref outfitData.torso);
        armRightRenderer = FindBodyPart(socketData.handRight, ref outfitData.armRight);
        armLeftRenderer = FindBodyPart(socketData.handLeft, ref outfitData.armLeft);
        legRightRenderer = FindBodyPart(socketData.shoeRight, ref outfitData.legRight);
        legLeftRenderer = FindBodyPart(socketData.shoeLeft, ref outfitData.legLeft);
    }

    /// <summary>The first renderer on or below a part, inactive ones included, whose object has the word in its name.</summary>
    internal static SpriteRenderer FindRenderer(IPlaced below, string word)
    {
        foreach (var renderer in below.transform.sceneObject.AllBelow<SpriteRenderer>(inactive: true))
            if (renderer.sceneObject.name.Contains(word, StringComparison.OrdinalIgnoreCase))
                return renderer;
        return null;
    }

    internal static Transform FindAnchor(Transform part) =>
        part.Children.FirstOrDefault(static child => child.sceneObject.name.Contains(AnchorWord, StringComparison.OrdinalIgnoreCase));

    SpriteRenderer FindBodyPart(Socket socket, ref Transform anchor)
    {
        if (socket == null)
        {
            Debug.LogWarning(
                $"Empty startTransform provided! Character: {sceneObject.name} when searching for {AnchorWord} in {anchor}",
                this
            );
            return null;
        }
        if (socket.transform.parent.Get<SpriteRenderer>() is not { } renderer)
        {
            Debug.LogWarning(
                $"Renderer not found on {socket.sceneObject.name}! Searching {AnchorWord} in outfit {anchor}. Character: {sceneObject.name}.",
                this
            );
            return null;
        }
        anchor = FindAnchor(renderer.transform);
        return renderer;
    }

    // ---- its sockets ----

    protected override void Started()
    {
        SetSkinColor(skinColor, save: false);
        ListenToSockets(true);
    }

    protected override void Destroyed() => ListenToSockets(false);

    void ListenToSockets(bool listens)
    {
        Listen(socketData.handRight, SocketReceived_HandRight, SocketRemoved_HandRight);
        Listen(socketData.handLeft, SocketReceived_HandLeft, SocketRemoved_HandLeft);
        Listen(socketData.outfit, Socket_OutfitChange, Socket_OutfitChange);
        var plain = socketData.GetSocketsForSubscription(this);
        for (int i = 0; i < plain.Length; i++)
        {
            if (plain[i] == null && listens)
                Debug.LogWarning($"{sceneObject.name} is setup wrong. Missing socketData @ index {i}", this);
            Listen(plain[i], SocketReceived, SocketRemoved);
        }

        void Listen(Socket socket, Action<SocketBase, SocketHandlerBase> received, Action<SocketBase, SocketHandlerBase> removed)
        {
            if (socket == null)
                return;
            socket.onReceivedHandlerBase -= received;
            socket.onRemovedHandlerBase -= removed;
            if (!listens)
                return;
            socket.onReceivedHandlerBase += received;
            socket.onRemovedHandlerBase += removed;
        }
    }

    protected virtual void SocketReceived_HandRight(SocketBase socket, SocketHandlerBase socketHandlerBase) { }

    protected virtual void SocketRemoved_HandRight(SocketBase socket, SocketHandlerBase socketHandlerBase) { }

    protected virtual void SocketReceived_HandLeft(SocketBase socket, SocketHandlerBase socketHandlerBase) { }

    protected virtual void SocketRemoved_HandLeft(SocketBase socket, SocketHandlerBase socketHandlerBase) { }

    protected virtual void Socket_OutfitChange(SocketBase socket, SocketHandlerBase socketHandlerBase) { }

    /// <summary>Lets a worn item be drawn among the character's own parts: a wig has locks before the head and behind it.</summary>
    protected virtual void SocketReceived(SocketBase socket, SocketHandlerBase socketHandlerBase)
    {
        if (socketHandlerBase.Get<SortingGroup>() is { } group)
            group.enabled = false;
    }

    protected virtual void SocketRemoved(SocketBase socket, SocketHandlerBase socketHandlerBase)
    {
        if (socketHandlerBase.Get<SortingGroup>() is { } group)
            group.enabled = true;
    }

    // ---- poses ----

    /// <summary>The arms keep the poses of their hands.</summary>
    public virtual void ChangeBodyState(CharacterState newState)
    {
        state = newState;
        if (characterData != null)
        {
            characterData.LoadWithBlacklist(stateTargets, state, bothHandsComponents);
            characterData.LoadSprites(null, legRightRenderer, state);
            characterData.LoadSprites(null, legLeftRenderer, state);
        }
        onBodyStateChanged.Raise(this, state);
    }

    public virtual void ChangeRightHandState(bool full)
    {
        PoseArm(rightHandComponents, armRightRenderer, full);
        handRightFull = full;
        onHandsStateChanged.Raise(this, handRightFull, handLeftFull);
    }

    public virtual void ChangeLeftHandState(bool full)
    {
        PoseArm(leftHandComponents, armLeftRenderer, full);
        handLeftFull = full;
        onHandsStateChanged.Raise(this, handRightFull, handLeftFull);
    }

    /// <summary>An arm that holds something takes its entry of the sitting pose.</summary>
    void PoseArm(IReadOnlyList<string> parts, SpriteRenderer arm, bool full)
    {
        if (characterData == null)
            return;
        var pose = full ? CharacterState.Sitting : CharacterState.Standing;
        characterData.LoadWithWhitelist(stateTargets, pose, parts);
        characterData.LoadSprites(arm, null, pose);
    }

    // ---- skin ----

    /// <param name="save">False for a tint that <see cref="ResetSkinColor"/> takes back.</param>
    public void SetSkinColor(Color color, bool save)
    {
        if (save)
            skinColor = color;
        if (headRenderer == null)
            Init(force: true);
        foreach (var part in (ReadOnlySpan<SpriteRenderer>)[Head, Torso, ArmRight, ArmLeft, LegRight, LegLeft])
            if (part != null && FlatLightStatic.FlatLightSpriteRendererSetColor(part, color) == null)
                part.color = color;
    }

    public void ResetSkinColor() => SetSkinColor(skinColor, save: false);

    // ---- undressing ----

    public void RemoveOutfitShirt() => RemoveOutfit(isShirt: true);

    public void RemoveOutfitJacket() => RemoveOutfit(isJacket: true);

    public void RemoveOutfitPants() => RemoveOutfit(isPants: true);

    public void RemoveOutfitBaby() => RemoveOutfit(isBaby: true);

    public void RemoveOutfitAll() => RemoveOutfit(isShirt: true, isJacket: true, isPants: true, isBaby: true);

    void RemoveOutfit(bool isShirt = false, bool isJacket = false, bool isPants = false, bool isBaby = false)
    {
        var socket = socketData.outfit;
        for (int i = socket.Count - 1; i >= 0; i--)
            if (
                socket.ElementAt(i).Get<Outfit>() is { } outfit
                && (isShirt && outfit.isShirt || isJacket && outfit.isJacket || isPants && outfit.isPants || isBaby && outfit is BabyOutfit)
            )
                socket.TryToRemove(outfit.Handler);
    }
}
