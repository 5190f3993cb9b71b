/*
 * Dresses a character by copying layers of drawings onto the body. Equip clones each group onto
 * its body part, hides the folded look and picks the drawings, and Unequip undoes this. In
 * between, the wearer's body and hand events swap the drawings of the clones. Clones and layers
 * are paired by index throughout, so both arrays of a group must keep the same order. The
 * character field holds the wearer and is null again after Unequip, while _updateOutfitClones
 * decides whether events may also switch clones on or off.
 */
namespace Game;

/// <summary>
/// A shirt, a jacket or a pair of trousers. It lies folded; when it is worn, each of its five groups of layers is cloned onto the part of
/// the body that carries it. In a group the first layer's renderer is the root of the others, in the order of the layers.
/// </summary>
public class Outfit : OutfitBase, IChecksItself
{
    /// <summary>
    /// IsSticker looks for this anywhere in the name of a renderer's object, ignoring case, so
    /// renaming such an object changes where stickers appear.
    /// </summary>
    [InNames(Named.Parts)]
    internal const string Sticker = "sticker";

    /// <summary>
    /// Takes the place of "(Clone)" in the name of a copied group; the rest of the name stays, and
    /// IsSticker can still find a sticker by it.
    /// </summary>
    const string CloneSuffix = "(Outfit Clone)";

    /// <summary>One drawing of the folded look.</summary>
    public sealed class TintedRenderer
    {
        public SpriteRenderer renderer;
        public bool tintable = true;
        /// <summary>
        /// The index into tintChannels. With -1 the drawing keeps its colour, because TintLayers
        /// turns negative channels away.
        /// </summary>
        public int channel = -1;
    }

    /// <summary>
    /// Layer i describes clone i of the same group. The first layer also gives the whole group its
    /// offset and rotation on the body.
    /// </summary>
    public OutfitSpriteLayer[] torso,
        armRight,
        armLeft,
        legRight,
        legLeft;

    /// <summary>The clones on the wearer, one for each layer; empty while it isn't worn.</summary>
    public SpriteRenderer[] torsoClone,
        armRightClone,
        armLeftClone,
        legRightClone,
        legLeftClone;
    public TintedRenderer[] folded;

    /// <summary>
    /// The last tint of each channel, by channel number. OutfitSaver accepts a save only when it
    /// has as many colours as this array.
    /// </summary>
    [KeptBySaves]
    public Color[] tintChannels;

    /// <summary>
    /// The folded look is switched off by Equip and on by Unequip. The sprite sets stay hidden and
    /// serve as the patterns from which clones are copied.
    /// </summary>
    [Needed]
    public Transform foldedParent,
        spriteSetsParent;

    /// <summary>Set by its saver.</summary>
    public bool foldedWasActive;

    /// <summary>While false, nothing switches the clones on or off by itself.</summary>
    [Stored]
    protected bool _updateOutfitClones = true;

    /// <summary>Those through which a preview hides the outfits that it would replace.</summary>
    readonly List<HidingGroup> _hidingGroups = [];

    /// <summary>Null in a room without light.</summary>
    FlatLightReceiver _flReceiver;

    /// <summary>
    /// What the light receiver returned for the clones of all groups together; FlatLightRemove
    /// hands these back to take out just those targets.
    /// </summary>
    int[] _flatLightCloneTargetIndexes = [];

    /// <summary>
    /// The order here must match that of Clones and of the flags that GetClonedRenderers zips with
    /// them: torso, right arm, left arm, right leg, left leg.
    /// </summary>
    OutfitSpriteLayer[][] Groups => [torso, armRight, armLeft, legRight, legLeft];
    SpriteRenderer[][] Clones => [torsoClone, armRightClone, armLeftClone, legRightClone, legLeftClone];
    /// <summary>
    /// With mirroring on, the left side is still cloned from its own renderers, but reads
    /// placement, drawings and channels from the right side's layers.
    /// </summary>
    OutfitSpriteLayer[] LeftArmSource => mirrorArms ? armRight : armLeft;
    OutfitSpriteLayer[] LeftLegSource => mirrorLegs ? legRight : legLeft;

