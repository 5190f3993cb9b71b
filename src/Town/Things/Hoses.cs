namespace Town;

/// <summary>Hoses and cables that hang on real joints: <c>it.Hose(nozzle, from: (0, -0.3f), length: 5, holder, Palette.LeafDark)</c>.</summary>
public static class Hoses
{
    /// <summary>Between two joints, at most.</summary>
    const float Link = 0.2f;

    /// <summary>Hangs from its place; a finger takes the end as far as the hose reaches, and the holder takes it back.</summary>
    /// <param name="end">Its pictures, drawn from where the hose begins. It keeps its turn.</param>
    /// <param name="holder">What the end snaps into. It begins there.</param>
    public static Hose Hose(
        this SceneObject it,
        SceneObject end,
        (float x, float y) from,
        float length,
        SceneObject holder,
        Color colour,
        float width = 0.14f
    )
    {
        int links = (int)MathF.Ceiling(length / Link);
        var hose = it.Child("Hose", from);

        end.Layer = Layers.ObjectInteractive;
        end.Add(new Body { freezeRotation = true, drag = 1 });
        end.Add(new HingeJoint { connectedAnchor = new(0, length / links) });
        end.Add(new CircleCollider { radius = width }); // so that it lies on the ground
        var touch = end.Tappable();
        touch.sortingGroup.sortingLayer = SortingLayer.Interactive;
        touch.sortingGroup.order = 1;
        end.Add(
            new ObjectDrag
            {
                click = touch,
                ClampSetup = ObjectDrag.ClmapTypes.Circle,
                Anchor = hose.transform,
                RotationClampDistance = length,
            }
        );

        var chain = hose.Add(
            new Hose
            {
                type = RopeTypes.Free_To_Lock,
                lineStartEnd = new() { lineEnd = end },
                snapToSocketOnStart = true,
                clampSegmentsBelowMinY = true,
                minYPosition = 0.3f,
                segments = links + 1,
                distanceBetweenJoints = length / links,
                ropeWidth = width,
                ropeColor = colour,
                ropeEndSnapTransform = holder.transform,
                LinearDrag = 2,
                AngDrag = 5,
            }
        );
        var isEnd = If.Name.Is(end.name);
        var there = holder.Trigger((0.8f, 0.8f), name: "Holder").While(isEnd).modules[0];
        there.enterEvents.Calls(chain.isInZoneSetup, true, holder.transform);
        there.exitEvents.Calls(chain.isInZoneSetup, false, holder.transform);
        return chain;
    }
}
