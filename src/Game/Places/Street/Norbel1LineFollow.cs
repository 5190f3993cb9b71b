using System.Collections;

namespace Game;

/// <summary>Draws the cord of a chain of bodies for as long as that moves.</summary>
public sealed class Norbel1LineFollow : Component
{
    public Body[] rigidBodies;

    LineRenderer line;
    bool canUpdate;
    Routine following;

    protected override void Started()
    {
        line = Get<LineRenderer>();
        line.positionCount = rigidBodies.Length;
        UpdateLine();
    }

    public bool GetCanUpdate() => canUpdate;

    public void SetCanUpdate(bool value) => canUpdate = value;

    /// <param name="time">Seconds; for ever when it is 0 or less.</param>
    public void StartFollow(float time)
    {
        following?.Stop();
        canUpdate = true;
        following = StartRoutine(Follow(time));
    }

    public void StopFollow()
    {
        canUpdate = false;
        following?.Stop();
    }

    IEnumerator Follow(float time)
    {
        float end = time > 0 ? Time.Now + time : float.PositiveInfinity;
        while (canUpdate && Time.Now < end)
        {
            UpdateLine();
            yield return Next.Tick;
        }
    }

    void UpdateLine()
    {
        for (int i = 0; i < rigidBodies.Length; i++)
            line.SetPosition(i, rigidBodies[i].transform.Place);
    }
}
