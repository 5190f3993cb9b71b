namespace Engine;

/// <summary>
/// Writes one state of an animator. Times are parts of the clip, 0 to 1; offsets, angles and scales count from how the part stands when
/// it is first named, which is also how it rests in the states that don't name it.
/// <code>
/// var animator = it.Animator();
/// animator.State("Idle", 2, loops: true).Turns(tail, (0, 0), (0.5f, 20), (1, 0));
/// animator.State("Jump", 0.5f).OnTrigger("Jump").Moves(body, (0, 0, 0), (0.5f, 0, 0.4f), (1, 0, 0)).Calls(1, thud.Execute).Then("Idle");
/// </code>
/// Copies of a thing share its states: write them all in the thing's own function.
/// </summary>
public sealed class ClipBuilder(Animator animator, AnimationClip clip)
{
    Interpolation interpolation;

    AnimatorController Controller => animator.controller;

    // ---- ways in and out ----

    /// <summary>The trigger leads here, from any state or from the one named.</summary>
    public ClipBuilder OnTrigger(string trigger, string from = null) => LeadsHere(trigger, isTrigger: true, true, from);

    /// <summary>The bool parameter leads here while it has this value, from any state or from the one named.</summary>
    public ClipBuilder When(string parameter, bool value, string from = null) => LeadsHere(parameter, isTrigger: false, value, from);

    ClipBuilder LeadsHere(string parameter, bool isTrigger, bool value, string from)
    {
        Controller.transitions.Add(
            new()
            {
                from = from,
                to = clip.name,
                parameter = Animator.IdOf(parameter),
                isTrigger = isTrigger,
                value = value,
            }
        );
        return this;
    }

    /// <summary>The state that follows when this one has ended.</summary>
    public ClipBuilder Then(string state)
    {
        clip.next = state;
        return this;
    }

    /// <summary>The loop is ahead by the value of this float parameter.</summary>
    public ClipBuilder OffsetBy(string parameter)
    {
        clip.offsetParameter = Animator.IdOf(parameter);
        return this;
    }

    // ---- tracks ----

    /// <summary>How the tracks written after this get from key to key; smoothly, unless told otherwise.</summary>
    public ClipBuilder With(Interpolation way)
    {
        interpolation = way;
        return this;
    }

    public ClipBuilder Moves(IPlaced part, params (float Time, float X, float Y)[] keys) =>
        Track(
            part.transform,
            nameof(Transform.localPosition),
            new(part.transform.localPosition, 0),
            static (it, value) => it.localPosition = value.AsVector3(),
            rest => keys.Select(key => (key.Time, rest + new Vector4(key.X, key.Y, 0, 0)))
        );

    public ClipBuilder Turns(IPlaced part, params (float Time, float Degrees)[] keys) =>
        Track(
            part.transform,
            nameof(Transform.localRotation),
            Number(part.transform.localRotation),
            static (it, value) => it.localRotation = value.X,
            rest => keys.Select(key => (key.Time, rest + Number(key.Degrees)))
        );

    public ClipBuilder Scales(IPlaced part, params (float Time, float X, float Y)[] keys) =>
        Track(
            part.transform,
            nameof(Transform.localScale),
            new(part.transform.localScale, 0),
            static (it, value) => it.localScale = value.AsVector3(),
            rest => keys.Select(key => (key.Time, rest * new Vector4(key.X, key.Y, 1, 0)))
        );

    public ClipBuilder Fades(Renderer part, params (float Time, float Alpha)[] keys) =>
        Animates(part, "alpha", part.ownColor.A, static (it, alpha) => it.Fade(alpha), keys);

    public ClipBuilder Fades(Graphic part, params (float Time, float Alpha)[] keys) =>
        Animates(part, "alpha", part.color.A, static (it, alpha) => it.color = it.color.WithAlpha(alpha), keys);

    /// <summary>Any number of any component.</summary>
    /// <param name="property">Tells it from the target's other animated numbers.</param>
    public ClipBuilder Animates<T>(T target, string property, float rest, Action<T, float> write, params (float Time, float Value)[] keys)
        where T : EngineObject =>
        Track(target, property, Number(rest), (it, value) => write(it, value.X), _ => keys.Select(key => (key.Time, Number(key.Value))));

