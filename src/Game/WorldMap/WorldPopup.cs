using System.Collections;
using static Game.PopupHandlerBase;

namespace Game;

/// <summary>The small window that opens above a decoration of the map.</summary>
public class WorldPopup : BouncingPopup
{
    public AudioClip HideAudioClip;

    public virtual void Setup(SceneObject parent, PopupAnimationProperties properties, Action onHideCallback)
    {
        OnHideCallback = onHideCallback;
        HideAtOk(properties);
    }

    public override IEnumerator IE_Hide(PopupAnimation properties)
    {
        this.PlayHere(HideAudioClip);
        return base.IE_Hide(properties);
    }
}
