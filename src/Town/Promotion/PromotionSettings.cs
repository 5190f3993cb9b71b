/*
 * Builds the settings with which cross promotion finds its screens, banners and hosted files, and
 * the translator that goes with them. Create and Translator each make a new object per call, and
 * both hand the one Hosting.Client to the normal and the development slot. Create passes its
 * templates through Provider, which turns a template method into the names its prefab is looked up
 * by.
 */
namespace Town;

/// <summary>Which templates and hosted files promotion uses.</summary>
public static class PromotionSettings
{
    public static CrossPromoSettings Create() =>
        new()
        {
            FileClient = Hosting.Client,
            DevelopmentClient = Hosting.Client,
            PromotionScreenProvider = Provider(PromotionScreens.MoreGames),
            ParentalGateProvider = Provider(Gate.ParentalGate, archive: "Looks.zip"),
            VerticalBannerProvider = Provider(Banners.SideBanner),
            HorizontalBannerProvider = Provider(Banners.StripBanner),
            CarouselBannerProvider = Provider(Banners.PagesBanner),
            CarouselScreenProvider = Provider(PromotionScreens.Carousel),
            CornerVariantPropertyKey = "corner_variant",
            CornerBanners =
            [
                new() { Variant = "plain", Provider = Provider(Banners.PlainBanner) },
                new() { Variant = "cat", Provider = Provider(Banners.CatBanner) },
            ],
            FallbackConfigurationKey = "Configs/{0}.json",
            AndroidConfigurationKey = "Configs/{0}.json",
            IosConfigurationKey = "Configs/{0}.json",
            IdentifierShortnerKey = "BundleIdentifierShortner.json",
        };

    public static Translator Translator() =>
        new()
        {
            DefaultTranslationFile = "Default.json",
            TranslationFolders = ["CrossPromo/Translations"],
            FileClient = Hosting.Client,
            DevelopmentFileClient = Hosting.Client,
        };

    /// <summary>
    /// The lookup names come from the method itself: PromotionScreens.Carousel gives the bundle
    /// name "Carousel" and the resources key "PromotionScreens.Carousel". Renaming a template or
    /// its class therefore changes its keys, and a lambda would not carry a usable name.
    /// </summary>
    static PrefabProvider Provider(Func<SceneObject, Component> template, string archive = "") =>
        new()
        {
            _fallbackSetup = new()
            {
                BundleFileKey = archive,
                NameInBundle = template.Method.Name,
                ResourcesKey = $"{template.Method.DeclaringType!.Name}.{template.Method.Name}",
            },
        };
}
