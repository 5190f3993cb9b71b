namespace Town;

/// <summary>The shops' till, and the alarm for what leaves unpaid.</summary>
public static class Tills
{
    /// <summary>A cash register: shows the price of whatever for sale is carried over it, and prints a receipt.</summary>
    public static CashRegister Till(SceneObject it)
    {
        var drawer = it.Child("Drawer", (0, -0.1f));
        drawer.Picture(Art.Mall.RegisterDrawer);
        drawer.Picture(Icons.Coin, (-0.3f, 0), 0.3f);
        drawer.Picture(Icons.Coin, (0.3f, 0), 0.3f);
        it.Picture(Art.Mall.Register);
        it.Picture(Art.Mall.RegisterKeys);
        var keys = it.Picture(Art.Mall.RegisterKeysOn).Shines().sceneObject;

        var screens = it.Child("Screens");
        screens.Picture(Art.Mall.RegisterScreenIdle).Shines();
        var shown = screens.Child("Sold");
        shown.Picture(Art.Mall.RegisterScreenPrice).Shines();
        var good = shown.Child("Good", (0, 1.43f));
        var light = good.Shines().Receiver();
        var price = it.Child("Price").Shows((0, 1.1f), 0.24f, Palette.DuskDark);
        price.sceneObject.HearsFromAfar(Till);
        foreach (var later in (ReadOnlySpan<SceneObject>)[drawer, keys, shown])
            later.SetActive(false);

        var mouth = it.Child("Mouth", (0, 0.8f));
        mouth.Add(new SortingGroup());
        it.Says(Sfx.Till);
        return it.Add(
            new CashRegister
            {
                screens = screens.transform,
                zone = it.Zone((1.6f, 1.6f), (0, 1)),
                keyTag = Tags.Goods,
                transformParent = good.transform,
                priceTextGUID = new(price.Get<GuidComponent>()),
                spawner = mouth.Spawns(new SimpleSpawner { beginFallAfter = false }.Fleeting(), MallThings.Receipt, default, Sfx.Rustle),
                keyboardLightGo = keys,
                drawerGo = drawer,
                beepSound = it.Plays(Sfx.Beep),
                drawerSound = it.Plays(Sfx.Till),
                lightReceiver = light,
                psEntity = it.Emits(Effects.Sparkles, (0, 1.4f)),
            }
        );
    }

    /// <summary>The alarm at the way out: goes off when something passes that nobody has paid.</summary>
    public static ShopliftingAlarm Alarm(SceneObject it)
    {
        const float Aside = 1.98f,
            Top = 2.08f;

        var left = Post(-Aside);
        Post(Aside);
        Sprite[] flashes = [Art.Mall.AlarmLight1, Art.Mall.AlarmLight2];
        var light = Flashes(-Aside);
        var other = Flashes(Aside);
        other.endBehaviour = ActionBaseAnimator.AnimCompleteActions.Loop;
        foreach (var lamp in (ReadOnlySpan<SceneObject>)[light.sceneObject, other.sceneObject])
        {
            lamp.SetActive(false); // an animator shows its first picture as soon as it wakes
            light.animationExecute.Calls(lamp.SetActive, true);
        }
        light.animationExecute.Calls(other.Execute);
        light.animationRevert.Calls(other.sceneObject.SetActive, false);

        var siren = it.LoopsUnsaved(Sfx.Siren);
        return it.Add(
            new ShopliftingAlarm
            {
                alarmLight = light,
                alarmSound = siren,
                collToDeactivate = (BoxCollider)left.clickableCollider,
                zone = it.Zone((2 * Aside, 4), (0, 2.2f)),
                CCTV = Camera(it, (3, 6.12f)),
                keyTag = Tags.Goods,
            }
        );

        Clickable Post(float x)
        {
            it.Shadow(0.8f, x);
            var post = it.Picture(Art.Mall.AlarmPost, (x, 0));
            it.Picture(Art.Mall.AlarmLightOff, (x, Top));
            var tap = post.Tappable();
            tap.clickSound = Sfx.Beep;
            return tap;
        }

        // Slow enough for everybody's eyes.
        ActionSpriteAnimator Flashes(float x)
        {
            var lamp = it.Picture(flashes[0], (x, Top)).Shines();
            return lamp.sceneObject.Add(
                new ActionSpriteAnimator
                {
                    target = lamp.transform,
                    sprites = flashes,
                    changeInterval = 0.4f,
                }
            );
        }
    }

    /// <summary>Looks left, ahead and right every few seconds.</summary>
    static ActionSpriteAnimator Camera(SceneObject on, (float x, float y) at)
    {
        var camera = on.Picture(Art.Mall.Camera2, at, name: "Camera");
        var looks = camera.sceneObject.Add(
            new ActionSpriteAnimator
            {
                target = camera.transform,
                sprites = [Art.Mall.Camera2, Art.Mall.Camera1, Art.Mall.Camera2, Art.Mall.Camera3, Art.Mall.Camera2],
                changeInterval = 0.5f,
                rewindOnStart = true,
            }
        );
        camera.Says(Sfx.Camera);
        var idle = camera.sceneObject.Add(
            new EventDelayer
            {
                modules =
                [
                    new()
                    {
                        minimumDelay = 3,
                        maximumDelay = 7,
                        wasStarted = true,
                    },
                ],
            }
        );
        idle.modules[0].events.Calls(looks.Execute);
        idle.modules[0].events.Calls(idle.StartDelay, 0);
        return looks;
    }
}
