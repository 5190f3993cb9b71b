using static Game.ActionBasicProperty;

namespace Game;

/// <summary>
/// The words for what things do. Each gives a part of a thing something that it can do; its author wires that to whatever begins it:
/// <code>box.Tappable().pointerTap.Calls(lid.StaysTurned(100).ExecuteRevert)</code>
/// Execute does it, Revert takes it back, ExecuteRevert does whichever is due.
/// What "stays" is saved, and is still so when the player comes back; what is done "briefly" springs back by itself.
/// </summary>
public static class Acting
{
    /// <summary>A scale at which a part is thinner than a pixel of the largest screen. It can be stretched from there, but not from 0.</summary>
    public const float Unseen = 0.0001f;

    static A Add<A>(IPlaced part, A action)
        where A : ActionBase
    {
        var (thing, at) = (part.transform.sceneObject, part.transform);
        // A toy's first part carries its pictures: that one moves, while the toy itself lies where it lies.
        action.target = thing.Has<Draggable>() && at.childCount > 0 ? at.Child(0) : at;
        return thing.Add(action);
    }

    // ---- there and back again ----

    /// <summary>Moves by an offset and stays there until it is reverted. Saved.</summary>
    public static ActionTransform StaysMoved(
        this IPlaced part,
        (float x, float y) by,
        float seconds = 0.4f,
        EaseType ease = default,
        EaseType easeBack = default
    ) => Moving(part, seconds, ease, easeBack).StaysMoved(by);

    /// <summary>Turns by so many degrees, anticlockwise, and stays so until it is reverted. Saved.</summary>
    public static ActionTransform StaysTurned(
        this IPlaced part,
        float by,
        float seconds = 0.4f,
        EaseType ease = default,
        EaseType easeBack = default
    ) => Moving(part, seconds, ease, easeBack).StaysTurned(by);

    /// <summary>Scales by these factors and stays so until it is reverted. Saved.</summary>
    public static ActionTransform StaysStretched(
        this IPlaced part,
        (float x, float y) times,
        float seconds = 0.4f,
        EaseType ease = default,
        EaseType easeBack = default
    ) => Moving(part, seconds, ease, easeBack).StaysStretched(times);

    /// <summary>Adds this change to the same action, so that both happen together.</summary>
    public static ActionTransform StaysMoved(this ActionTransform also, (float x, float y) by)
    {
        var place = new Vector2(also.target.localPosition.X, also.target.localPosition.Y);
        also.m_transform.doPosition = true;
        (also.m_transform.position.origin, also.m_transform.position.offset) = (place, place + new Vector2(by.x, by.y));
        return also;
    }

    /// <inheritdoc cref="StaysMoved(ActionTransform, ValueTuple{float, float})"/>
    public static ActionTransform StaysTurned(this ActionTransform also, float by)
    {
        float angle = also.target.localRotation;
        also.m_transform.doRotation = true;
        also.m_transform.rotation.mode = RotateMode.FastBeyond360;
        (also.m_transform.rotation.origin, also.m_transform.rotation.rotation) = (angle, -(angle + by));
        return also;
    }

    /// <inheritdoc cref="StaysMoved(ActionTransform, ValueTuple{float, float})"/>
    public static ActionTransform StaysStretched(this ActionTransform also, (float x, float y) times)
    {
        var size = also.target.localScale;
        also.m_transform.doScale = true;
        also.m_transform.scale.scaleType = ActionModule.ScaleType.FreeScale;
        (also.m_transform.scale.origin, also.m_transform.scale.scale) = (size, size * new Vector3(times.x, times.y, 1));
        return also;
    }

    static ActionTransform Moving(IPlaced part, float seconds, EaseType ease, EaseType easeBack)
    {
        var action = part.ForThisVisit(seconds, ease, easeBack);
        part.transform.sceneObject.Add(new ActionTransformSaver { TargetActionBase = action });
        return action;
    }

    /// <summary>An empty transform action that isn't saved, to add changes to: <c>lever.ForThisVisit(0.3f).StaysTurned(80)</c>.</summary>
    public static ActionTransform ForThisVisit(
        this IPlaced part,
        float seconds = 0.4f,
        EaseType ease = default,
        EaseType easeBack = default
    ) =>
        Add(
            part,
            new ActionTransform
            {
                property = new(seconds) { inEase = ease, outEase = easeBack },
            }
        );

    /// <summary>Swaps to another sprite until it is reverted: <c>lamp.Becomes(Art.LampOff)</c>. Saved.</summary>
    public static ActionSpriteSwap Becomes(this SpriteRenderer picture, Sprite other)
    {
        var action = picture.BecomesUnsaved(other);
        picture.sceneObject.Add(new ActionSpriteSwapSaver { TargetActionBase = action });
        return action;
    }

