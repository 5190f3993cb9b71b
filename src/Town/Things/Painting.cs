namespace Town;

/// <summary>The words for what is painted on, and for what paints.</summary>
static class Painting
{
    /// <summary>The colours of a paint box.</summary>
    internal static Color[] Colours => [Palette.Red, Palette.Orange, Palette.Yellow, Palette.Lime, Palette.Azure, Palette.Purple];

    /// <summary>A place to paint on, which is found as it was left.</summary>
    /// <param name="tools">Paint there if they have this in their name.</param>
    /// <param name="pictures">Each tool uncovers one, by its number.</param>
    public static PaintableArea Canvas(
        this SceneObject on,
        (float x, float y) middle,
        (float x, float y) size,
        string tools,
        params Sprite[] pictures
    )
    {
        var canvas = on.Zone(size, middle).sceneObject;
        canvas.Add(new SpriteRenderer());
        canvas.IsMarked(Tags.Canvas);
        var area = canvas.Add(new PaintableArea { draggableName = tools, paintedTextures = pictures });
        canvas.Add(new PaintableAreaSaver { area = area });
        return area;
    }

    /// <summary>Takes the colour of whatever of this kind is moved about there for two seconds, and keeps it.</summary>
    internal static WallPainting TakesPaint(this SpriteRenderer wall, Zone from, KeyTag tools)
    {
        wall.Receiver();
        wall.sceneObject.Add(new SpriteRendererColorSaver());
        return wall.sceneObject.Add(
            new WallPainting
            {
                paintZone = from,
                brushKeyTag = tools,
                trailPrefab = Template.Of(PlaygroundThings.PaintTrail).root,
                paintSound = Sfx.Paint,
            }
        );
    }

    /// <summary>What is heard and seen while it is moved over a canvas.</summary>
    public static Draggable WhilePainting(this Draggable tool, AudioClip sound, ParticleSystemEntity effect = null)
    {
        var overCanvas = If.HeldKeyTag.Is(Tags.Canvas);
        tool.sceneObject.Add(
            new DraggableActionAudioControl
            {
                triggerType = DraggableActionBase.TriggerType.ZoneEnterExit,
                rawConditions = overCanvas,
                control = new()
                {
                    clip = sound,
                    loop = true,
                    lockController = true,
                },
            }
        );
        if (effect != null)
            tool.sceneObject.Add(
                new DraggableActionParticleSystemControl
                {
                    triggerType = DraggableActionBase.TriggerType.ZoneEnterExit,
                    rawConditions = overCanvas,
                    _target = effect.transform,
                }
            );
        return tool;
    }
}
