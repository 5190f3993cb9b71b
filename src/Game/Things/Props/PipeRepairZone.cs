using System.Collections;

namespace Game;

/// <summary>A pipe that bursts some time after its room was opened, and hisses now and then until somebody repairs it.</summary>
public sealed class PipeRepairZone : Component
{
    const float NextTry = 2;

    [Needed]
    public Zone zone;
    public RoomManager roomManager;

    /// <summary>It is broken. A pipe may begin so.</summary>
    public bool breaked;

    /// <summary>The water.</summary>
    public ActionParticleSystemControl psControl;

    /// <summary>To its cracked look.</summary>
    public ActionGameObjectSwap swapTextures;

    /// <summary>Taken back when it breaks.</summary>
    public ActionSpriteTint tintAction;
    public ActionAudioControl pipeBreakAc,
        pipeLeakAc;

    protected override void Created()
    {
        if (roomManager == null)
            roomManager = ManagerRunner.Find<RoomManager>();
        roomManager.OrNull()?.OnRoomLoaded += RoomLoaded;
    }

    protected override void Started() => zone.onDraggableExit += LeftZone;

    protected override void Destroyed()
    {
        roomManager.OrNull()?.OnRoomLoaded -= RoomLoaded;
        if (zone != null)
            zone.onDraggableExit -= LeftZone;
    }

    void RoomLoaded(Room room)
    {
        if (pipeBreakAc == null)
            return;
        pipeBreakAc.Revert();
        if (!breaked)
        {
            CallLater(nameof(BreakOrNot), NextTry);
            return;
        }
        StartRoutine(PipeLeakTimer());
        tintAction.Revert();
    }

    /// <summary>Lets it break, about every fourth time.</summary>
    public void BreakOrNot()
    {
        const int Breaks = 25;

        if (World.Random.Next(101) > Breaks)
            CallLater(nameof(BreakOrNot), NextTry);
        else
            StartRoutine(BreakPipeZone());
    }

    IEnumerator BreakPipeZone()
    {
        yield return Wait.Seconds(10);
        breaked = true;
        if (swapTextures != null)
            swapTextures.Execute();
        pipeBreakAc.Execute();
        yield return Wait.Seconds(1);
        psControl.Execute();
        pipeLeakAc.Execute();
        StartRoutine(PipeLeakTimer());
        tintAction.Revert();
    }

    /// <summary>Hisses for three seconds, and is quiet for eight.</summary>
    IEnumerator PipeLeakTimer()
    {
        while (breaked)
        {
            yield return Wait.Seconds(3);
            pipeLeakAc.Revert();
            yield return Wait.Seconds(8);
            pipeLeakAc.Execute();
        }
    }

    /// <summary>Whoever works there keeps it from breaking during this visit.</summary>
    void LeftZone(ZoneEventData left, DraggableEventData by) => CancelCalls();

    public void RepairPipeZone()
    {
        breaked = false;
        StopRoutines();
        CancelCalls();
        pipeLeakAc.Revert();
        if (swapTextures != null)
            swapTextures.Revert();
    }
}
