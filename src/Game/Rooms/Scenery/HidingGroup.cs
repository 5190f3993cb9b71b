namespace Game;

/// <summary>Hides its targets while it has any member, and shows them again when the last one leaves.</summary>
public sealed class HidingGroup : Component
{
    /// <summary>Its own object when there are none.</summary>
    public SceneObject[] targets;
    public List<Transform> members = [];

    /// <summary>It removes itself once it has no member.</summary>
    public bool autoDestroy = true;

    public static HidingGroup AddTransformToHidingGroup(Transform groupTransform, Transform memberTransform)
    {
        var hidden = groupTransform.sceneObject;
        var group = hidden.Get<HidingGroup>() ?? hidden.Add(new HidingGroup { targets = [hidden] });
        group.Add(memberTransform);
        return group;
    }

    protected override void Created()
    {
        if (targets is [])
            targets = [sceneObject];
    }

    public void Add(Transform member)
    {
        if (!members.Contains(member))
            members.Add(member);
        Refresh();
    }

    public void Remove(Transform member)
    {
        members.Remove(member);
        Refresh();
    }

    /// <summary>Forgets members and targets: what is hidden stays so.</summary>
    public void RemoveAll()
    {
        members.Clear();
        targets = null;
        Refresh();
    }

    public void Refresh()
    {
        foreach (var target in targets ?? [])
            if (target != null)
                target.SetActive(members.Count == 0);
        if (members.Count > 0 || !autoDestroy)
            return;
        targets = null;
        Destroy();
    }
}