    protected override void Created()
    {
        base.Created();
        foreach (var group in Groups)
        foreach (var layer in group)
            layer.Init();
        if (spriteSetsParent != null)
            spriteSetsParent.sceneObject.SetActive(false);
        else
            Debug.LogWarning($"Sprite Sets Parent not set for Outfit <b>{sceneObject.name}</b>!", this);
        // An outfit may come into being with its wearer already set. If Equip follows, nothing is
        // subscribed twice, since subscribing first unsubscribes.
        if (character != null)
            SubscribeToCharacterEvents();
        if (ManagerRunner.Find<EnvironmentManager>() is { flatLightManager: not null })
            _flReceiver = Get<FlatLightReceiver>();
    }

    protected override void Started()
    {
        base.Started();
        // A worn outfit must not show its folded look as well, so the saved flag counts only
        // outside an outfit socket. It is only ever used to switch the look on.
        bool isWorn = Handler.InSocket && Handler.CurrentSocket.HasTag(SocketTagValues.CHARACTER_OUTFIT);
        if (!isWorn && foldedWasActive)
            foldedParent.sceneObject.SetActive(true);
    }

    /// <summary>
    /// The clones hang on the wearer's body and not below this object, so they have to be told when
    /// it goes on or off.
    /// </summary>
    protected override void Enabled() => SetAllClonesState(true);

    protected override void Disabled() => SetAllClonesState(false);

    protected override void Destroyed()
    {
        base.Destroyed();
        // Destroying this object wouldn't take the clones along, as they belong to the body;
        // without this they would stay there.
        Unequip();
        if (isPreview && sceneObject.Above<Socket>() is { } socket)
            socket.DispatchRemovedEvent(Handler);
    }

    // ---- on and off ----

    public override void Equip(CharacterBase characterBase, Socket socket)
    {
        if (characterBase == null)
            return;
        // A caller may leave out the socket and mean the wearer's outfit socket. Any socket
        // without the outfit tag ends the call before anything has changed.
        if (socket == null)
            socket = characterBase.socketData.outfit;
        if (!socket.HasTag(SocketTagValues.CHARACTER_OUTFIT))
            return;

        DestroyClones(); // the copy of a dressed person comes with them
        character = characterBase;
        Owner.transform.localPosition = Vector3.Zero;
        SubscribeToCharacterEvents();
        CloneAllSprites();
        // Has to follow the cloning, because the touch area is measured from the clones.
        if (character is CharacterMannequin)
            FitColliderToClones();
        if (foldedParent != null)
            foldedParent.sceneObject.SetActive(false);
        else
            Debug.LogWarning($"Folded Parent not set for Outift <b> {sceneObject.name}</b>.", this);
        Owner.draggableCollider.enabled = false;

        // Held back so that the two handlers below only choose drawings and visibility is settled
        // once, after them. Equip ends with the flag true even if it was locked before, so whoever
        // wants a lock sets it afterwards, as BabyOutfit does.
        _updateOutfitClones = false;
        // Draws every torso layer once; OnBodyStateChanged redraws only the special ones, and the
        // others would keep whatever drawing the copy had.
        Draw(torsoClone, torso, character.isSitting);
        OnBodyStateChanged(character, character.state);
        OnHandStateChanged(character, character.handRightFull, character.handLeftFull);
        UpdateVisualClones();
        _updateOutfitClones = true;

        ReplaceSameKind(socket);
        // Comes after the replacing: a jacket that is taken off shows the shirt's sleeves again in
        // its own Unequip, and the new jacket must hide them once more.
        SetShirtsAndJacketsState(true);
    }

    /// <summary>A second shirt takes off the first; a preview only hides it.</summary>
    void ReplaceSameKind(Socket socket)
    {
        _hidingGroups.Clear();
        foreach (var other in socket.sceneObject.AllBelow<Outfit>(inactive: true))
        {
            if (!Replaces(other))
                continue;
            // The group is remembered so that Unequip can withdraw this preview from it again.
            if (isPreview)
                _hidingGroups.Add(HidingGroup.AddTransformToHidingGroup(other.transform, transform));
            else if (!other.isPreview)
            {
                // A preview may have switched it off; it has to be active again before it leaves
                // the socket, or it would come off unseen.
                other.sceneObject.SetActive(true);
                socket.TryToRemove(other.Handler);
            }
        }
    }

    /// <summary>Whether the other one has to be taken off for it.</summary>
    internal bool Replaces(Outfit other) =>
        other != this && (this is BabyOutfit || isShirt && other.isShirt || isJacket && other.isJacket || isPants && other.isPants);

