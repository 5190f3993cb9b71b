namespace Engine;

/// <summary>Two colliders that touch, or did at the last step.</summary>
sealed class Pair
{
    public Collider a,
        b;
    public bool isTrigger;

    /// <summary>How many of their parts touch.</summary>
    public int touching;

    /// <summary>Whether the enter event has been sent.</summary>
    public bool isTold;

    /// <summary>One of them was disabled for a moment: that is an exit and a new enter.</summary>
    public bool isCut;
    public bool isChanged;

    /// <summary>The step in which it began.</summary>
    public long began;
    public int seen;

    public Collider Other(Collider own) => ReferenceEquals(own, a) ? b : a;
}

/// <summary>Tracks which colliders touch, and sends their enter, stay and exit events.</summary>
sealed class Encounters(Space space)
{
    /// <summary>Pairs that may have begun or ended since the last step.</summary>
    readonly List<Pair> news = [];

    readonly List<Telling> told = [];
    readonly List<(Component Who, Contact What, bool IsTrigger)> stays = [];
    readonly List<Component> stayers = [];
    readonly Stack<Pair> spare = [];
    int looks,
        tellings;

    enum Phase
    {
        Renewed,
        Began,
        Ended,
    }

    readonly record struct Telling(Phase Phase, Collider A, Collider B, bool IsTrigger) : IComparable<Telling>
    {
        public int CompareTo(Telling other) => Order.CompareTo(other.Order);

        (int, int, int) Order => ((int)Phase, A.identity, B.identity);
    }

    /// <summary>Finds the triggers that a collider overlaps now, or the colliders that a trigger does.</summary>
    public void FindOverlaps(Collider collider)
    {
        looks++;
        if (collider.leaf >= 0 && collider.scene is { isHeld: false })
            foreach (var other in space.Near(collider.Reach))
                if ((collider.isTrigger || other.isTrigger) && Notices(collider, other) && Overlap(collider, other))
                {
                    var pair = Find(collider, other, true) ?? Add(collider, other, true);
                    pair.seen = looks;
                    if (pair.touching == 0)
                        Touch(pair, 1);
                }
        foreach (var pair in collider.pairs)
            if (pair.isTrigger && pair.seen != looks && pair.touching > 0)
                Touch(pair, -1);
    }

    static bool Notices(Collider a, Collider b) =>
        (a.owner is { type: not BodyType.Static } || b.owner is { type: not BodyType.Static })
        && !ReferenceEquals(a.owner, b.owner)
        && b.scene is { isHeld: false }
        && Space.MayTouch(a, b);

    /// <summary>Tests in a fixed order, so that a grazing contact gives the same answer from both sides.</summary>
    static bool Overlap(Collider a, Collider b) => a.identity < b.identity ? a.Overlaps(b) : b.Overlaps(a);

    // ---- pairs ----

    static Pair Find(Collider a, Collider b, bool isTrigger)
    {
        if (a.pairs.Count > b.pairs.Count)
            (a, b) = (b, a);
        foreach (var pair in a.pairs)
            if (pair.isTrigger == isTrigger && ReferenceEquals(pair.Other(a), b))
                return pair;
        return null;
    }

    Pair Add(Collider a, Collider b, bool isTrigger)
    {
        var pair = spare.TryPop(out var old) ? old : new();
        (pair.a, pair.b, pair.isTrigger) = (a, b, isTrigger);
        a.pairs.Add(pair);
        b.pairs.Add(pair);
        return pair;
    }

    /// <summary>Parts of two solid colliders began to touch, or ceased to.</summary>
    public void Touch(Collider a, Collider b, int change) => Touch(Find(a, b, false) ?? Add(a, b, false), change);

    void Touch(Pair pair, int change)
    {
        pair.touching += change;
        Mark(pair);
    }

