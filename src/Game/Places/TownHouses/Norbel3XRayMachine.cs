using System.Collections;

namespace Game;

/// <summary>
/// A cabin that takes X-rays. Behind the closed door a marker shows where; two arrows move it. Printing gives a picture of whoever sits inside,
/// always the same one, or a blank one. When the door opens, the chair comes down.
/// </summary>
public sealed class Norbel3XRayMachine : Component, IStandsInRoom
{
    const int Low = 0,
        Middle = 1,
        High = 2;

    /// <summary>The marker can be moved up from below this height (x), on the door.</summary>
    public Vector2 maxPos;

    /// <summary>It can be moved down from above this height (x), and it can print above that one (y).</summary>
    public Vector2 minPos;

    /// <summary>So many taps on an arrow move the marker by one unit.</summary>
    public float moveModifier = 4;

    /// <summary>Of the chair, in the world: low, at rest, high.</summary>
    public Vector2[] positions = new Vector2[3];

    /// <summary>Seconds of the chair's way back.</summary>
    public float timeToMove = 0.6f;
    public ParticleSystemEntity particle;

    [Needed]
    public Socket sittingSocket;

    /// <summary>Moves with the seat.</summary>
    [Needed]
    public Transform chairs;

    /// <summary>The marker.</summary>
    [Needed]
    public Transform skullOnDoor;

    /// <summary>Has a clickable.</summary>
    [Needed]
    public Transform door;

    /// <summary>Shines while it can print.</summary>
    [Needed]
    public SceneObject alarmLight;

    [Needed]
    public SpriteRenderer chairBot;

    /// <summary>The chair's foot: low, at rest, high.</summary>
    public Sprite[] chairBotSprites;

    [Needed]
    public SceneObject arrowUp,
        arrowDown;

    /// <summary>Of the print button.</summary>
    [Needed]
    public BoxCollider greenButton;

    /// <summary>One for each picture.</summary>
    public SimpleSpawner[] fullSpawners = [];

    [Needed]
    public SimpleSpawner emptySpawner;

    [NotStored]
    public int spawnerIndex;

    [NotStored]
    public bool hasCharacter,
        doorOpened;

    [NotStored]
    public Transform charFace;

    Tween chairMove;

    void IStandsInRoom.FindPlaces() => positions = Array.ConvertAll(positions, transform.ToWorld);

    protected override void Started()
    {
        sittingSocket.onReceivedHandlerBase += PatientReceived;
        sittingSocket.onRemovedHandlerBase += PatientRemoved;
        // The seat receives whom the room was left with only after this step.
        if (sittingSocket.sceneObject.Below<SocketHandlerBase>() is not { } patient)
            return;
        PatientReceived(sittingSocket, patient);
        DoorClosed();
    }

    protected override void Destroyed()
    {
        sittingSocket.onReceivedHandlerBase -= PatientReceived;
        sittingSocket.onRemovedHandlerBase -= PatientRemoved;
    }

    void PatientReceived(SocketBase seat, SocketHandlerBase patient)
    {
        spawnerIndex = World.Random.Next(fullSpawners.Length);
        charFace = patient.sceneObject.Below<CharacterFace>()?.transform;
        hasCharacter = true;
    }

    void PatientRemoved(SocketBase seat, SocketHandlerBase patient)
    {
        charFace = null;
        hasCharacter = false;
    }

    // ---- the door ----

    public void DoorClosed()
    {
        doorOpened = false;
        arrowUp.SetActive(true);
        arrowDown.SetActive(true);
        skullOnDoor.sceneObject.SetActive(hasCharacter);
        if (charFace != null)
            skullOnDoor.Position = new(skullOnDoor.Position.X, charFace.Position.Y, 0);
        CanPrint();
    }

    public void DoorIsOpening()
    {
        alarmLight.SetActive(false);
        doorOpened = true;
        arrowUp.SetActive(false);
        arrowDown.SetActive(false);
        greenButton.enabled = false;
        StartRoutine(ChairMoveDown());
        skullOnDoor.sceneObject.SetActive(false);
        if (particle != null)
            particle.Play();
    }

    /// <summary>The chair is as high as the marker was, and comes back to its middle height.</summary>
    IEnumerator ChairMoveDown()
    {
        const float Above = 0.1f,
            Rest = 0.3f;

        float marker = skullOnDoor.localPosition.Y;
        int index =
            marker > Above ? High
            : marker < 0 ? Low
            : Middle;
        chairMove.Stop();
        chairBot.sprite = chairBotSprites[index];
        chairs.Position = new(positions[index], 0);
        yield return Wait.Seconds(Rest);
        chairMove = chairs.MoveToWorldY(positions[Middle].Y, timeToMove);
        yield return Wait.Seconds(timeToMove);
        chairBot.sprite = chairBotSprites[Middle];
    }

    // ---- marker and print ----

    public void ClickUp()
    {
        if (skullOnDoor.localPosition.Y < maxPos.X)
            MoveMarker(1 / moveModifier);
        CanPrint();
    }

    public void ClickDown()
    {
        if (skullOnDoor.localPosition.Y > minPos.X)
            MoveMarker(-1 / moveModifier);
        CanPrint();
    }

    void MoveMarker(float by)
    {
        var up = Vector2.Normalize(skullOnDoor.ToWorld(Vector2.UnitY) - skullOnDoor.Place);
        skullOnDoor.Place += up * by;
    }

    /// <summary>Lets it print while the marker is high enough.</summary>
    public void CanPrint()
    {
        bool canPrint = skullOnDoor.localPosition.Y > minPos.Y;
        alarmLight.SetActive(canPrint);
        greenButton.enabled = canPrint;
    }

    public void PrintXRay()
    {
        const float UntilClosed = 1.05f;

        if (doorOpened)
            door.Get<Clickable>().PointerDown(Vector2.Zero, 0, 0);
        StartRoutine(PrintEnum(doorOpened ? UntilClosed : 0));
    }

    IEnumerator PrintEnum(float seconds)
    {
        yield return Wait.Seconds(seconds);
        (hasCharacter ? fullSpawners[spawnerIndex] : emptySpawner).SpawnItem();
    }
}