    /// <summary>
    /// Also runs on destruction, even for an outfit that nobody wears. Then there are no clones to
    /// destroy, the folded look and the collider are switched on, and the rest is skipped.
    /// </summary>
    public override void Unequip()
    {
        if (character is CharacterMannequin)
            RestoreCollider();
        DestroyClones();
        foreach (var group in _hidingGroups)
            if (group != null)
                group.Remove(transform);
        _hidingGroups.Clear();
        if (foldedParent != null)
            foldedParent.sceneObject.SetActive(true);
        else
            Debug.LogError($"{nameof(foldedParent)} was not assigned {this}", this);
        Owner.draggableCollider.enabled = true;

        if (character == null)
            return;
        // Both this and the unsubscribing need the wearer, so the field is cleared last.
        SetShirtsAndJacketsState(false);
        UnsubscribeFromCharacterEvents();
        character = null;
    }

    /// <summary>On a mannequin it is picked up where it is seen.</summary>
    void FitColliderToClones()
    {
        var collider = Owner.draggableCollider;
        var box = collider as BoxCollider;
        // Near zero means that nothing is stored yet. An offset of (0, 0.5) and a size of 2 by 3
        // become (0, 0.5, 2, 3). The test keeps a second fitting from storing the fitted area as
        // the garment's own.
        if (originalDraggableCollider.LengthSquared() < 1e-10f)
            originalDraggableCollider = new(collider.offset, box?.size.X ?? 0, box?.size.Y ?? 0);

        Rect? seen = null;
        // Sleeves are left out, so they don't widen the touch area. If no clone has a drawing, the
        // collider stays as it is.
        foreach (var clone in GetClonedRenderers(needTorso: true, needArms: false, needLegs: true, needInactives: false))
            if (clone.sprite != null)
                seen = seen?.With(clone.Bounds) ?? clone.Bounds;
        if (seen is { } bounds)
        {
            // The bounds are in the world and the offset is relative to the collider: a middle at
            // (5, 3) with the collider at (5, 1) gives (0, 2).
            collider.offset = bounds.Middle - collider.transform.Place;
            box?.size = bounds.Size;
        }
        (yOffsetInHand, Owner.yOffsetInHand) = (Owner.yOffsetInHand, 0);
    }

    void RestoreCollider()
    {
        var (collider, own) = (Owner.draggableCollider, originalDraggableCollider);
        collider.offset = new(own.X, own.Y);
        if (collider is BoxCollider box)
            box.size = new(own.Z, own.W);
        // Zero tells the next FitColliderToClones to store the collider's own values afresh.
        originalDraggableCollider = Vector4.Zero;
        Owner.yOffsetInHand = yOffsetInHand;
    }

    // ---- the clones ----

    public virtual void CloneAllSprites()
    {
        // Each CloneGroup below appends its light targets to the list, so it starts empty.
        FlatLightReset();
        var anchors = character.outfitData;
        torsoClone = CloneGroup(torso, anchors.torso, torso);
        armRightClone = CloneGroup(armRight, anchors.armRight, armRight);
        armLeftClone = CloneGroup(armLeft, anchors.armLeft, LeftArmSource);
        legRightClone = CloneGroup(legRight, anchors.legRight, legRight);
        legLeftClone = CloneGroup(legLeft, anchors.legLeft, LeftLegSource);
    }

