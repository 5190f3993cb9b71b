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
}

public sealed class Hopping : Component
{
    public AudioClip sound;
    Tween hop;

    public void Hop()
    {
        Sounds.Play(sound, at: transform);
        hop.Finish();
        hop = this.PunchSize(new(-0.12f, 0.16f), seconds: 0.5f, vibrations: 6);
    }
}
