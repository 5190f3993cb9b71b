namespace Game;

/// <summary>Moves a renderer or a sorting group to one of the four sorting layers.</summary>
public static class SortingLayerExtensions
{
    public static void SetDefaultSortingLayer(this Sorted it) => it.sortingLayer = SortingLayer.Default;

    public static void SetInteractiveSortingLayer(this Sorted it) => it.sortingLayer = SortingLayer.Interactive;

    public static void SetDraggableSortingLayer(this Sorted it) => it.sortingLayer = SortingLayer.Draggable;

    public static void SetOverlaySortingLayer(this Sorted it) => it.sortingLayer = SortingLayer.Overlay;
}
