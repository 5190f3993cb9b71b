using System.Collections;

namespace Game;

/// <summary>With a magnet in its stand, it lets whatever is put into its beam float.</summary>
public sealed class Norbel9LevitationMachine : Component
{
    const float Amplitude = 0.25f,
        Period = 4;

    [Needed]
    public SceneObject beamGo;

    /// <summary>The first one is open only while the other holds a magnet.</summary>
    [Needed]
    public Socket socketLevitate,
        socketMagnet;

    /// <summary>The hum.</summary>
    public ActionAudioControl actionAudioControl;

    /// <summary>A magnet is in place.</summary>
    [NotStored]
    public bool canLevitate;

    Draggable draggable;

    /// <summary>Where it floats up and down around.</summary>
    Vector2 posOffset;

    protected override void Started()
    {
        socketLevitate.onReceivedHandlerBase += SocketLevitateReceived;
        socketMagnet.onReceivedHandlerBase += SocketMagnetReceived;
        socketMagnet.onRemovedHandlerBase += SocketMagnetRemoved;
        if (!canLevitate || socketLevitate.Count == 0)
            return;
        var floating = socketLevitate.ElementAt(0);
        socketLevitate.TryToRemoveAll(drop: false);
        socketLevitate.TryToReceive(floating);
    }

    protected override void Destroyed()
    {
        socketLevitate.OrNull()?.onReceivedHandlerBase -= SocketLevitateReceived;
        if (socketMagnet == null)
            return;
        socketMagnet.onReceivedHandlerBase -= SocketMagnetReceived;
        socketMagnet.onRemovedHandlerBase -= SocketMagnetRemoved;
    }

    void SocketMagnetReceived(SocketBase stand, SocketHandlerBase magnet) => Switch(true);

    void SocketMagnetRemoved(SocketBase stand, SocketHandlerBase magnet)
    {
        Switch(false);
        actionAudioControl.OrNull()?.Revert();
    }

    void Switch(bool isOn)
    {
        canLevitate = isOn;
        beamGo.SetActive(isOn);
        socketLevitate.zone.zoneCollider.enabled = isOn;
    }

    void SocketLevitateReceived(SocketBase beam, SocketHandlerBase handler)
    {
        draggable = handler.Get<Draggable>();
        float lift = beam.transform.Place.Y - draggable.supportCollider.Bounds.Bottom;
        draggable.transform.Place += new Vector2(0, lift);
        posOffset = draggable.transform.Place;
        StopRoutines();
        StartRoutine(StartLevitating());
    }

    IEnumerator StartLevitating()
    {
        var floating = draggable;
        float t = Time.Step;
        actionAudioControl.OrNull()?.Execute();
        while (canLevitate && socketLevitate.Count > 0)
        {
            floating.transform.Place = posOffset + new Vector2(0, Amplitude * MathF.Sin(t * MathF.Tau / Period));
            t += Time.Step;
            yield return Next.Tick;
        }
        actionAudioControl.OrNull()?.Revert();
        posOffset = default;
        socketLevitate.TryToRemoveAll(drop: true);
    }
}