    /// <summary>Ends a pair because one of the two was disabled, even if it is enabled again already.</summary>
    public void Cut(Pair pair)
    {
        pair.isCut = pair.isTold;
        Mark(pair);
    }

    void Mark(Pair pair)
    {
        if (pair.isChanged)
            return;
        pair.isChanged = true;
        news.Add(pair);
    }

    // ---- telling ----

    /// <summary>Sends the events of this step, after all overlaps have been found.</summary>
    public void Tell()
    {
        tellings++;
        foreach (var pair in news)
        {
            bool touches = pair.touching > 0;
            pair.isChanged = false;
            if (pair.isTold && touches && pair.isCut)
                Say(Phase.Renewed, pair);
            if (!pair.isTold || touches && pair.isCut) // also what touched only for a moment
            {
                Say(Phase.Began, pair);
                pair.began = tellings;
            }
            if (!touches)
                Say(Phase.Ended, pair);
            pair.isTold = touches;
            pair.isCut = false;
            if (!touches)
            {
                pair.a.pairs.Remove(pair);
                pair.b.pairs.Remove(pair);
                pair.a = pair.b = null;
                spare.Push(pair);
            }
        }
        news.Clear();
        told.Sort();

        // From here on anything may be changed by those who are told.
        int at = 0;
        for (; at < told.Count && told[at].Phase != Phase.Ended; at++)
            Deliver(told[at]);
        Stay();
        for (; at < told.Count; at++)
            Deliver(told[at]);
        told.Clear();
    }

    void Say(Phase phase, Pair pair)
    {
        var (a, b) = pair.a.identity < pair.b.identity ? (pair.a, pair.b) : (pair.b, pair.a);
        told.Add(new(phase, a, b, pair.isTrigger));
    }

    static void Deliver(Telling it)
    {
        Deliver(it, it.A, it.B);
        Deliver(it, it.B, it.A);
    }

    static void Deliver(Telling it, Collider own, Collider other)
    {
        var thing = own.sceneObject;
        var above = own.owner?.sceneObject;
        Deliver(it, thing, new(own, other));
        if (above is not null && !ReferenceEquals(above, thing))
            Deliver(it, above, new(own, other));
    }

    static void Deliver(Telling it, SceneObject thing, Contact contact)
    {
        for (int i = 0; i < thing.components.Count; i++)
        {
            var component = thing.components[i];
            if (!component.created || component.IsLeaving)
                continue;
            try
            {
                if (it.IsTrigger && it.Phase == Phase.Began)
                    component.TriggerEntered(contact.Other);
                else if (it.IsTrigger)
                    component.TriggerLeft(contact.Other);
                else if (it.Phase == Phase.Began)
                    component.ContactBegan(contact);
                else
                    component.ContactEnded(contact);
            }
            catch (Exception error)
            {
                Log.Error(error, component);
            }
        }
    }

    /// <summary>Registers a component for stay events.</summary>
    public void AddStayer(Component component) => stayers.Add(component);

    void Stay()
    {
        if (stayers.Count == 0)
            return;
        stayers.RemoveAll(static c => c.IsGone);
        foreach (var who in stayers)
        {
            if (who.sceneObject.Get<Body>() is { } body)
                foreach (var collider in body.colliders)
                    Add(who, collider);
            else
                foreach (var part in who.sceneObject.components)
                    if (part is Collider collider)
                        Add(who, collider);
        }
        foreach (var (who, what, isTrigger) in stays)
        {
            if (who.IsLeaving)
                continue;
            try
            {
                if (isTrigger)
                    who.TriggerStays(what.Other);
                else
                    who.ContactStays(what);
            }
            catch (Exception error)
            {
                Log.Error(error, who);
            }
        }
        stays.Clear();

        void Add(Component who, Collider own)
        {
            foreach (var pair in own.pairs)
                if (pair.isTold && pair.began < tellings)
                    stays.Add((who, new(own, pair.Other(own)), pair.isTrigger));
        }
    }
}
