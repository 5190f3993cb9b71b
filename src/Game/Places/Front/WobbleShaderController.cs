using System.Collections;

namespace Game;

/// <summary>Pictures that sway like reeds when the camera slides past: the faster it goes, the more they lean against its way.</summary>
public sealed class WobbleShaderController : Component
{
    /// <summary>One picture, which sways in a time of its own.</summary>
    sealed class WobbleProperty
    {
        public SpriteRenderer materials;
        public float randomness,
            time;
    }

    const float Farthest = 0.35f,
        Strength = 0.75f,
        Still = 0.001f;

    /// <summary>One swing there and back.</summary>
    [Needed]
    public Curve bounceCurve;

    /// <summary>Replaces the material of the pictures, when there is one.</summary>
    public Material wobbleMaterial;
    public SpriteRenderer[] wobbleSprites = [];

    /// <summary>Where the curve begins again.</summary>
    public float evaluationFloatThreshold = 1;
    public bool isEnabled = true;

    readonly List<WobbleProperty> wobbleProperties = [];
    WorldManager worldManager;
    Transform cam;
    Vector3 lastPos,
        currentPos;

    /// <summary>How far the camera is ahead of where it was.</summary>
    float distanceMultiplier;

    /// <summary>How strongly they sway now; below 0 to the left.</summary>
    public float power { get; private set; }

    protected override void Started() => StartRoutine(Begin());

    IEnumerator Begin()
    {
        foreach (var picture in wobbleSprites)
        {
            if (wobbleMaterial != null)
                picture.material = wobbleMaterial;
            wobbleProperties.Add(
                new()
                {
                    materials = picture,
                    randomness = float.Lerp(0.75f, 1.25f, World.Random.NextSingle()),
                    time = 0.15f * World.Random.NextSingle(),
                }
            );
        }
        var runner = ManagerRunner.FindManagerRunner();
        runner.FillManager(ref worldManager);
        worldManager.BeforeAppOpenEvent += StopSwaying;
        var camera = runner.GetManager<RoomManager>().GameCameraController.Camera.transform;
        yield return Next.Tick;
        lastPos = currentPos = camera.Position;
        cam = camera;
    }

    protected override void Destroyed()
    {
        if (worldManager != null)
            worldManager.BeforeAppOpenEvent -= StopSwaying;
    }

    /// <summary>Another game is about to open: they stay as they lean.</summary>
    void StopSwaying() => isEnabled = false;

    protected override void Update()
    {
        if (!isEnabled || cam == null)
            return;
        currentPos = cam.Position;
        distanceMultiplier = currentPos.X - lastPos.X;
        lastPos.X = Math.Clamp(lastPos.X, currentPos.X - Farthest, currentPos.X + Farthest);
        var way = currentPos - lastPos;
        float length = way.Length();
        lastPos = length <= Time.Step ? currentPos : lastPos + way * (Time.Step / length);

        power = Math.Clamp(-distanceMultiplier, -Farthest, Farthest) * Strength;
        if (MathF.Abs(power) < Still)
        {
            power = 0;
            foreach (var one in wobbleProperties)
                one.materials.SetFloat(Material.Lean, 0);
            return;
        }
        foreach (var one in wobbleProperties)
        {
            one.time += 2 * Time.Step;
            while (one.time > evaluationFloatThreshold)
                one.time -= evaluationFloatThreshold;
            one.materials.SetFloat(Material.Lean, bounceCurve.At(one.time) * one.randomness * power);
        }
    }
}
