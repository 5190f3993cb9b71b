namespace Tests;

public class SpeakerTests
{
    static SpeakerTests() => AudioClip.Add("test-hum loop=1 lv=-12: sin f=441\ntest-beep: sin f=441 k=0 d=.5 a=.02 r=.02");

    readonly List<float> left = [],
        right = [];
    AudioSource source;
    SceneObject ears;

    [SetUp]
    public void Begin()
    {
        World.Begin();
        Speaker.Open(isHeard: false);
        ears = Thing(new AudioListener()).sceneObject;
        source = Thing(
            new AudioSource
            {
                clip = AudioClip.Of("test-hum"),
                loop = true,
                spatialBlend = 1,
                maxDistance = 21,
            }
        );
        Run(0.1f);
    }

    [TearDown]
    public void End() => Speaker.Close();

    static T Thing<T>(T component)
        where T : Component
    {
        var thing = new SceneObject(typeof(T).Name);
        thing.Add(component);
        Scenes.Active.Add(thing);
        return component;
    }

    /// <summary>Lets the game run, and the speakers beside it, which go on while the game is paused.</summary>
    void Run(float seconds)
    {
        left.Clear();
        right.Clear();
        var heard = new float[2 * AudioClip.frequency / 60];
        for (int ticks = (int)MathF.Round(seconds * 60); ticks > 0; ticks--)
        {
            World.Current.Tick();
            Speaker.Read(heard);
            for (int i = 0; i < heard.Length; i += 2)
            {
                left.Add(heard[i]);
                right.Add(heard[i + 1]);
            }
        }
    }

    static float Peak(IEnumerable<float> side) => side.Max(MathF.Abs);

    /// <summary>The sharpest corner of the line: a hum has none, a click is one.</summary>
    static float Corner(List<float> side) =>
        Enumerable.Range(1, side.Count - 2).Max(i => MathF.Abs(side[i - 1] - 2 * side[i] + side[i + 1]));

    static readonly (string What, Action<SpeakerTests> Do)[] changes =
    [
        ("goes on over its seam", _ => { }),
        ("begins in the middle", test => test.source.time = 0.4987f),
        ("is carried to the other side", test => test.source.transform.Place = new(5, 0)),
        ("gets softer", test => test.source.volume = 0.1f),
        ("changes its pitch", test => test.source.pitch = 1.1f),
        (
            "is heard only once",
            test =>
            {
                test.source.Stop();
                test.source.loop = false;
                test.source.time = 0.5f;
                test.source.Play();
            }
        ),
        ("stops", test => test.source.Stop()),
        ("is put away", test => test.source.sceneObject.SetActive(false)),
        ("waits while the game is paused", _ => App.Pause()),
        ("is turned down with all others", _ => Sounds.volume = 0),
        (
            "begins anew",
            test =>
            {
                test.source.Stop();
                test.source.Play();
            }
        ),
    ];

    [TestCaseSource(nameof(Changes))]
    public void Nothing_clicks_when_a_hum(string what)
    {
        source.transform.Place = new(-5, 0);
        source.Play();
        Run(0.2f);
        float smooth = Corner(left);
        Assert.That(Peak(left), Is.GreaterThan(0.1f));

        var all = new List<float>(left);
        changes.First(change => change.What == what).Do(this);
        Run(1);
        all.AddRange(left);
        Assert.That(Corner(all), Is.LessThan(smooth * 2.5f));
    }

    static IEnumerable<string> Changes() => changes.Select(change => change.What);

    [TestCase(-30f, 0f, 0f)]
    [TestCase(-6.7f, 1f, 0.1f)]
    [TestCase(0f, 1f, 1f)]
    [TestCase(6.7f, 0.1f, 1f)]
    public void A_sound_comes_from_where_it_is(float x, float onTheLeft, float onTheRight)
    {
        source.transform.Place = new(x, 0);
        source.Play();
        Run(0.5f);
        float loudest = MathF.Max(MathF.Max(Peak(left), Peak(right)), 0.001f);
        Assert.That(Peak(left) / loudest, Is.EqualTo(onTheLeft).Within(0.1f));
        Assert.That(Peak(right) / loudest, Is.EqualTo(onTheRight).Within(0.1f));
    }

    [Test]
    public void A_pause_keeps_every_sound_where_it_is()
    {
        source.clip = AudioClip.Of("test-beep");
        source.loop = false;
        source.Play();
        Run(0.2f);
        App.Pause();
        Run(1);
        Assert.That(Peak(left.Skip(3000)), Is.Zero);
        Assert.That(source.isPlaying, Is.True);

        App.Resume();
        Run(1);
        float heard = (float)left.Count(sample => sample != 0) / AudioClip.frequency;
        Assert.That(heard, Is.EqualTo(0.27f).Within(0.03f));
        Assert.That(source.isPlaying, Is.False);
    }

    [Test]
    public void The_same_sound_from_two_things_at_once_is_as_loud_as_the_louder_one()
    {
        Sounds.Play(AudioClip.Of("test-beep"), volume: 0.8f);
        Run(0.2f);
        float one = Peak(left);
        Run(1);
        Sounds.Play(AudioClip.Of("test-beep"), volume: 0.5f);
        Sounds.Play(AudioClip.Of("test-beep"), volume: 0.8f);
        Run(0.2f);
        Assert.That(Peak(left), Is.EqualTo(one).Within(0.001f));
    }

    [Test]
    public void Hums_that_are_heard_once_do_not_add_up()
    {
        var hum = AudioClip.Of("test-hum");
        Sounds.Play(hum, volume: 0.2f);
        Run(0.3f);
        float one = Peak(left);
        Sounds.Play(hum, volume: 0.2f);
        Run(0.2f);
        Sounds.Play(hum, volume: 0.2f);
        Run(0.2f);
        Run(0.1f);
        Assert.That(Peak(left), Is.EqualTo(one).Within(one * 0.05f));
    }

    [TestCase(false)]
    [TestCase(true, TestName = "So is a door that goes away at the tap that makes it creak")]
    public void A_struck_sound_is_heard_to_its_end_and_leaves_silence(bool goesAway)
    {
        (source.clip, source.loop) = (AudioClip.Of("test-beep"), false);
        source.Play();
        source.sceneObject.SetActive(!goesAway);
        Run(1);
        Assert.That(left.FindLastIndex(sample => sample != 0), Is.InRange(22000, 22050));
        Assert.That(Peak(left), Is.InRange(0.05f, 0.7f));
    }
}
