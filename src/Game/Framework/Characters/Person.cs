namespace Game;

/// <summary>Somebody who lives in the town. A tap makes them laugh, the next one do what they always do.</summary>
public sealed class Person : Component
{
    [Needed]
    public Figure figure;

    [Needed]
    public BoxCollider touched;

    /// <summary>Added to the speed at which the voice is played, which is 1.</summary>
    public float voicePitch;
    public Gesture laugh,
        habit;

    static readonly (SocketTag, CharacterState)[] places =
    [
        (SocketTagValues.AREA_CHARACTER_SITTING, CharacterState.Sitting),
        (SocketTagValues.AREA_CHARACTER_SITTING_BABY, CharacterState.Sitting),
        (SocketTagValues.AREA_CHARACTER_SITTING_ON_TOILET, CharacterState.SittingOnToilet),
        (SocketTagValues.AREA_CHARACTER_SLEEPING, CharacterState.Sleeping),
        (SocketTagValues.AREA_CHARACTER_SLEEPING_BABY, CharacterState.Sleeping),
        (SocketTagValues.AREA_CHARACTER_LAYING_DOWN, CharacterState.LayingDown),
    ];

    static readonly Gesture dangling = new()
    {
        emotion = CharacterEmotionType.Wonder,
        rightArm = new(50, 10),
        leftArm = new(50, 10),
    };

    Sequence doing = Sequence.None;
    bool laughedLast;

    /// <summary>What it does now, and the mood that it comes back to.</summary>
    Gesture now;
    CharacterEmotionType mood;

    /// <summary>Where nothing else is asked of it.</summary>
    CharacterState usual;
    (ArmPose right, ArmPose left) emptyArms;

    /// <summary>Who stands is placed by the feet, who sits by the seat, who lies by the chin.</summary>
    public CharacterState state
    {
        get => figure.state;
        set
        {
            doing.Stop();
            figure.state = value;
            (touched.offset, touched.size) = (figure.box.Middle, figure.box.Size);
        }
    }

    /// <summary>On a chair it sits, in a bed it sleeps; it shows that already while it is carried there.</summary>
    protected override void Created()
    {
        (usual, emptyArms) = (state, (figure.rightArm.pose, figure.leftArm.pose));
        foreach (var arm in (ReadOnlySpan<Arm>)[figure.rightArm, figure.leftArm])
            if (arm.grip.OrNull() is { } grip)
            {
                grip.onAfterRecevingTry += (_, _) => MoveArms();
                grip.onRemovedHandlerBase += (_, _) => MoveArms();
            }
        if (Get<DraggableSocketHandler>() is not { } handler)
            return;
        // Over several places at once, the one that asks for something counts.
        handler.onOverSocketStay += (place, _, _) =>
        {
            var pose = PoseIn(place);
            if (pose != usual && pose != state)
                state = pose;
        };
        handler.onOverSocketExit += (_, _, _) =>
        {
            if (!handler.InSocket)
                state = usual;
        };
        handler.onReceivingBySocket += Settle;
        handler.onRemovedFromSocket += _ =>
        {
            state = usual;
            handler.draggable.GripMiddle();
        };
    }

    /// <summary>Nobody takes toys to bed: under the blanket they would be gone.</summary>
    void Settle(Socket place)
    {
        var pose = PoseIn(place);
        if (pose is CharacterState.Sleeping or CharacterState.LayingDown)
        {
            figure.rightArm.grip.OrNull()?.TryToRemoveAll();
            figure.leftArm.grip.OrNull()?.TryToRemoveAll();
        }
        state = pose;
    }

    CharacterState PoseIn(SocketBase place)
    {
        foreach (var (tag, pose) in places)
            if (place.HasTag(tag))
                return pose;
        return usual;
    }

    public void Tap()
    {
        if (doing.Running)
            return;
        laughedLast = !laughedLast;
        Do(laughedLast ? laugh : habit);
    }

    /// <summary>For a while; then all is again as it was.</summary>
    public void Do(Gesture gesture)
    {
        doing.Stop();
        Begin(gesture);
        if (gesture.sound == null)
            Sounds.Play(figure.build.voices[(int)gesture.emotion], at: transform, pitch: 1 + voicePitch);
        else
            Sounds.Play(gesture.sound, at: transform);
        doing = Play();
        if (gesture.hop > 0)
            doing.Then(figure.HopTo(new(0, figure.transform.localPosition.Y), gesture.hop, hops: 2, 0.5f));
        doing.Wait(gesture.seconds).Finally(Rest);
    }

    /// <summary>Somebody picked it up.</summary>
    public void Lift()
    {
        doing.Stop();
        Begin(dangling);
    }

    public void Land()
    {
        if (ReferenceEquals(now, dangling))
            Rest();
    }

    void Begin(Gesture gesture)
    {
        if (now is null)
            mood = figure.face.emotion;
        now = gesture;
        figure.face.emotion = gesture.emotion;
        figure.face.isAsleep = gesture.closesEyes || state == CharacterState.Sleeping;
        MoveArms();
        Show(gesture.props, true);
    }

    void Rest()
    {
        if (now is null)
            return;
        Show(now.props, false);
        now = null;
        figure.face.emotion = mood;
        figure.face.isAsleep = state == CharacterState.Sleeping;
        MoveArms();
    }

    void MoveArms()
    {
        Move(figure.rightArm, now?.rightArm, emptyArms.right);
        Move(figure.leftArm, now?.leftArm, emptyArms.left);

        void Move(Arm arm, ArmPose? asked, ArmPose empty) =>
            arm.MoveTo(asked ?? (arm.grip.OrNull() is { Count: > 0 } ? ArmPose.Hold : empty), now?.wagging ?? 0);
    }

    static void Show(SpriteRenderer[] props, bool show)
    {
        foreach (var prop in props)
            prop.enabled = show;
    }
}