    /// <summary>
    /// Copies just the first layer's object, which brings the other layers along as its children. A
    /// group without layers, body part or first renderer yields an empty array, which the later
    /// steps pass over.
    /// </summary>
    SpriteRenderer[] CloneGroup(OutfitSpriteLayer[] layers, Transform parent, OutfitSpriteLayer[] placement)
    {
        if (layers.Length == 0 || parent == null || layers[0].renderer == null)
            return [];
        var copy = layers[0].renderer.sceneObject.Copy(parent);
        copy.name = copy.name.Replace("(Clone)", CloneSuffix);
        // In any other state, such as lying, the copy keeps the placement that it came with.
        if (character.state == CharacterState.Standing || character.isSitting)
        {
            // A mirrored source may be empty; then the group's own first layer places it.
            var first = placement.FirstOrDefault() ?? layers[0];
            copy.transform.localPosition = new(first.offset, 0);
            copy.transform.localRotation = character.isSitting ? first.sittingRotation : first.standingRotation;
        }
        copy.transform.localScale = Vector3.One;
        FlatLightAdd(copy.transform);

        SpriteRenderer[] clones = [.. copy.AllBelow<SpriteRenderer>(inactive: true)];
        // A wrong count is reported but the clones are still used. Draw pairs them by index and
        // stops at the shorter array, so drawings may land on the wrong layers.
        if (clones.Length != layers.Length)
            Debug.LogError(
                $"Cloning Outfit SpriteRenderers got an Unexpected Error on <b>{sceneObject.name}</b>.\n"
                    + $"Parent: <b>{parent.sceneObject.name}</b>, Lengths: <b>{clones.Length}</b>/<b>{layers.Length}</b> (See description below.)\n"
                    + $"{Names(layers.Select(static layer => layer.renderer))}\n{Names(clones)}",
                this
            );
        return clones;

        static string Names(IEnumerable<SpriteRenderer> all) =>
            string.Join(", ", all.Select(static one => one != null ? one.sceneObject.name : "<i>NULL</i>"));
    }

    public void DestroyClones()
    {
        // The first clone is the root of its group, so destroying it removes them all. It may be
        // gone already if the body was destroyed first.
        foreach (var group in Clones)
            if (group.Length > 0 && group[0] != null)
                group[0].sceneObject.Destroy();
        torsoClone = armRightClone = armLeftClone = legRightClone = legLeftClone = [];
        FlatLightRemove();
    }

    /// <param name="needInactives">Also renderers that are switched off, as long as their objects are active.</param>
    public List<SpriteRenderer> GetClonedRenderers(bool needTorso, bool needArms, bool needLegs, bool needInactives) =>
        [
            .. from groups in Clones.Zip([needTorso, needArms, needArms, needLegs, needLegs])
            where groups.Second
            from clone in groups.First
            where clone != null && clone.sceneObject.ActiveSelf && (needInactives || clone.enabled)
            select clone,
        ];

    // ---- which drawings they show ----

    public override void OnBodyStateChanged(CharacterBase charBase, CharacterState state) =>
        OnBodyStateChanged(character.isSitting, isChild: false);

    /// <param name="isChild">Changes nothing: all ages wear the same drawings.</param>
    public void OnBodyStateChanged(bool isSitting, bool isChild)
    {
        // Only sitting selects the second drawing; standing and lying both use the first. The
        // torso changes just in layers whose special is not 0.
        Draw(legRightClone, legRight, isSitting);
        Draw(legLeftClone, LeftLegSource, isSitting);
        Draw(torsoClone, torso, isSitting, onlySpecial: true);
        if (_updateOutfitClones)
            UpdateVisualClones();
    }

    public override void OnHandStateChanged(CharacterBase charBase, bool right, bool left)
    {
        // True means a full hand and selects the sleeve's second drawing. The two arms are
        // independent.
        Draw(armRightClone, armRight, right);
        Draw(armLeftClone, LeftArmSource, left);
        if (_updateOutfitClones)
            UpdateVisualClones();
    }

    static void Draw(SpriteRenderer[] clones, OutfitSpriteLayer[] layers, bool isOne, bool onlySpecial = false)
    {
        // With three clones and two layers, the third clone keeps its drawing.
        for (int i = 0; i < clones.Length && i < layers.Length; i++)
            if (clones[i] != null && (!onlySpecial || layers[i].special != 0))
                clones[i].sprite = isOne ? layers[i].spriteOneAdult : layers[i].spriteZeroAdult;
    }

    /// <summary>
    /// The index must exist in torso. Both drawings are stored in the layer, so they last through
    /// later changes of posture, and a worn outfit shows the right one at once.
    /// </summary>
    public void SetTorsoSprites(int layerIndex, Sprite firstSprite, Sprite secondSprite)
    {
        (torso[layerIndex].spriteZeroAdult, torso[layerIndex].spriteOneAdult) = (firstSprite, secondSprite);
        if (character != null)
            Draw(torsoClone, torso, character.isSitting);
    }

    // ---- which of them are seen ----

    public void LockAutoClonesUpdate() => _updateOutfitClones = false;

    /// <summary>
    /// Refreshes nothing by itself; the clones stay as they are until the next event or call that
    /// switches them.
    /// </summary>
    public void UnlockAutoClonesUpdate() => _updateOutfitClones = true;

