namespace Game;

/// <summary>A piece of mud on a tooth: it gets thinner for as long as it is scraped.</summary>
public sealed class MudPart : Component
{
    const float fadespeed = 0.005f;
    const double Gone = 0.2;

    ParticleSystemEntity mudParticles;
    ActionAudioControl scrapSound;
    string keyTag;
    SpriteRenderer sprite;
    Color spriteColor;
    float alpha;

    /// <summary>The scraper that is on it.</summary>
    Collider cleaner;

    bool isKey => cleaner != null;

    protected override void Created()
    {
        sprite = Get<SpriteRenderer>();
        spriteColor = sprite.ownColor;
    }

    protected override void Started() => (mudParticles, scrapSound) = (Get<ParticleSystemEntity>(), Get<ActionAudioControl>());

    /// <summary>In each game it is as thick as at first.</summary>
    protected override void Enabled() => sprite.FlatLightSpriteRendererSetColor(spriteColor);

    protected override void Disabled() => cleaner = null;

    protected override void TriggerEntered(Collider other)
    {
        keyTag = other.TagText();
        if (keyTag != DentistTags.Cleaner)
            return;
        cleaner = other;
        mudParticles.Play();
        scrapSound.Execute();
    }

    protected override void TriggerStays(Collider other)
    {
        if (!isKey || other != cleaner)
            return;
        alpha = sprite.ownColor.A - fadespeed;
        if (alpha > Gone)
        {
            sprite.FlatLightSpriteRendererSetAlpha(alpha);
            return;
        }
        Rest();
        sceneObject.Above<Tooth>().DecreaseMudCount();
        sceneObject.SetActive(false);
    }

    protected override void TriggerLeft(Collider other) => Rest();

    void Rest()
    {
        cleaner = null;
        mudParticles.Stop();
        scrapSound.Revert();
    }
}
