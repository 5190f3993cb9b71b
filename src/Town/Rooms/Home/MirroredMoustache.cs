namespace Town;

/// <summary>Sticks to a face in a mirror, and not to the one before it. It is gone as soon as that person no longer looks in.</summary>
public sealed class MirroredMoustache : Component
{
    /// <summary>Seen from the chin.</summary>
    static readonly Vector2 lip = new(0, 0.24f);

    /// <summary>Beside this one, on the same parent.</summary>
    [Needed]
    public Reflection mirror;

    CharacterBase wearer;

    protected override void Created()
    {
        sceneObject.Layer = Layers.TransparentFx; // the mirror doesn't show what is on its own glass
        Stick(null);
    }

    /// <summary>Takes it off, or puts it on whoever is nearest to the middle of the glass.</summary>
    public void Change()
    {
        CharacterBase nearest = null;
        if (wearer == null)
        {
            using var people = SceneExtensions.FindComponentsIterator<CharacterController>();
            foreach (var one in people)
                if (IsSeen(one) && (nearest == null || FromMiddle(one).Length() < FromMiddle(nearest).Length()))
                    nearest = one;
        }
        Stick(nearest);
    }

    void Stick(CharacterBase on)
    {
        wearer = on;
        enabled = Get<SpriteRenderer>().enabled = on != null;
    }

    bool IsSeen(CharacterBase who) => mirror.eye.Seen.Contains(who.Head.transform.ToWorld(lip));

    Vector2 FromMiddle(CharacterBase who) => who.Head.transform.ToWorld(lip) - mirror.eye.transform.Place;

    protected override void LateUpdate()
    {
        if (wearer == null || !IsSeen(wearer))
        {
            Stick(null);
            return;
        }
        var head = wearer.Head.transform;
        float scale = mirror.glass.Height / mirror.eye.Seen.Height;
        var place = mirror.glass.Middle + FromMiddle(wearer) * new Vector2(-scale, scale);
        transform.localPosition = new(place.X, place.Y, 0);
        transform.localRotation = -head.Rotation;
        transform.localScale = new(scale * head.Scale.Y, scale * head.Scale.Y, 1);
    }
}
