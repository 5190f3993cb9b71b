namespace Game;

/// <summary>Every tap gives some pictures the next colour of a list.</summary>
public sealed class ColorChanging : Component
{
    public SpriteRenderer[] renderers;

    /// <summary>The first one is theirs before anybody taps.</summary>
    public List<Color> colors = [];
    public AudioClip tapSound;

    Clickable clickable;
    int currentcolorIndex;
    AudioController audioController;

    protected override void Started()
    {
        clickable = Get<Clickable>();
        clickable.onPointerTap += Tapped;
        audioController = this.AllocateHere(tapSound);
    }

    protected override void Destroyed()
    {
        if (clickable != null)
            clickable.onPointerTap -= Tapped;
    }

    void Tapped(UpInputData tap)
    {
        if (colors.Count > 0)
        {
            currentcolorIndex = (currentcolorIndex + 1) % colors.Count;
            foreach (var picture in renderers)
                picture.ownColor = colors[currentcolorIndex];
        }
        audioController.OrNull()?.Play();
    }
}
