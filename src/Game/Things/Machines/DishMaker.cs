using System.Collections;

namespace Game;

/// <summary>A pot that knows what it holds by its pictures, and makes the dish of the recipe, or something bad.</summary>
public sealed class DishMaker : Component
{
    public sealed class Recipe
    {
        public string name;
        public SceneObject dish;

        /// <summary>The pictures of what belongs in it.</summary>
        public Sprite[] ingredients = [];

        /// <summary>Which of them were found.</summary>
        [NotStored]
        public bool[] ingredientsChecker;

        /// <summary>Also takes the picture of things that never change theirs.</summary>
        public bool tryToGetASprite;
        public bool compareColors = true;
        public Vector2 samplingAmmount = new(3, 3);
        public SpriteCompare.Corner samplingCorner = SpriteCompare.Corner.Centerish;
    }

    const float spawnDishDellay = 0.5f;

    /// <summary>The first one that fits counts.</summary>
    [Needed]
    public Recipe[] recipes;

    [Needed]
    public SceneObject[] badFoods;

    [Needed]
    public Socket foodSocket;

    /// <summary>It is full.</summary>
    public FrameworkEvent ingredientsReady;

    int ingredientCounter,
        approvedIngredients;
    readonly List<SceneObject> foodIngredients = [];
    Recipe goodRecipe;
    SpriteCompare spriteComparator;
    bool readyToMakeDish,
        isBadFood,
        checkColor;

    public bool IsReady => readyToMakeDish;

    protected override void Started()
    {
        Listen();
        foreach (var recipe in recipes)
            recipe.ingredientsChecker = new bool[recipe.ingredients.Length];
        spriteComparator = Get<SpriteCompare>();
        if (foodSocket.Count > 0)
            SocketCheck();
    }

    protected override void Destroyed() => StopListening();

    void Listen()
    {
        foodSocket.sparesTheLiving = true;
        foodSocket.onReceivedHandlerBase += Received;
        foodSocket.onRemovedHandlerBase += Removed;
    }

    void StopListening()
    {
        if (foodSocket == null)
            return;
        foodSocket.onReceivedHandlerBase -= Received;
        foodSocket.onRemovedHandlerBase -= Removed;
    }

    void Received(SocketBase pot, SocketHandlerBase item)
    {
        ingredientCounter++;
        foodIngredients.Add(item.sceneObject);
        AreWeGoodQuestionmark();
    }

    // The dish itself was never counted.
    void Removed(SocketBase pot, SocketHandlerBase item)
    {
        if (foodIngredients.Remove(item.sceneObject))
            ingredientCounter--;
        ResetIngredientsChcekMarker();
    }

    void ResetIngredientsChcekMarker()
    {
        ClearTicks();
        readyToMakeDish = false;
    }

    void ClearTicks()
    {
        foreach (var recipe in recipes)
            Array.Clear(recipe.ingredientsChecker);
        approvedIngredients = 0;
    }

    void AreWeGoodQuestionmark()
    {
        readyToMakeDish = ingredientCounter == foodSocket.maxAcceptedItems;
        if (!readyToMakeDish)
            return;
        goodRecipe = GetRecipe();
        isBadFood = goodRecipe is null;
        ingredientsReady.Invoke();
    }

    // ---- which recipe ----

    Recipe GetRecipe()
    {
        ClearTicks();
        foreach (var recipe in recipes)
        {
            if (recipe.ingredients.Length == 0)
                continue;
            spriteComparator.samplingAmmount = recipe.samplingAmmount;
            spriteComparator.SetSamplingCorner(recipe.samplingCorner);
            checkColor = recipe.compareColors;
            foreach (var ingredient in foodIngredients)
                Tick(recipe, PictureOf(ingredient, recipe.tryToGetASprite));
            if (approvedIngredients == recipe.ingredients.Length)
                return recipe;
            approvedIngredients = 0;
        }
        return null;
    }

    static Sprite PictureOf(SceneObject ingredient, bool anyPicture) =>
        ingredient.Get<ActionSpriteAnimator>() is { sprites: [{ } first, ..] } ? first
        : anyPicture ? ingredient.Below<SpriteRenderer>()?.sprite
        : null;

    void Tick(Recipe recipe, Sprite picture)
    {
        for (int i = 0; i < recipe.ingredients.Length; i++)
            if (!recipe.ingredientsChecker[i] && CompareSprites(recipe.ingredients[i], picture))
            {
                recipe.ingredientsChecker[i] = true;
                approvedIngredients++;
            }
    }

    bool CompareSprites(Sprite wanted, Sprite given) =>
        wanted != null
        && given != null
        && SpriteCompare.AreEqual(spriteComparator.GetSpritePixelDimensions(wanted), spriteComparator.GetSpritePixelDimensions(given))
        && (
            !checkColor
            || ReferenceEquals(wanted, given)
            || spriteComparator.CompareColorBlocks(spriteComparator.GetPixelBlock(wanted), spriteComparator.GetPixelBlock(given))
        );

    // ---- the dish ----

    public void MakeDish()
    {
        if (!readyToMakeDish || WillCall(nameof(SpawnDish)))
            return;
        foreach (var ingredient in foodIngredients.ToArray())
            StartRoutine(DestroyFoodItem(ingredient));
        CallLater(nameof(SpawnDish), spawnDishDellay);
    }

    IEnumerator DestroyFoodItem(SceneObject ingredient)
    {
        yield return Next.EndOfFrame;
        if (ingredient == null)
            yield break;
        ingredient.Get<DraggableSocketHandler>().DiscardFromCurrentSocket(false);
        ingredient.Get<Draggable>().DestroyMe(forever: false, scaleDown: false, deactivate: true);
    }

    void SpawnDish()
    {
        StopListening();
        var dish = (isBadFood ? badFoods[World.Random.Next(badFoods.Length)] : goodRecipe.dish).Copy(foodSocket.transform);
        dish.transform.localPosition = Vector3.Zero;
        foodSocket.Adopt(dish.Get<DraggableSocketHandler>());
        (goodRecipe, ingredientCounter) = (null, foodIngredients.Count); // something may have fallen in meanwhile
        Listen();
    }

    /// <summary>Counts anew what lies in it.</summary>
    public void SocketCheck()
    {
        foodIngredients.Clear();
        ingredientCounter = foodSocket.Count;
        for (int i = 0; i < foodSocket.Count; i++)
            foodIngredients.Add(foodSocket.ElementAt(i).sceneObject);
        AreWeGoodQuestionmark();
    }
}
