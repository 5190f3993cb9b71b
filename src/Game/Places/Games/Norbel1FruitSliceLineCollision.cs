using System.Collections;

namespace Game;

/// <summary>Counts what the finger's line cuts in one stroke, and books it when the stroke is over.</summary>
public sealed class Norbel1FruitSliceLineCollision : Component
{
    const float SoundLock = 0.3f;

    /// <summary>Fruit that this stroke has cut so far.</summary>
    [NotStored]
    public int collisionNumber;

    [NotStored]
    public Norbel1FruitSliceFruitsController controller;

    /// <summary>The last cut is still heard.</summary>
    [NotStored]
    public bool soundOn;

    [NotStored]
    public List<Norbel1FruitSliceFruit> fruits = [];

    protected override void Started() => StartRoutine(FindController());

    IEnumerator FindController()
    {
        yield return Wait.Seconds(0.02f);
        controller = sceneObject.Above<Norbel1FruitSliceFruitsController>();
    }

    protected override void Destroyed() => CalculateScore();

    protected override void ContactBegan(Contact contact)
    {
        if (contact.Other.Get<Norbel1FruitSliceFruit>() is { } fruit)
            Touched(fruit);
    }

    /// <summary>Each fruit counts once; a bomb doesn't.</summary>
    public void Touched(Norbel1FruitSliceFruit fruit)
    {
        if (fruit.isBomb || fruits.Contains(fruit))
            return;
        fruits.Add(fruit);
        collisionNumber++;
        if (controller == null)
            controller = sceneObject.Above<Norbel1FruitSliceFruitsController>();
        if (controller.sliceSound != null && !soundOn)
            StartRoutine(Sound());
    }

    IEnumerator Sound()
    {
        soundOn = true;
        controller.sliceSound.Execute();
        yield return Wait.Seconds(SoundLock);
        soundOn = false;
    }

    public void CalculateScore()
    {
        if (collisionNumber == 0)
            return;
        controller.OrNull()?.AddStroke(collisionNumber);
        if (collisionNumber > 1)
            fruits.Clear();
        collisionNumber = 0;
    }

    /// <summary>The finger was lifted.</summary>
    public void EndSoon() => CallLater(nameof(End), 0.1f);

    void End() => sceneObject.Destroy();
}