    /// <summary>Only jackets have arms and only trousers have legs; shirts keep all they have.</summary>
    public virtual void UpdateVisualClones()
    {
        if (isShirt || !IsShown)
            return;
        bool hasArms = isJacket || this is BabyOutfit,
            hasLegs = isPants || this is BabyOutfit;
        // Trousers end up with torso and legs on and arms off, a jacket with torso and arms on and
        // legs off, and a baby's outfit with everything on.
        Switch(torsoClone, true);
        Switch(armRightClone, hasArms);
        Switch(armLeftClone, hasArms);
        Switch(legRightClone, hasLegs);
        Switch(legLeftClone, hasLegs);
    }

    /// <summary>False while a preview hides it: its wearer's next move must not bring it back.</summary>
    bool IsShown => sceneObject.ActiveSelf;

    public virtual void SetAllClonesState(bool active)
    {
        if (!_updateOutfitClones)
            return;
        foreach (var group in Clones)
            Switch(group, active);
        // Switching everything on has also brought back sleeves that a jacket should cover, so
        // they are hidden again.
        if (active)
            SetShirtsAndJacketsState(true);
    }

    /// <summary>
    /// Heeds no lock. A jacket uses it to reach the sleeves of a shirt, which is another outfit
    /// with a lock of its own.
    /// </summary>
    public virtual void SetSpecificClonesState(SpriteRenderer[] renderers, bool active) => Switch(renderers, active);

    static void Switch(SpriteRenderer[] clones, bool active)
    {
        // Switches the objects and not the renderers' enabled flags, a difference that
        // GetClonedRenderers relies on.
        foreach (var clone in clones)
            if (clone != null)
                clone.sceneObject.SetActive(active);
    }

    /// <summary>Hides the sleeves of a shirt under those of a jacket, whichever of the two this is; false shows them again.</summary>
    public virtual void SetShirtsAndJacketsState(bool active)
    {
        if (character == null || !isShirt && !isJacket)
            return;
        // Comparing wearers leaves out garments in the socket that aren't put on. Covered is tried
        // both ways round: for a shirt put on under a jacket the first try gives null and the
        // second gives this shirt.
        foreach (var other in character.socketData.outfit.sceneObject.AllBelow<Outfit>(inactive: true))
            if (other != this && other.character == character && (Covered(this, other) ?? Covered(other, this)) is { IsShown: true } shirt)
            {
                shirt.SetSpecificClonesState(shirt.armRightClone, !active);
                shirt.SetSpecificClonesState(shirt.armLeftClone, !active);
            }

        // Both need sleeves: a sleeveless jacket covers nothing, and the result is null.
        static Outfit Covered(Outfit jacket, Outfit shirt) =>
            jacket.isJacket && jacket.jacketHasSleeves && shirt.isShirt && shirt.shirtHasSleeves ? shirt : null;
    }

    public void SetFoldedWasActive(bool value) => foldedWasActive = value;

    /// <summary>
    /// Looks at the folded object's own switch, so a hidden parent makes no difference.
    /// </summary>
    public bool GetFoldedState() => foldedParent.sceneObject.ActiveSelf;

    // ---- colours and stickers ----

    /// <summary>Clones keep the colours that they were made with: take it off and put it on again to see the new one.</summary>
    public void TintLayers(int channel, Color tint)
    {
        if (channel < 0 || channel >= tintChannels.Length)
            return;
        foreach (var layer in folded)
            if (layer.channel == channel)
                FlatLightStatic.FlatLightSpriteRendererSetColor(layer.renderer, tint);
        Tint(torso, torso);
        Tint(armRight, armRight);
        // The channel comes from the mirrored layer, but tintable from the left layer itself.
        Tint(armLeft, LeftArmSource);
        Tint(legRight, legRight);
        Tint(legLeft, LeftLegSource);
        tintChannels[channel] = tint;

        void Tint(OutfitSpriteLayer[] layers, OutfitSpriteLayer[] source)
        {
            // A layer of this channel that isn't tintable is set to white rather than skipped.
            // Other channels are left alone.
            for (int i = 0; i < layers.Length && i < source.Length; i++)
                if (source[i].channel == channel)
                    FlatLightStatic.FlatLightSpriteRendererSetColor(layers[i].renderer, layers[i].tintable ? tint : Color.White);
        }
    }

