using System.Collections;

namespace Game;

/// <summary>Prints as many tickets as its display says, and counts down meanwhile.</summary>
public sealed class TicketDispenser : Component
{
    /// <summary>How far down a ticket is when it is out, from where it was born.</summary>
    const float ticketEndYPosition = -0.2f;

    const float TicketSeconds = 0.6f;

    static readonly Wait delayBetweenSpawns = Wait.Seconds(TicketSeconds);

    [Needed]
    public TextRenderer counterText;

    /// <summary>Minus, plus, and print.</summary>
    [Needed]
    public Clickable leftClickable,
        rightClickable,
        spawnerClickable;

    /// <summary>Creates the tickets inside the machine.</summary>
    [Needed]
    public HoldingSimpleSpawner holdingSimpleSpawner;

    /// <summary>Covers the print button while it prints.</summary>
    [Needed]
    public SpriteRenderer disabledCheckButtonSpriteRender;

    /// <summary>Tickets to print.</summary>
    [NotStored]
    public int ticketCounter;

    protected override void Started()
    {
        leftClickable.onPointerTap += MinusTapped;
        rightClickable.onPointerTap += PlusTapped;
        spawnerClickable.onPointerTap += PrintTapped;
        holdingSimpleSpawner.OnItemSpawned += TicketSpawned;
        foreach (var ticket in sceneObject.AllBelow<Draggable>())
        {
            ticket.transform.localPosition = new(0, ticketEndYPosition, 0);
            ticket.draggableCollider.enabled = true;
        }
        SetPrinting(false);
        ShowCounter();
    }

    protected override void Destroyed()
    {
        leftClickable.onPointerTap -= MinusTapped;
        rightClickable.onPointerTap -= PlusTapped;
        spawnerClickable.onPointerTap -= PrintTapped;
        holdingSimpleSpawner.OnItemSpawned -= TicketSpawned;
    }

    void MinusTapped(UpInputData tap) => DecrementCounter();

    void PlusTapped(UpInputData tap) => IncrementCounter();

    void PrintTapped(UpInputData tap) => StartRoutine(Print());

    public void DecrementCounter() => SetCounter((ticketCounter + 9) % 10);

    public void IncrementCounter() => SetCounter((ticketCounter + 1) % 10);

    void SetCounter(int tickets)
    {
        ticketCounter = tickets;
        ShowCounter();
    }

    void ShowCounter() => counterText.text = ticketCounter.ToString(System.Globalization.CultureInfo.InvariantCulture);

    IEnumerator Print()
    {
        SetPrinting(true);
        for (int left = ticketCounter; left > 0; left--)
        {
            holdingSimpleSpawner.SpawnItem();
            yield return delayBetweenSpawns;
            SetCounter(ticketCounter - 1);
        }
        SetPrinting(false);
    }

    void SetPrinting(bool isPrinting)
    {
        disabledCheckButtonSpriteRender.enabled = isPrinting;
        foreach (var button in (ReadOnlySpan<Clickable>)[leftClickable, rightClickable, spawnerClickable])
            button.clickableCollider.enabled = !isPrinting;
    }

    /// <summary>Nobody can pull at it until it is out.</summary>
    void TicketSpawned(SceneObject spawned)
    {
        if (spawned.Get<Draggable>() is not { } ticket)
            return;
        ticket.draggableCollider.enabled = false;
        ticket.MoveToY(ticketEndYPosition, TicketSeconds).Do(() => ticket.draggableCollider.enabled = true);
    }
}