    /// <summary>Switches a part on and off.</summary>
    public ClipBuilder Activates(IPlaced part, params (float Time, bool IsActive)[] keys) =>
        Track(
            part.transform.sceneObject,
            nameof(SceneObject.ActiveSelf),
            Number(part.transform.sceneObject.ActiveSelf ? 1 : 0),
            static (it, value) => it.SetActive(value.X != 0),
            _ => keys.Select(key => (key.Time, Number(key.IsActive ? 1 : 0))),
            isStepped: true
        );

    /// <summary>Shows each drawing from its time on.</summary>
    public ClipBuilder Shows(SpriteRenderer part, params (float Time, Sprite Sprite)[] keys)
    {
        var drawings = Controller.drawings;
        return Track(
            part,
            nameof(SpriteRenderer.sprite),
            Number(IndexOf(drawings, part.sprite)),
            (it, value) => it.sprite = drawings[(int)value.X],
            _ => keys.Select(key => (key.Time, Number(IndexOf(drawings, key.Sprite)))),
            isStepped: true
        );
    }

    ClipBuilder Track<T>(
        T target,
        string name,
        Vector4 rest,
        Action<T, Vector4> write,
        Func<Vector4, IEnumerable<(float, Vector4)>> keysFromRest,
        bool isStepped = false
    )
        where T : EngineObject
    {
        int targetIndex = IndexOf(animator.targets, target);
        var properties = Controller.properties;
        int index = properties.FindIndex(known => known.Target == targetIndex && known.Name == name);
        if (index < 0)
        {
            index = properties.Count;
            properties.Add(new(targetIndex, name, rest, Blends: !isStepped, (it, value) => write((T)it, value)));
        }
        while (clip.tracks.Count <= index)
            clip.tracks.Add(null);
        clip.tracks[index] = new([.. keysFromRest(properties[index].Rest)], isStepped ? Interpolation.Step : interpolation);
        return this;
    }

    // ---- events ----

    /// <summary>Calls a public operation of a component at this time: <c>.Calls(0.5f, chef.Serve)</c>.</summary>
    public ClipBuilder Calls(float time, Action operation) => Event(time, operation, []);

    /// <inheritdoc cref="Calls(float, Action)"/>
    public ClipBuilder Calls<T>(float time, Action<T> operation, T argument)
        where T : IConvertible => Event(time, operation, [argument]);

    ClipBuilder Event(float time, Delegate operation, object[] arguments)
    {
        if (operation.Target is not Component receiver)
            throw new ArgumentException($"The clip \"{clip.name}\" can call only an operation of a component, not a lambda");
        var due = new AnimationEvent
        {
            time = time,
            target = IndexOf(animator.targets, receiver),
            method = operation.Method.Name,
            arguments = arguments,
        };
        clip.events.Insert(clip.events.FindLastIndex(earlier => earlier.time <= time) + 1, due);
        return this;
    }

    static Vector4 Number(float value) => new(value, 0, 0, 0);

    /// <summary>Adds the item if the list doesn't have it yet.</summary>
    static int IndexOf<T>(List<T> list, T item)
    {
        if (!list.Contains(item))
            list.Add(item);
        return list.IndexOf(item);
    }
}

/// <summary>The words that animators are written with; <see cref="ClipBuilder"/> has an example.</summary>
public static class AnimatorAuthoring
{
    public static Animator Animator(this SceneObject on, float cullDistance = 0) =>
        on.Add(new Animator { controller = new(), cullDistance = cullDistance });

    /// <summary>Adds a state. The animator starts in the first one.</summary>
    public static ClipBuilder State(this Animator animator, string name, float seconds = 0, bool loops = false, float blendSeconds = 0)
    {
        var clip = new AnimationClip
        {
            name = name,
            seconds = seconds,
            loops = loops,
            blendSeconds = blendSeconds,
        };
        animator.controller.states.Add(clip);
        return new(animator, clip);
    }
}