    /// <summary>Swaps to another sprite until it is reverted, or its room is left. One picture can become several others.</summary>
    public static ActionSpriteSwap BecomesUnsaved(this SpriteRenderer picture, Sprite other) =>
        Add(picture, new ActionSpriteSwap { original = picture.sprite, swap = other });

    /// <summary>Fades to another colour until it is reverted, or its room is left.</summary>
    /// <param name="stays">Seconds from the revert until it begins to fade back.</param>
    public static ActionSpriteTint TintsUnsaved(this SpriteRenderer picture, Color colour, float seconds = 0.2f, float stays = 0) =>
        Add(
            picture,
            new ActionSpriteTint
            {
                property = new(seconds, 0, stays),
                tint = new() { executeValue = colour, revertValue = picture.color },
            }
        );

    /// <summary>Deactivates this part and activates the other, until it is reverted. Saved.</summary>
    public static ActionGameObjectSwap GivesWayTo(this IPlaced part, IPlaced other)
    {
        var (first, second) = (part.transform.sceneObject, other.transform.sceneObject);
        var action = Add(
            part,
            new ActionGameObjectSwap
            {
                updateOnStart = true,
                actionModule = new() { targetSceneObject = first, swapTargetSceneObject = second },
            }
        );
        first.Add(new ActionBaseSaver { TargetActionBase = action });
        second.SetActive(false);
        return action;
    }

    /// <summary>The others follow whatever it does, also when a save brings it back: they need no saver of their own.</summary>
    public static ActionGameObjectSwap With(this ActionGameObjectSwap one, params ActionBase[] others)
    {
        foreach (var other in others)
        {
            one.actionModule.ExecuteEnd.Calls(other.Execute);
            one.actionModule.RevertEnd.Calls(other.Revert);
        }
        return one;
    }

    /// <summary>Deactivates the part; reverting activates it. Saved.</summary>
    /// <param name="isGone">Not there at first.</param>
    public static ActionGameObjectActivator Vanishes(this IPlaced part, bool isGone = false)
    {
        var action = Add(part, new ActionGameObjectActivator { isOn = isGone });
        part.transform.sceneObject.Add(new ActionGameObjectActivatorSaver { targetActivator = action });
        part.transform.sceneObject.SetActive(!isGone);
        return action;
    }

    // ---- once, and all is as before ----

    /// <summary>Rocks to and fro and comes to rest.</summary>
    public static ActionTransformPunch Wobbles(this IPlaced part, float degrees = 14, float seconds = 0.8f) =>
        Punched(part, ActionModulePunch.PunchType.rotation, new(degrees, 0), seconds, vibrato: 8);

    /// <summary>Swings slowly like a pendulum, and on until it hangs still.</summary>
    public static ActionTransformPunch SwingsBriefly(this IPlaced part, float degrees = 20, float seconds = 6) =>
        Punched(part, ActionModulePunch.PunchType.rotation, new(degrees, 0), seconds, vibrato: 1);

    /// <summary>Is squashed and springs back; by a part of its size.</summary>
    public static ActionTransformPunch Squashes(this IPlaced part, float by = 0.15f, float seconds = 0.6f) =>
        Punched(part, ActionModulePunch.PunchType.scale, new(by, -by), seconds, vibrato: 7);

    /// <summary>Jumps up and lands where it was.</summary>
    public static ActionTransformPunch Hops(this IPlaced part, float height = 0.3f, float seconds = 0.4f) =>
        Punched(part, ActionModulePunch.PunchType.position, new(0, height), seconds * OneWay, vibrato: 0, elasticity: 0);

    /// <summary>Stretches by a part of its size and springs back.</summary>
    public static ActionTransformPunch StretchesBriefly(this IPlaced part, (float x, float y) by, float seconds = 0.4f) =>
        Punched(part, ActionModulePunch.PunchType.scale, new(by.x, by.y), seconds * OneWay, vibrato: 0, elasticity: 0);

    /// <summary>Snaps round by so many degrees and falls back.</summary>
    public static ActionTransformPunch TurnsBriefly(this IPlaced part, float degrees, float seconds = 0.3f) =>
        Punched(part, ActionModulePunch.PunchType.rotation, new(degrees, 0), seconds * OneWay, vibrato: 0, elasticity: 0);

    /// <summary>A punch without elasticity ends after its first half swing; this factor makes it last the seconds asked for.</summary>
    const float OneWay = 3.4f;

    static ActionTransformPunch Punched(
        IPlaced part,
        ActionModulePunch.PunchType type,
        Vector2 strength,
        float seconds,
        int vibrato,
        float elasticity = 1
    ) =>
        Add(
            part,
            new ActionTransformPunch
            {
                property = new(seconds),
                m_punch = new()
                {
                    punchType = type,
                    strength = strength,
                    vibrato = vibrato,
                    elasticity = elasticity,
                },
            }
        );

