using System.Collections;

namespace Game;

/// <summary>A thrown fruit, which falls into two halves when it is cut, or a bomb, which goes off. What nobody cuts falls out of sight.</summary>
public sealed class Norbel1FruitSliceFruit : Component
{
    /// <summary>What a finger draws.</summary>
    [InNames(Named.Parts)]
    const string Line = "line";

    const float SplashGone = 0.015f;

    [NotStored]
    public Norbel1FruitSliceFruitsController controller;

    /// <summary>Below this height, in the world, it is gone.</summary>
    public float yReachPosition = 4.18f;

    /// <summary>Its second child is the burning fuse, its third the blast.</summary>
    public bool isBomb;

    /// <summary>The whole fruit's picture.</summary>
    public SceneObject main;

    /// <summary>Template of the two halves: two children with a body each.</summary>
    public SceneObject sliced;

    /// <summary>Template of what the juice leaves on the wall for a second.</summary>
    public SceneObject splash;
    public Sprite splashSprite;
    public ParticleSystemEntity psSplash,
        psCombo;

    [NotStored]
    public ParticleSystemEntity explosionPs;

    [NotStored]
    public SceneObject splashGo,
        slicedGo;

    /// <summary>Seconds since it was cut.</summary>
    [NotStored]
    public float lerp;

    bool isCut;

    protected override void Started() => StartRoutine(FindController());

    IEnumerator FindController()
    {
        if (isBomb)
            explosionPs = transform.Child(2).Get<ParticleSystemEntity>();
        yield return Wait.Seconds(0.1f);
        if (controller == null)
            controller = sceneObject.Above<Norbel1FruitSliceFruitsController>();
        if (controller == null)
            Debug.LogError("Controller is null", this);
    }

    protected override void Update()
    {
        if (transform.Place.Y >= yReachPosition)
            return;
        controller.OrNull()?.clones.Remove(sceneObject);
        sceneObject.Destroy();
    }

    protected override void Destroyed()
    {
        splashGo.OrNull()?.Destroy();
        if (controller != null && slicedGo != null)
        {
            controller.clones.Remove(slicedGo);
            slicedGo.Destroy();
        }
        sceneObject.Below<ParticleSystemEntity>().OrNull()?.StopAndClear();
    }

    // ---- cutting ----

    protected override void ContactBegan(Contact contact) => Touched(contact.Other.sceneObject);

    /// <summary>Only the finger's line cuts it, and only once.</summary>
    public void Touched(SceneObject by)
    {
        if (isCut || controller == null || !by.name.Contains(Line))
            return;
        isCut = true;
        var body = Get<Body>();
        body.Stop();
        body.type = BodyType.Kinematic;
        StartRoutine(isBomb ? Explode() : Slice());
    }

    IEnumerator Slice()
    {
        splashGo = splash.Copy();
        splashGo.transform.Place = transform.Place;
        var stain = splashGo.Get<SpriteRenderer>();
        stain.sprite = splashSprite;
        psSplash.Play();
        Get<BoxCollider>().enabled = false;
        main.SetActive(false);

        slicedGo = sliced.Copy(controller.transform);
        slicedGo.transform.Place = transform.Place;
        controller.clones.Add(slicedGo);
        Part(slicedGo.transform.Child(0), -0.5f, -0.1f);
        Part(slicedGo.transform.Child(1), 0.1f, 0.5f);

        while (splashGo != null)
        {
            lerp += Time.Step;
            float alpha = 1 - Math.Clamp(lerp, 0, 1);
            stain.Fade(alpha);
            if (alpha < SplashGone)
                splashGo.Destroy();
            yield return Next.Tick;
        }
        yield return Wait.Seconds(1);
        sceneObject.Destroy();
    }

    static void Part(Transform half, float leastPush, float mostPush)
    {
        var body = half.Get<Body>();
        body.AddTorque(float.Lerp(1.5f, 2.5f, World.Random.NextSingle()));
        body.AddForce(new(float.Lerp(leastPush, mostPush, World.Random.NextSingle()), 0), ForceMode.Impulse);
    }

    IEnumerator Explode()
    {
        sceneObject.Below<SpriteRenderer>().sceneObject.SetActive(false);
        Get<PolygonCollider>().enabled = false;
        transform.Child(1).Get<ParticleSystemEntity>().Stop();
        explosionPs.Play();
        controller.bombSound.Execute();
        controller.clones.Remove(sceneObject);
        controller.GameOver(playAgainScreen: false);
        yield return Wait.Seconds(1);
        sceneObject.Destroy();
    }
}
