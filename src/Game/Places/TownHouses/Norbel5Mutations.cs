using System.Collections;

namespace Game;

/// <summary>
/// Makes monsters out of gems. Each gem has a number, and a recipe is known by the product of its numbers, so their order doesn't matter. The
/// hologram leafs through the recipes.
/// </summary>
public sealed class Norbel5Mutations : Component
{
    public sealed class Recipe
    {
        /// <summary>The numbers of its gems, which are also places in the row of colours: three, or four for a complex one.</summary>
        public int[] colors = [];
        public bool complex;
        public SimpleSpawner monster;

        internal int Product => colors.Aggregate(1, static (product, code) => product * code);
    }

    public Recipe[] recipes = [];

    /// <summary>For gems: toys with a number.</summary>
    public Socket[] sockets = [];

    [Needed]
    public SpriteRenderer hologramMonster;
    public SpriteRenderer[] hologramGems = [];

    /// <summary>By the numbers of the gems.</summary>
    public Color[] gemColors = [];

    [Needed]
    public Norbel5HologramAnimation hologramAnim;

    [Needed]
    public ActionAudioControl spawnSound;

    [Needed]
    public ParticleSystemEntity spawnMonsterParticle;

    /// <summary>Off while a monster is made.</summary>
    [Needed]
    public BoxCollider handleActivatorCollider;

    /// <summary>One of them is shown: whether somebody has come to life since the room was opened.</summary>
    [Needed]
    public DynamicGetReference aliveLine,
        deadLine;

    /// <summary>The product of the gems' numbers, and how many there are.</summary>
    [NotStored]
    public int result = 1,
        gemCount;

    /// <summary>The recipe that the hologram shows.</summary>
    [NotStored]
    public int hologramIndex;

    [NotStored]
    public Draggable lastSpawnedMonster;

    protected override void Started()
    {
        SetAliveLine(false);
        HologramRecipeChange(true);
        foreach (var socket in sockets)
            socket.onReceivedHandlerBase += AddGem;
        foreach (var socket in sockets)
            socket.onRemovedHandlerBase += RemoveGem;
    }

    protected override void Destroyed()
    {
        foreach (var socket in sockets)
            if (socket != null)
            {
                socket.onReceivedHandlerBase -= AddGem;
                socket.onRemovedHandlerBase -= RemoveGem;
            }
    }

    // ---- gems ----

    void AddGem(SocketBase socket, SocketHandlerBase gem) => CountGems();

    void RemoveGem(SocketBase socket, SocketHandlerBase gem) => CountGems();

    /// <summary>Counts what is there: gems may have come with a save.</summary>
    void CountGems()
    {
        (result, gemCount) = (1, 0);
        foreach (var socket in sockets)
            for (int i = 0; i < socket.Count; i++)
                if (socket.ElementAt(i).Get<DataHolderInt>() is { } code)
                    (result, gemCount) = (result * code.GetValue(0), gemCount + 1);
    }

    // ---- monsters ----

    public void MakeMonster()
    {
        CountGems();
        if (gemCount < 3 || CheckRecipe() is not { } spawner)
            return;
        handleActivatorCollider.enabled = false;
        spawnSound.Execute();
        spawnMonsterParticle.Play();
        StartRoutine(MakeMonsterCoroutine(spawner));
    }

    SimpleSpawner CheckRecipe() =>
        gemCount is 3 or 4
            ? Array.FindLast(recipes, recipe => recipe.complex == (gemCount == 4) && recipe.Product == result)?.monster
            : null;

    IEnumerator MakeMonsterCoroutine(SimpleSpawner spawner)
    {
        yield return Wait.Seconds(2.5f);
        spawner.SpawnItem();
        if (spawner.LastSpawned.OrNull()?.Get<Draggable>() is { } made)
            lastSpawnedMonster = made;
        handleActivatorCollider.enabled = true;
        SetAliveLine(true);
    }

    /// <summary>Lets who is in it fall out, also when the room was left meanwhile. Who is out already isn't dropped again.</summary>
    public void RemoveMonsterFromTank()
    {
        foreach (var recipe in recipes)
            if (recipe.monster.spawnTransform.sceneObject.Below<Draggable>() is { } waiting)
            {
                waiting.BeginFall();
                return;
            }
    }

    public void SetAliveLine(bool alive)
    {
        aliveLine.crossSceneReference.gameObject.OrNull()?.SetActive(alive);
        deadLine.crossSceneReference.gameObject.OrNull()?.SetActive(!alive);
    }

    // ---- the hologram ----

    /// <param name="next">Otherwise the one before.</param>
    public void HologramRecipeChange(bool next)
    {
        hologramIndex = (hologramIndex + (next ? 1 : recipes.Length - 1)) % recipes.Length;
        var shown = recipes[hologramIndex];
        for (int i = 0; i < hologramGems.Length; i++)
            hologramGems[i].ownColor = i < 3 || shown.complex ? gemColors[shown.colors[i]] : new(0, 0, 0, 0);
        hologramMonster.sprite = shown.monster.item.Below<SpriteRenderer>().sprite;
        hologramAnim.SetRecipe(shown.complex, start: false);
    }
}
