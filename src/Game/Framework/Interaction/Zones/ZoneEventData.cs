namespace Game;

/// <summary>One stay of a carried thing over one zone.</summary>
public sealed class ZoneEventData
{
    public Zone Zone { get; init; }

    /// <summary>Everything that the thing touched at its latest update, not only this zone.</summary>
    public List<Collider> OverlapingColliders { get; init; } = [];

    /// <summary>By the update that goes on.</summary>
    internal bool isFound;

    /// <summary>For whoever puts things into sockets by code.</summary>
    public static ZoneEventData CreateZoneEventData(Zone zone, List<Collider> overlappingColliders = null) =>
        zone == null ? new() : new() { Zone = zone, OverlapingColliders = overlappingColliders ?? [zone.zoneCollider] };
}