    /// <summary>Shakes by a few degrees and comes to rest.</summary>
    public static ActionTransformShake Trembles(this IPlaced part, float degrees = 4, float seconds = 1) =>
        Add(
            part,
            new ActionTransformShake
            {
                property = new(seconds),
                m_shake = new()
                {
                    shakeType = ActionModuleShake.ShakeType.rotation,
                    strength = new(degrees, 0),
                    vibrato = 14,
                },
            }
        );

    /// <summary>Flashes in another colour and fades back.</summary>
    /// <param name="stays">Seconds until it begins to fade back.</param>
    public static ActionSpriteTint Glows(this SpriteRenderer picture, Color colour, float seconds = 0.3f, float stays = 0)
    {
        var glow = picture.TintsUnsaved(colour, seconds, stays);
        glow.tint.ExecuteEnded.Calls(glow.Revert);
        return glow;
    }

    /// <summary>Moves by an offset and stays there until it is reverted, or its room is left.</summary>
    public static ActionTransformCurves MovesUnsaved(this IPlaced part, (float x, float y) by, float seconds = 0.5f)
    {
        var place = part.transform.localPosition;
        var from = new Vector2(place.X, place.Y);
        return part.FollowsCurves(
            seconds,
            new()
            {
                type = ActionModuleTransformCurves.AnimationType.LocalPosition,
                origin = from,
                value = from + new Vector2(by.x, by.y),
            }
        );
    }

    /// <summary>Turns by so many degrees, anticlockwise, and stays so until it is reverted, or its room is left.</summary>
    public static ActionTransformCurves TurnsUnsaved(this IPlaced part, float by, float seconds = 0.5f)
    {
        float angle = part.transform.localRotation;
        return part.FollowsCurves(
            seconds,
            new()
            {
                type = ActionModuleTransformCurves.AnimationType.LocalRotation,
                origin = new(-angle, 0),
                value = new(-angle - by, 0),
            }
        );
    }

    /// <summary>Moves, turns or scales along curves, and stays so until it is reverted, or its room is left.</summary>
    public static ActionTransformCurves FollowsCurves(this IPlaced part, float seconds, ActionModuleTransformCurves.Module way) =>
        Add(
            part,
            new ActionTransformCurves
            {
                property = new(seconds),
                curves = new() { modules = [way] },
            }
        );

    /// <summary>Spins until it is reverted, then slows to a stop. Saved.</summary>
    /// <param name="turns">A second, clockwise.</param>
    public static ActionTransform Whirls(this IPlaced part, float turns = 1.5f)
    {
        const float Seconds = 2,
            RunsOut = 200;

        var spin = Add(
            part,
            new ActionTransform
            {
                property = new(Seconds) { inEase = EaseType.Linear, outEase = EaseType.EaseOut },
            }
        );
        spin.m_transform.doRotation = true;
        spin.m_transform.rotation.mode = RotateMode.LocalAxisAdd;
        (spin.m_transform.rotation.rotation, spin.m_transform.rotation.origin) = (turns * 360 * Seconds, -RunsOut);
        spin.m_transform.ExecuteEnded.Calls(spin.Execute);
        spin.sceneObject.Add(new ActionTransformSaver { TargetActionBase = spin });
        return spin;
    }

    /// <summary>Goes round like a carousel, seen from the side, until it is taken back.</summary>
    /// <param name="seconds">For one round.</param>
    public static ActionTransformCurves Revolves(this IPlaced part, float seconds = 4)
    {
        var round = new Curve((0, 0), (0.5f, 1), (1, 0));
        var action = part.FollowsCurves(
            seconds,
            new()
            {
                type = ActionModuleTransformCurves.AnimationType.FreeScale,
                value = new(-1, 1),
                separateSets = true,
                curveExecute = new() { curveX = round, curveY = round },
            }
        );
        action.curves.ExecuteEnded.Calls(action.Execute);
        return action;
    }

    /// <summary>Shows another picture in the same place for so many seconds: a surprised face.</summary>
    public static ActionBase[] GrimacesAs(this SpriteRenderer face, SpriteRenderer other, float seconds = 0.7f)
    {
        const float Soon = 0.05f;

        other.color = Color.Clear;
        return [face.Glows(Color.Clear, Soon, seconds), other.Glows(Color.White, Soon, seconds)];
    }

    // ---- looks in turn ----

    /// <summary>Shows the pictures in a loop, each for so many seconds; when that is 0, each execution shows the next one. Saved.</summary>
    public static ActionSpriteAnimator ShowsInTurn(this SpriteRenderer picture, Sprite[] pages, float every = 0) =>
        Looping(Add(picture, new ActionSpriteAnimator { sprites = pages }), every);

