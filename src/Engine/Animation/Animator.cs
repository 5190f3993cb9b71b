using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// Plays keyframed clips, one state at a time. Triggers and bool parameters lead from state to state, in the late update of the tick in
/// which they are set. See <see cref="ClipBuilder"/> for how states are written.
/// </summary>
public sealed class Animator : Component, IChecksItself
{
    static readonly ConcurrentDictionary<string, int> ids = [];
    static int lastId;

    [Needed]
    public AnimatorController controller;

    /// <summary>The objects that its clips move and call.</summary>
    public List<EngineObject> targets = [];

    public float speed = 1;

    /// <summary>When above 0, poses are left out while the camera is farther away than this. Time and events go on.</summary>
    public float cullDistance;

    /// <summary>Triggers that no transition has used yet, oldest first.</summary>
    readonly List<int> triggers = [];
    readonly Dictionary<int, float> values = [];

    AnimationClip state;

    /// <summary>Seconds in the current state.</summary>
    double time;

    /// <summary>Events up to this normalised time have been raised.</summary>
    double raisedUntil;

    /// <summary>Counts the states entered, so that a step notices when one of its events began another.</summary>
    int entries;

    /// <summary>For each property, the value last written and the one from which the blend began.</summary>
    Vector4[] written,
        blendFrom;
    bool isBlending,
        isPoseFinal;

    /// <summary>The name of the current state, which is also that of its clip.</summary>
    public string StateName => (state ?? controller.states[0]).name;

    /// <summary>How far the current clip has played: 1 at its end, and on from there.</summary>
    double Progress => state is { seconds: > 0 } ? time / state.seconds : 1;

    /// <summary>The number of a parameter's name; the same for all animators, never 0.</summary>
    public static int IdOf(string parameter) => ids.GetOrAdd(parameter, static _ => Interlocked.Increment(ref lastId));

    public bool IsIn(string stateName) => StateName == stateName;

    public bool HasState(string stateName) => controller.Find(stateName) is not null;

    public void SetTrigger(string name) => SetTrigger(IdOf(name));

    /// <summary>The trigger stays set until a transition uses it. Several are used in the order in which they were set.</summary>
    public void SetTrigger(int id)
    {
        triggers.Remove(id);
        triggers.Add(id);
    }

    public void SetBool(string name, bool value) => SetBool(IdOf(name), value);

    public void SetBool(int id, bool value) => values[id] = value ? 1 : 0;

    public void SetFloat(string name, float value) => values[IdOf(name)] = value;

    public float GetFloat(string name) => values.GetValueOrDefault(IdOf(name));

    /// <summary>Jumps to a state without blending and shows its pose at once. Events before that time are not raised.</summary>
    public void Play(string stateName, float normalizedTime = 0)
    {
        if (controller.Find(stateName) is not { } wanted)
        {
            Log.Error($"{this} has no state \"{stateName}\"", this);
            return;
        }
        Enter(wanted, blends: false, normalizedTime);
        Pose();
    }

    protected internal override void Enabled()
    {
        if (state is null && controller.states is [var first, ..])
            Play(first.name);
    }

    protected internal override void LateUpdate()
    {
        FollowTriggers();
        FollowBools();
        time += Time.Step * speed;
        RaiseEvents();
        if (!state.loops && state.next is not null && Progress >= 1)
            Enter(controller.Find(state.next), blends: true);
        if (!isPoseFinal && IsNearCamera())
            Pose();
    }

    void FollowTriggers()
    {
        for (int i = 0; i < triggers.Count; i++)
            foreach (var transition in controller.transitions)
                if (transition.isTrigger && transition.parameter == triggers[i] && Leaves(transition))
                {
                    triggers.RemoveAt(i--);
                    // A loop that is asked for again just goes on.
                    if (transition.to != state.name || !state.loops)
                        Enter(controller.Find(transition.to), blends: true);
                    break;
                }
    }

    void FollowBools()
    {
        foreach (var transition in controller.transitions)
            if (
                !transition.isTrigger
                && transition.to != state.name
                && Leaves(transition)
                && (values.GetValueOrDefault(transition.parameter) != 0) == transition.value
            )
            {
                Enter(controller.Find(transition.to), blends: true);
                return;
            }
    }

    bool Leaves(AnimatorTransition transition) => transition.from is null || transition.from == state.name;

    void Enter(AnimationClip next, bool blends, float normalizedTime = 0)
    {
        if (written is null)
        {
            written = new Vector4[controller.properties.Count];
            blendFrom = new Vector4[written.Length];
            Array.Fill(written, new(float.NaN));
        }
        written.CopyTo(blendFrom, 0);
        state = next;
        entries++;
        time = normalizedTime * next.seconds;
        raisedUntil = normalizedTime > 0 ? normalizedTime : -1e-6;
        isBlending = blends && next.blendSeconds > 0;
        isPoseFinal = false;
    }

    void RaiseEvents()
    {
        var (clip, entry) = (state, entries);
        double from = raisedUntil,
            until = raisedUntil = Progress;
        if (clip.events.Count == 0)
            return;
        int firstRound = clip.loops ? Math.Max(0, (int)from) : 0,
            lastRound = clip.loops ? (int)until : 0;
        for (int round = firstRound; round <= lastRound; round++)
            foreach (var due in clip.events)
            {
                double at = round + (double)due.time;
                if (at > from && at <= until && entry == entries && targets[due.target] != null)
                    due.Raise(targets[due.target]);
            }
    }

    bool IsNearCamera()
    {
        if (cullDistance <= 0 || Camera.Main == null)
            return true;
        return Camera.Main.Seen.Overlaps(Rect.Around(transform.Place, new(2 * cullDistance)));
    }

    /// <summary>Writes only what changed, so that other code may move a part while the clips leave it alone.</summary>
    void Pose()
    {
        float at = state.loops ? (float)((Progress + values.GetValueOrDefault(state.offsetParameter)) % 1) : (float)Math.Min(Progress, 1);
        isBlending &= time < state.blendSeconds;
        float blend = isBlending ? Ease.InOutSine.At((float)time / state.blendSeconds) : 1;
        isPoseFinal = !isBlending && !state.loops && Progress >= 1;

        for (int i = 0; i < written.Length; i++)
        {
            var property = controller.properties[i];
            var value = state.ValueOf(i, property.Rest, at);
            if (isBlending && property.Blends && value != blendFrom[i])
                value = Vector4.Lerp(blendFrom[i], value, blend);
            if (value == written[i] || targets[property.Target] == null)
                continue;
            written[i] = value;
            property.Write(targets[property.Target], value);
        }
    }

    IEnumerable<string> IChecksItself.Mistakes()
    {
        if (controller == null)
            yield break;
        if (controller.states.Count == 0)
            yield return "has no state";
        var named = controller
            .transitions.SelectMany(static transition => new[] { transition.from, transition.to })
            .Concat(controller.states.Select(static clip => clip.next));
        foreach (var name in named.Distinct().Where(name => name is not null && !HasState(name)))
            yield return $"has no state \"{name}\"";
        foreach (var clip in controller.states)
        foreach (var due in clip.events)
            if (due.time is < 0 or > 1)
                yield return $"calls {due.method} outside its clip \"{clip.name}\": times go from 0 to 1";
            else if (due.MethodOn(targets[due.target]) is null)
                yield return $"calls {due.method} in \"{clip.name}\", but {targets[due.target]} has no such public operation";
    }
}
