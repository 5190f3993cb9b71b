using System.Collections;

namespace Game;

/// <summary>At every other opening of its window a bird flies in and perches. It flies home from a tap, or when the window closes.</summary>
public sealed class Norbel1Bird : Component
{
    /// <summary>Body and wing come first. It has a box collider, something to tap, a sorting group, and a wing that flaps.</summary>
    [Needed]
    public SceneObject bird;

    [Needed]
    public Transform birdParent;

    /// <summary>The way, in the units of the bird's parent.</summary>
    [Needed]
    public Transform startPoint,
        midlePoint,
        endPoint;

    /// <summary>Seconds of both legs. The way back is as long as the first; the third counts for nothing.</summary>
    public float firstLerpTime,
        secondLerpTime,
        thirdLerpTime;

    /// <summary>Mirrors the bird when it sets out, half way, and when it turns back.</summary>
    public bool flipOnStart,
        flipOnSecond,
        flipOnReturn;
    public Color[] colors;
    public string sortingLayer = SortingLayer.Name(SortingLayer.Default);
    public int sortingOrder;
    public AudioClip[] sounds;

    /// <summary>The window's.</summary>
    ActionBaseAnimator animator;
    SceneObject birdGo;

    /// <summary>The bird was sent home by hand, so the window doesn't call it back.</summary>
    bool unSubscribe;

    /// <summary>The last opening brought a bird.</summary>
    bool fly;
    AudioController[] ac;

    /// <summary>When the flight was last heard.</summary>
    float endTime;

    protected override void Started()
    {
        animator = Get<ActionBaseAnimator>();
        animator.OnAnimationExecute += Opened;
        animator.OnAnimationRevert += Closed;
        ac = [.. sounds.Where(static clip => clip != null).Select(clip => this.AllocateHere(clip))];
    }

    protected override void Destroyed()
    {
        if (animator == null)
            return;
        animator.OnAnimationExecute -= Opened;
        animator.OnAnimationRevert -= Closed;
    }

    void Opened(object window, int frame, int frames)
    {
        fly = World.Random.Next(20) % 2 == 0;
        if (!fly)
            return;
        SetTouchable(false);
        StartRoutine(FlyOut());
    }

    void Closed(object window, int frame, int frames) => StartRoutine(FlyBack());

    void Tapped(UpInputData tap)
    {
        if (!unSubscribe)
            animator.OnAnimationRevert -= Closed;
        unSubscribe = true;
        StartRoutine(FlyBack());
    }

    /// <summary>The window itself.</summary>
    void SetTouchable(bool value)
    {
        foreach (var pane in sceneObject.AllBelow<PolygonCollider>(inactive: true))
            pane.enabled = value;
    }

    void Create()
    {
        birdGo = bird.Copy(birdParent);
        birdGo.transform.Position = startPoint.Position;
        var colour = colors.Length == 0 ? Color.White : colors[World.Random.Next(colors.Length)];
        for (int i = 0; i < 2; i++)
            birdGo.transform.Child(i).Get<SpriteRenderer>().ownColor = colour;
        var group = birdGo.Get<SortingGroup>();
        (group.sortingLayer, group.order) = (SortingLayer.Number(sortingLayer), sortingOrder);
        birdGo.Get<BoxCollider>().enabled = false;
        if (flipOnStart)
            Flip();
        birdGo.Get<Clickable>().onPointerTap += Tapped;
    }

    void Flip() => birdGo.transform.localScale = birdGo.transform.localScale.X > 0 ? new(-1, 1, 1) : Vector3.One;

    IEnumerator FlyOut()
    {
        const float Settles = 0.3f;

        if (unSubscribe)
        {
            animator.OnAnimationRevert += Closed;
            unSubscribe = false;
        }
        Create();
        var sound = AnySound();
        Sing(sound);
        yield return Fly(startPoint, midlePoint, firstLerpTime, sound);
        if (flipOnSecond)
            Flip();
        yield return Fly(midlePoint, endPoint, secondLerpTime, sound);
        birdGo.Get<BoxCollider>().enabled = true;
        SetTouchable(true);

        yield return Wait.Seconds(Settles);
        if (birdGo == null || !birdGo.Get<BoxCollider>().enabled)
            yield break; // on its way home already, and needs its wing for that
        birdGo.Below<ActionTransform>().Halt(finish: false);
        birdGo.transform.Child(1).localRotation = 0;
        sound.OrNull()?.Stop();
    }

    IEnumerator FlyBack()
    {
        if (!fly || birdGo == null || !birdGo.Get<BoxCollider>().enabled)
            yield break;
        birdGo.Get<BoxCollider>().enabled = false;
        SetTouchable(false);
        birdGo.Below<ActionTransform>().Execute();
        if (flipOnReturn)
            Flip();
        var sound = AnySound();
        yield return Fly(endPoint, startPoint, firstLerpTime, sound);
        SetTouchable(true);
        sound.OrNull()?.Stop();
        birdGo.Destroy();
        birdGo = null;
    }

    AudioController AnySound() => ac.Length == 0 ? null : ac[World.Random.Next(ac.Length)];

    void Sing(AudioController sound)
    {
        sound.OrNull()?.Play();
        endTime = Time.Now;
    }

    IEnumerator Fly(Transform from, Transform to, float seconds, AudioController sound)
    {
        for (float left = seconds; left > 0 && birdGo.transform.localPosition != to.localPosition; left -= Time.Step)
        {
            birdGo.transform.localPosition = Vector3.Lerp(from.localPosition, to.localPosition, 1 - left / seconds);
            if (Time.Now - endTime > 1)
                Sing(sound);
            yield return Next.Tick;
        }
        birdGo.transform.localPosition = to.localPosition;
    }
}
