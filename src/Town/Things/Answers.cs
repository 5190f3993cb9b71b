namespace Town;

/// <summary>What has nothing better to do hops when it is tapped, and says something.</summary>
public static class Answers
{
    public static Draggable Says(this Draggable it, AudioClip sound)
    {
        it.pointerTap.Calls(it.transform.Child(0).sceneObject.Add(new Hopping { sound = sound }).Hop);
        return it;
    }

    public static SpriteRenderer Says(this SpriteRenderer it, AudioClip sound)
    {
        it.sceneObject.Says(sound);
        return it;
    }

    public static Clickable Says(this SceneObject it, AudioClip sound)
    {
        var tap = it.Tappable();
        tap.pointerTap.Calls(it.Add(new Hopping { sound = sound }).Hop);
        return tap;
    }

    /// <summary>Several looks in the same place: every tap shows the next one, which says something else.</summary>
    public static SceneObject TakeTurns(this SceneObject it, (float x, float y) at, params ReadOnlySpan<(Sprite look, float scale, AudioClip sound)> looks)
    {
        var place = it.Child("Turns", at);
        foreach (var (look, scale, _) in looks)
            place.Picture(look, scale: scale);
        var turns = place.Add(new TakingTurns { sounds = looks.ToArray().Select(static look => look.sound).ToArray() });
        place.Tappable().pointerTap.Calls(turns.Next);
        for (int i = 1; i < looks.Length; i++)
            place.transform.Child(i).sceneObject.SetActive(false);
        return place;
    }

    /// <summary>An eye, or what looks like one.</summary>
    public static SpriteRenderer Winks(this SpriteRenderer it, AudioClip sound)
    {
        it.sceneObject.Tappable().pointerTap.Calls(it.sceneObject.Add(new Winking { sound = sound }).Wink);
        return it;
    }
}

public sealed class Hopping : Component
{
    public AudioClip sound;
    Tween hop;

    public void Hop()
    {
        Sounds.Play(sound, at: transform);
        hop.Finish();
        hop = this.PunchSize(new Vector2(-0.12f, 0.16f) * transform.localScale.Y, seconds: 0.5f, vibrations: 6);
    }
}

public sealed class Winking : Component
{
    public AudioClip sound;
    Tween wink;

    public void Wink()
    {
        Sounds.Play(sound, at: transform);
        wink.Finish();
        wink = this.ScaleToY(0.1f * transform.localScale.Y, 0.12f).Swing(2);
    }
}

public sealed class TakingTurns : Component
{
    public AudioClip[] sounds;
    int now;

    public void Next()
    {
        transform.Child(now).sceneObject.SetActive(false);
        now = (now + 1) % sounds.Length;
        transform.Child(now).sceneObject.SetActive(true);
        Sounds.Play(sounds[now], at: transform);
    }
}
