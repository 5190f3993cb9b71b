namespace Town;

/// <summary>What has nothing better to do when it is tapped.</summary>
public static class Answers
{
    /// <summary>Is squashed a little, and says something.</summary>
    public static T Says<T>(this T it, AudioClip sound) where T : IPlaced
    {
        var tap = it.Tappable();
        tap.clickSound = sound;
        tap.pointerTap.Calls(it.Squashes().Execute);
        return it;
    }

    /// <inheritdoc cref="Says"/>
    public static Draggable Says(this Draggable it, AudioClip sound)
    {
        var look = it.transform.Child(0);
        it.pointerTap.Calls(look.Squashes().Execute);
        it.pointerTap.Calls(look.Sounds(sound).Execute);
        return it;
    }

    /// <summary>Several looks in the same place: every tap shows the next one, which says something else.</summary>
    public static Clickable TakeTurns(this SceneObject it, (float x, float y) at, params (Sprite look, float scale, AudioClip sound)[] looks)
    {
        var place = it.Child("Turns", at);
        var turn = place.ShowsInTurn(every: 0, [.. looks.Select(one => place.Picture(one.look, scale: one.scale))], stepByStep: true);
        var tap = place.Tappable();
        tap.pointerTap.Calls(turn.Execute);
        tap.pointerTap.Calls(place.Plays([.. looks.Skip(1).Append(looks[0]).Select(static one => one.sound)]).Execute);
        return tap;
    }
}
