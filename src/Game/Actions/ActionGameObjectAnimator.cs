namespace Game;

/// <summary>Activates one object of a list at a time, or a window of neighbours.</summary>
public sealed class ActionGameObjectAnimator : ActionBaseAnimator
{
    public SceneObject[] gameObjects;

    /// <summary>So many after the current one are shown with it, or before it when less than 0.</summary>
    public int additionalObjects;

    /// <summary>The window wraps round the list.</summary>
    public bool additionalLoop;

    /// <summary>Cross-fades the sprites instead of switching objects.</summary>
    public bool crossFade;
    public float crossFadeDuration = 0.25f;

    public override int AnimationStatesCount => gameObjects.Length;

    public override void Init()
    {
        if (gameObjects.Length > 0)
            Display();
    }

    protected override void SetDisplayedItem()
    {
        if (!random && additionalObjects != 0)
        {
            for (int i = 0; i < gameObjects.Length; i++)
                gameObjects[i].SetActive(IsInWindow(i));
            return;
        }
        // By object, not by index: the same one may stand in the list twice.
        var shown = gameObjects[random ? World.Random.Next(gameObjects.Length) : currentIndex];
        foreach (var one in gameObjects)
            if (crossFade && !random)
                Fade(one, one == shown ? 1 : 0);
            else
                one.SetActive(one == shown);
    }

    bool IsInWindow(int i)
    {
        int count = gameObjects.Length;
        bool wraps = additionalLoop && Math.Abs(additionalObjects) < count - 1;
        if (additionalObjects > 0)
        {
            int place = wraps && i < currentIndex ? i + count : i;
            return place >= currentIndex && place <= currentIndex + additionalObjects;
        }
        int before = wraps && i > currentIndex ? i - count : i;
        return before <= currentIndex && before >= currentIndex + additionalObjects;
    }

    void Fade(SceneObject thing, float alpha)
    {
        foreach (var picture in thing.AllBelow<SpriteRenderer>(inactive: true))
        {
            picture.StopTweens();
            if (picture.ownColor.A != alpha)
                picture.FadeTo(alpha, crossFadeDuration);
        }
    }

    public override void PushItem(EngineObject item)
    {
        if (item is SceneObject thing)
            gameObjects = [.. gameObjects, thing];
    }

    public override EngineObject PopItem()
    {
        if (gameObjects.Length == 0)
            return null;
        var last = gameObjects[^1];
        gameObjects = gameObjects[..^1];
        return last;
    }
}
