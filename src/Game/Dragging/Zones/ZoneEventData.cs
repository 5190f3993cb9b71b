namespace Game;

/// <summary>The record of one stay of a carried draggable over one zone.</summary>
public sealed class ZoneEventData
{
    public float EnterTime { get; set; }
    public Vector3 EnterDraggableWorldPosition { get; set; }

    /// <summary>Degrees.</summary>
    public float EnterDraggableRotation { get; set; }

    /// <summary>Every trigger that the draggable overlapped at its latest update, not only this zone's.</summary>
    public List<Collider> OverlapingColliders { get; set; } = [];

    public Zone Zone { get; set; }

    public float StayTime => Time.Now - EnterTime;

    /// <summary>The running zone update has found the zone again.</summary>
    internal bool isFound;

    /// <summary>A finger holds the draggable there.</summary>
    internal bool isHovered;

    /// <summary>A record for code that puts things into sockets without a finger.</summary>
    public static ZoneEventData CreateZoneEventData(Zone zone, List<Collider> overlappingColliders = null) =>
        zone == null ? new() : new() { Zone = zone, OverlapingColliders = overlappingColliders ?? [zone.zoneCollider] };
}
