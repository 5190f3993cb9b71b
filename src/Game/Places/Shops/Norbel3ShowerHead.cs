namespace Game;

/// <summary>Draws a hose as a line through its joints, up to the shower head, which pulls the last one along.</summary>
public sealed class Norbel3ShowerHead : Component
{
    /// <summary>The last one has a target joint.</summary>
    [Needed]
    public List<Transform> jointPoints;

    public LineRenderer line;

    /// <summary>The shower head.</summary>
    [Needed]
    public Transform endPoint;

    bool setup;
    TargetJoint target;

    protected override void Started()
    {
        target = jointPoints[^1].Get<TargetJoint>();
        if (line != null)
            line.positionCount = jointPoints.Count;
        setup = true;
    }

    protected override void LateUpdate() => MoveLine();

    /// <returns>Whether there was a line to move.</returns>
    public bool MoveLine()
    {
        if (!setup || line == null)
            return false;
        target.target = endPoint.Place;
        for (int i = 0; i < jointPoints.Count - 1; i++)
            line.SetPosition(i, jointPoints[i].Place);
        line.SetPosition(jointPoints.Count - 1, endPoint.Place);
        return true;
    }
}