    /// <inheritdoc cref="ShowsInTurn(SpriteRenderer, Sprite[], float)"/>
    public static ActionGameObjectAnimator ShowsInTurn(this IPlaced part, IPlaced[] looks, float every = 0)
    {
        var things = Array.ConvertAll(looks, static look => look.transform.sceneObject);
        for (int i = 1; i < things.Length; i++)
            things[i].SetActive(false);
        return Looping(Add(part, new ActionGameObjectAnimator { gameObjects = things }), every);
    }

    /// <summary>Plays the pictures once, or in a loop, and backwards when it is reverted. It isn't saved.</summary>
    public static ActionSpriteAnimator LeafsUnsaved(this SpriteRenderer picture, Sprite[] pages, float every, bool loop = false) =>
        Add(
            picture,
            new ActionSpriteAnimator
            {
                sprites = pages,
                changeInterval = every,
                endBehaviour = loop ? ActionBaseAnimator.AnimCompleteActions.Loop : ActionBaseAnimator.AnimCompleteActions.Stop,
            }
        );

    static A Looping<A>(A animator, float every)
        where A : ActionBaseAnimator
    {
        (animator.changeInterval, animator.stepByStep, animator.endBehaviour) = (
            every,
            every == 0,
            ActionBaseAnimator.AnimCompleteActions.Loop
        );
        animator.sceneObject.Add(new ActionAnimatorBaseSaver { TargetActionBase = animator });
        return animator;
    }

    /// <summary>Earlier versions of the game saved the action, or another one in its stead: their saves still hold its record.</summary>
    /// <param name="by">The class of its saver then.</param>
    public static A OnceSaved<A>(this A action, string by = null)
        where A : ActionBase
    {
        action.sceneObject.Add(new RetiredSaver { was = by ?? $"{action.GetType().Name}Saver" });
        return action;
    }

    /// <summary>Makes the action start in its executed state.</summary>
    public static A FromTheStart<A>(this A action)
        where A : ActionBase
    {
        action.isOn = true;
        if (action is ActionBaseAnimator animator)
            animator.lastCommand = ActionBaseAnimator.LastCommand.Execute;
        return action;
    }

    // ---- sounds, particles, kicks ----

    /// <summary>Plays a sound until it ends or is reverted.</summary>
    public static ActionAudioControl Plays(this IPlaced part, AudioClip clip, bool loop = false, float volume = 1)
    {
        var sound = Add(
            part,
            new ActionAudioControl
            {
                control = new()
                {
                    clip = clip,
                    loop = loop,
                    volume = volume,
                    lockController = true,
                },
            }
        );
        if (loop)
            sound.sceneObject.Add(new ActionAudioControlSaver { TargetActionBase = sound, audioClips = [clip] });
        return sound;
    }

    /// <summary>Plays a sound over and over until it is reverted, or its room is left.</summary>
    public static ActionAudioControl LoopsUnsaved(this IPlaced part, AudioClip clip, float volume = 1)
    {
        var sound = part.Plays(clip, volume: volume);
        sound.control.loop = true;
        return sound;
    }

    /// <summary>Plays the next of these sounds at each execution.</summary>
    public static ActionAudioControls Plays(this IPlaced part, AudioClip[] clips) =>
        Add(
            part,
            new ActionAudioControls
            {
                audioClipModules = Array.ConvertAll(clips, static clip => new ActionAudioControls.AudioClipModule { audioClip = clip }),
            }
        );

    /// <summary>Plays a particle system when it is executed and stops it when it is reverted.</summary>
    public static ActionParticleSystemControl Bursts(this ParticleSystem particles) =>
        Add(particles, new ActionParticleSystemControl { property = new(0) });

    /// <summary>Kicks what stands on it: anything between the two speeds, to either side.</summary>
    public static ActionKick Kicks(this PlacementCollider surface, (float x, float y) least, (float x, float y) most) =>
        Kicking(surface, least, most, toEitherSide: true);

    /// <summary>Shoots out what it holds: anything between the two speeds.</summary>
    public static ActionKick Shoots(this Socket barrel, (float x, float y) least, (float x, float y) most) =>
        Kicking(barrel, least, most, toEitherSide: false);

    static ActionKick Kicking(IPlaced place, (float x, float y) least, (float x, float y) most, bool toEitherSide)
    {
        var push = new ActionPhysics2D.Module
        {
            type = ActionPhysics2D.Module.Type.SetVelocity,
            value1 = new(least.x, least.y),
            value2 = new(most.x, most.y),
            randomXDirection = toEitherSide,
        };
        return Add(place, new ActionKick { physics = Add(place, new ActionPhysics2D { modules = [push] }) });
    }
}
