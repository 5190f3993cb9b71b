namespace Game;

/// <summary>Where promotion gets its files and templates. The town provides it at the address of the same name.</summary>
public sealed class CrossPromoSettings : DataAsset
{
    public ScriptableFileClient FileClient,
        DevelopmentClient;
    public PrefabProvider PromotionScreenProvider,
        ParentalGateProvider,
        VerticalBannerProvider;

    /// <summary>May be missing; a carousel banner needs its screen.</summary>
    public PrefabProvider HorizontalBannerProvider,
        CarouselBannerProvider,
        CarouselScreenProvider;

    /// <summary>The option of the configuration that names one of the <see cref="CornerBanners"/>.</summary>
    public string CornerVariantPropertyKey;
    public ProviderVariant[] CornerBanners;
    public string UseParentalGateKey = "parental_gate";
    public string UrlPropertyKey = "click_url";

    /// <summary>{0} is the app's identifier.</summary>
    public string FallbackConfigurationKey,
        AndroidConfigurationKey,
        IosConfigurationKey;
    public string IdentifierShortnerKey = "CrossPromo/BundleIdentifierShortner.json";

    /// <summary>Goes in front of every key, the shortener's too.</summary>
    public string LocalPathInProvider = "CrossPromo/";

    public sealed class ProviderVariant
    {
        public string Variant;
        public PrefabProvider Provider;
    }

    public PrefabProvider DefaultCornerBanner => CornerBanners?.FirstOrDefault()?.Provider;

    public bool TryGetCornerBannerProvider(string variant, out PrefabProvider provider)
    {
        var found = CornerBanners?.FirstOrDefault(one => one.Variant == variant);
        provider = found?.Provider;
        return found is not null;
    }

    /// <summary>Missing ones too.</summary>
    public IEnumerable<PrefabProvider> ProvidersToPreload() => [ParentalGateProvider, PromotionScreenProvider, CarouselScreenProvider];
}
