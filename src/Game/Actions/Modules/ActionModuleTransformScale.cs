/*
 * Works out the scale to reach and tweens to it. Move takes the end from EndOf, which either uses
 * scale as it stands or turns a wanted size into a factor by measuring the renderers; null from
 * there becomes an empty tween. The base class calls Shift after Move, so a step affects the next
 * run.
 */
namespace Game;

/// <summary>Makes its target larger or smaller, by a factor or to a size, and back again.</summary>
public sealed class ActionModuleTransformScale : ActionModuleTransformPart
{
    public ScaleType scaleType;

    /// <summary>Cancels a step that would go the other way.</summary>
    public SizingType sizeType;
    public DynamicType dynamicType;
    public Vector3 scale = Vector3.One,
        origin = Vector3.One;

    /// <summary>The step by which accumulating and shifting move the end points.</summary>
    public Vector3 difference;

    protected override Tween Move(Transform target, bool isRevert, float seconds, Ease ease)
    {
        // A revert goes to origin whatever the scale type, so it needs no measuring.
        if (isRevert)
            return target.ScaleTo(origin, seconds, ease);
        scale.Z = 1;
        return EndOf(target) is { } end ? target.ScaleTo(end, seconds, ease) : default;
    }

    /// <summary>Null when there is nothing to do.</summary>
    Vector3? EndOf(Transform target)
    {
        switch (scaleType)
        {
            case ScaleType.UniformScale:
                return new(scale.X);
            case ScaleType.FreeScale:
                return scale;
            case ScaleType.UniformWidthSize or ScaleType.UniformHeightSize or ScaleType.FixedSize:
                // Width and height are divisors below, so a flat or missing box means no step.
                if (!target.sceneObject.CalculateBoundsFromRenderers(out var box) || box.Width == 0 || box.Height == 0)
                    return null;
                float width = scale.X / box.Width,
                    height = scale.Y / box.Height;
                if (scaleType is ScaleType.FixedSize)
                    return new(width, height, 1);
                float factor = scaleType is ScaleType.UniformWidthSize ? width : height;
                // A box 2 wide with scale.X at 3 gives a factor of 1.5: ShrinkOnly drops it,
                // StretchOnly keeps it. FixedSize has returned by now and ignores sizeType.
                bool isUnwanted = sizeType is SizingType.ShrinkOnly && factor > 1 || sizeType is SizingType.StretchOnly && factor < 1;
                return isUnwanted ? null : new(factor);
            default:
                Debug.LogWarningFormat(debugGO, "{0} scale {1} not implemented!", GetType().FullName, scaleType);
                return null;
        }
    }

    protected override void Shift(bool isRevert)
    {
        // The step leaves Z alone, so the depth factor that Move sets to 1 stays 1.
        var by = (isRevert ? -difference : difference) with { Z = 0 };
        if (ShiftsEnd)
            scale += by;
        if (ShiftsStart)
            origin = origin with { Z = 1 } + by;
    }

    public override void Halt(bool finish)
    {
        base.Halt(finish);
        if (target != null)
            tweenStartTime = -1;
    }
}