    public void ResetLayerColors()
    {
        // Changes no stored colour; it paints the renderers with what tintChannels holds, which is
        // needed after OutfitSaver has filled that array directly.
        for (int channel = 0; channel < tintChannels.Length; channel++)
            TintLayers(channel, tintChannels[channel]);
    }

    /// <summary>What dyes a garment dyes this one: white parts stay white. -1 when all of it is white.</summary>
    public int FirstColouredChannel => Array.FindIndex(tintChannels, static color => color != Color.White);

    /// <summary>It has a place for one.</summary>
    public bool TakesStickers => Array.Exists(torso, static layer => IsSticker(layer.renderer));

    static bool IsSticker(SpriteRenderer renderer) =>
        renderer != null && renderer.sceneObject.name.Contains(Sticker, StringComparison.OrdinalIgnoreCase);

    public void SetNormalStickerSprite(Sprite normalSticker)
    {
        // Both drawings of the layer are replaced too, or the next change of posture would bring
        // the old sticker back.
        foreach (var layer in torso)
            if (IsSticker(layer.renderer))
                layer.renderer.sprite = layer.spriteZeroAdult = layer.spriteOneAdult = normalSticker;
        foreach (var clone in torsoClone)
            if (IsSticker(clone))
                clone.sprite = normalSticker;
    }

    public void SetFOldedStickerSprite(Sprite foldedSticker)
    {
        // The folded look has no clones, so changing its own renderers is enough.
        foreach (var layer in folded)
            if (IsSticker(layer.renderer))
                layer.renderer.sprite = foldedSticker;
    }

    // ---- light ----

    /// <summary>Lets the outfit's own receiver light the clones below a part, which have the unlit colours of their layers.</summary>
    public void FlatLightAdd(Transform transform)
    {
        if (_flReceiver == null)
            return;
        // The outfit's own shift from its parent is cancelled out for the light; FlatLightRemove
        // sets the offset back to zero.
        _flReceiver.pivotOffset = -this.transform.localPosition.AsVector2();
        SpriteRenderer[] clones = [.. transform.sceneObject.AllBelow<SpriteRenderer>(inactive: true)];
        var added = _flReceiver.AddTargets(clones, Array.ConvertAll(clones, static clone => clone.ownColor), suppressErrors: true);
        // Appends, because this runs once for each cloned group. A null result adds nothing.
        _flatLightCloneTargetIndexes = [.. _flatLightCloneTargetIndexes, .. added ?? []];
    }

    public void FlatLightRemove()
    {
        if (_flReceiver == null)
            return;
        _flReceiver.pivotOffset = Vector2.Zero;
        _flReceiver.RemoveTargets(_flatLightCloneTargetIndexes, suppressErrors: true);
        FlatLightReset();
    }

    /// <summary>
    /// Merely forgets the indexes. Targets still in the receiver must be removed through
    /// FlatLightRemove, which needs the list.
    /// </summary>
    public void FlatLightReset() => _flatLightCloneTargetIndexes = [];

    // ---- the content check ----

    public IEnumerable<string> Mistakes()
    {
        foreach (var group in Groups)
        {
            var renderers = group.Select(static layer => layer.renderer).ToArray();
            // A missing renderer ends the checks of that group, since the others need its root. An
            // empty group is no mistake.
            if (renderers.Contains(null))
                yield return "has a layer without a renderer";
            else if (renderers is [var root, ..])
            {
                // CloneGroup collects the clones in this same order and pairs them with the layers
                // by index, so a different order would put drawings on the wrong clones.
                if (!root.sceneObject.AllBelow<SpriteRenderer>(inactive: true).SequenceEqual(renderers))
                    yield return $"has other renderers below {root.sceneObject.name} than the layers of that group, or in another order";
                // Only what lies below spriteSetsParent is hidden in Created; a root elsewhere
                // would be seen beside the folded look.
                if (!root.transform.IsBelow(spriteSetsParent))
                    yield return $"has {root.sceneObject.name} outside its hidden layers";
            }
        }
        // Mirrored layers are paired by index: with three on the left and two on the right, the
        // third would have no source.
        if (mirrorArms && armLeft.Length != armRight.Length || mirrorLegs && legLeft.Length != legRight.Length)
            yield return "mirrors a group that has another number of layers";

        if (!sceneObject.Has<OutfitSaver>())
            yield return "has no OutfitSaver";
    }
}
