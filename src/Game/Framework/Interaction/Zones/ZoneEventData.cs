namespace Game;

/// <summary>One stay of a carried thing over one zone. When it leaves the zone, its next stay somewhere may use this again; what a drop tells stays.</summary>
public sealed class ZoneEventData
{
    public float EnterTime { get; set; }
    public Vector3 EnterDraggableWorldPosition { get; set; }

    /// <summary>Degrees, anticlockwise.</summary>
    public float EnterDraggableRotation { get; set; }

    /// <summary>Everything that the thing touched at its latest update, not only this zone.</summary>
    public List<Collider> OverlapingColliders { get; set; } = [];
    public Zone Zone { get; set; }

    /// <summary>By the update that goes on.</summary>
    internal bool isFound;

    public float StayTime => Time.Now - EnterTime;

    /// <summary>For whoever puts things into sockets by code.</summary>
    public static ZoneEventData CreateZoneEventData(Zone zone, List<Collider> overlappingColliders = null)
        => zone == null ? new() : new() { Zone = zone, OverlapingColliders = overlappingColliders ?? [zone.zoneCollider] };
}
