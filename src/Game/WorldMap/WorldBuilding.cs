namespace Game;

public sealed class WorldBuildingData
{
    /// <summary>The one that the building opens.</summary>
    public Room room;
}

/// <summary>A building on the map: grey until its place is available; then a tap squashes it and opens its room.</summary>
public sealed class WorldBuilding : NavigatorBase
{
    public WorldBuildingData buildingData;

    /// <summary>It lights up before the player's eyes.</summary>
    public FrameworkEventTransform EnabledEvent;

    [Needed]
    public SpriteRenderer DefaultSpriteRenderer;

    [Needed]
    public ParticleSystem ConstructionParticle;

    /// <summary>Half the height that the camera shows at the end of the zoom.</summary>
    public float ZoomDistance = 1;

    /// <summary>A tap scales the picture towards these, along the curves.</summary>
    public float xScale = 0.5f,
        yScale = 0.5f;
    public float duration = 0.2f;
    public Curve xScaleCurve,
        yScaleCurve;

    Clickable _clickable;
    WorldManager _worldManager;
    WorldApp _app;

    public Room Room => buildingData?.room;

    /// <summary>That of its place; disabled as long as it has none.</summary>
    public WorldAppStatus CurrentStatus
    {
        get => _app is not null && _app.data != null ? _app.data.AppStatus : WorldAppStatus.Disabled;
        set
        {
            if (_app is not null && _app.data != null)
                _app.data.AppStatus = value;
        }
    }

    protected override void Started()
    {
        base.Started();
        foreach (var particles in ConstructionParticle.sceneObject.AllBelow<ParticleSystem>())
            (particles.shape, particles.shapeRenderer) = (ParticleShape.SpriteRenderer, DefaultSpriteRenderer);
        ConstructionParticle.transform.SetParent(null);
        _clickable = Get<Clickable>();
        _clickable.onPointerTap += Tapped;
        _worldManager = ManagerRunner.Find<WorldManager>();
        _app = _worldManager.GetAppForBuilding(this);
    }

    protected override void Destroyed()
    {
        if (_clickable != null)
            _clickable.onPointerTap -= Tapped;
    }

    public void UpdateStatus(WorldAppStatus worldAppStatus, bool sendEnabledEvent)
    {
        CurrentStatus = worldAppStatus;
        switch (CurrentStatus)
        {
            case WorldAppStatus.None:
                break;
            case WorldAppStatus.Disabled or WorldAppStatus.ComingSoon:
                DefaultSpriteRenderer.SetFloat(Material.Grayscale, 1);
                break;
            case WorldAppStatus.Enabled:
                if (sendEnabledEvent)
                {
                    EnabledEvent.Invoke(transform);
                    ConstructionParticle.Play();
                }
                DefaultSpriteRenderer.SetFloat(Material.Grayscale, 0);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(worldAppStatus));
        }
    }

    public void DoAnimation()
    {
        DefaultSpriteRenderer.ScaleToX(xScale, duration, xScaleCurve);
        DefaultSpriteRenderer.ScaleToY(yScale, duration, yScaleCurve);
    }

    void Tapped(UpInputData tap)
    {
        if (CurrentStatus != WorldAppStatus.Enabled || Room == null)
            return;
        if (ServicesManager.CurrentState == ServicesManager.State.Initialized)
            AnalyticsClient.Current.LogEvent(
                "map_building_select",
                new("building", _app.HasProduct ? _app.data.IapProduct.ProductIdentifier : ""),
                new("action", "open")
            );
        DoAnimation();
        Navigate();
    }

    public override void Navigate() => _worldManager.FocusApp(this);
}
