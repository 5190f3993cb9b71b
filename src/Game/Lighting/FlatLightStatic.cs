namespace Game;

/// <summary>Recolours lit sprites through their receivers, and keeps the light on them while a tween writes their colour.</summary>
public static class FlatLightStatic
{
    public static List<FlatLightUpdateSubscriber> subscribers => World.Own<List<FlatLightUpdateSubscriber>>();

    /// <summary>Sets a sprite's original colour. Without a receiver it changes nothing and answers null.</summary>
    public static SpriteRenderer FlatLightSpriteRendererSetColor(this SpriteRenderer renderer, Color color)
    {
        if (renderer == null)
            return null;
        bool isBeingAuthored = renderer.scene is null;
        if (isBeingAuthored)
        {
            renderer.ownColor = color;
            return renderer;
        }
        var receiver = ReceiverOf(renderer);
        (receiver as FlatLightReceiver)?.SetOriginalColor(renderer, color, refresh: true);
        return receiver == null ? null : renderer;
    }

    public static SpriteRenderer FlatLightSpriteRendererSetAlpha(this SpriteRenderer renderer, float alpha) =>
        renderer == null || ReceiverOf(renderer) == null
            ? null
            : renderer.FlatLightSpriteRendererSetColor(renderer.ownColor.WithAlpha(alpha));

    /// <summary>Lets a tween that writes the component's shown colour work on the unlit one, and relights it after each step.</summary>
    public static Tween FlatLightTweenUpdate(this Tween tweener, Component component)
    {
        var subscriber = new FlatLightUpdateSubscriber(tweener, component);
        if (subscriber.IsSubscribed)
        {
            subscriber.onShouldBeDestroyed += FlatLightTweenDestroy;
            subscribers.Add(subscriber);
        }
        return tweener;
    }

    static void FlatLightTweenDestroy(FlatLightUpdateSubscriber subscriber)
    {
        subscriber.onShouldBeDestroyed -= FlatLightTweenDestroy;
        subscribers.Remove(subscriber);
    }

    // Worn clothes are drawn on their wearer, but lit by the receiver of the garment.
    static FlatLightBase ReceiverOf(Component component) =>
        component is Renderer { lighting: FlatLightBase known } && known != null ? known : FlatLightBase.GetReceiver(component.transform);

    /// <summary>Wraps each step of one tween in the two hooks of a receiver.</summary>
    public sealed class FlatLightUpdateSubscriber
    {
        public event Action<FlatLightUpdateSubscriber> onShouldBeDestroyed;

        readonly ManagerRunner runner;
        readonly Component component;
        readonly FlatLightBase receiver;
        readonly Tween tweener;

        internal bool IsSubscribed { get; private set; }

        /// <summary>Asked each time: targets may be removed while the tween runs.</summary>
        int renderer => receiver.RendererIndexInMyList(component);

        public FlatLightUpdateSubscriber(Tween tweener, Component component)
        {
            if (!tweener.Running || component == null)
                return;
            (this.tweener, this.component) = (tweener, component);
            (runner, receiver) = (ManagerRunner.FindManagerRunner(), ReceiverOf(component));
            if (runner == null || receiver == null || renderer < 0)
                return;
            (receiver.tweenerDelay, receiver.tweenerTime) = (tweener.Delay, Time.Now);
            BeforeUpdate();
            Subscribe();
        }

        void Subscribe()
        {
            IsSubscribed = true;
            runner.OnBeforeUpdate += BeforeUpdate;
            receiver.onDestroyed += Unsubscribe;
            tweener.Meanwhile(AfterUpdate).Finally(Unsubscribe);
        }

        void BeforeUpdate()
        {
            if (!tweener.Running || receiver == null)
                Unsubscribe();
            else
                receiver.TweenerBeforeUpdate(renderer);
        }

        void AfterUpdate()
        {
            if (receiver == null)
                Unsubscribe();
            else
                receiver.TweenerAfterUpdate(renderer);
        }

        void Unsubscribe()
        {
            IsSubscribed = false;
            receiver.suspend = false;
            if (receiver != null)
                receiver.Refresh();
            receiver.onDestroyed -= Unsubscribe;
            runner.OnBeforeUpdate -= BeforeUpdate;
            tweener.Forget(AfterUpdate).Forget(Unsubscribe);
            onShouldBeDestroyed.Raise(this);
        }
    }
}
