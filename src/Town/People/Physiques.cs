/*
 * Holds the ready-made builds, one shared instance for each kind of person. Physique.Data keeps
 * what Puppet measures from a build on first use, so a number altered after that no longer reaches
 * it. Static fields are filled from top to bottom, and TeenBoy takes its voices from Man, so Man
 * has to stay above it. Teens and children are made by one method each, as girl and boy share all
 * their measures.
 */
namespace Town;

/// <summary>The kinds of people there are: big heads and short legs, so that eight fit side by side and seats are low.</summary>
public static class Physiques
{
    /// <summary>
    /// The numbers of a build hang together, here and in the others, to within 0.001: neck is 0.98
    /// and shoulder.Y 0.74 times torsoSize.Y, shoulder.X is 0.3 times torsoSize.X, and seatedLeg is
    /// 1.15 times leg. The hips stand at legSize * (0.42 * thighLength + 0.46), which is 0.88 here
    /// and 0.76 * (0.294 + 0.46) = 0.573 for a child. Change one and the others have to follow, or
    /// the parts no longer meet.
    /// </summary>
    public static readonly Physique Woman =
            new()
            {
                name = "Woman",
                gender = CharacterGender.Female,
                height = 2.9f,
                width = 1.3f,
                hips = 0.88f,
                seatedHips = 0.09f,
                torsoSize = new(0.92f, 0.96f),
                neck = 0.941f,
                shoulder = new(0.276f, 0.71f),
                armSize = 0.95f,
                upperArmLength = 0.95f,
                leg = 0.14f,
                seatedLeg = 0.161f,
                voices = [Sfx.LaughWoman, Sfx.SmileWoman, Sfx.NormalWoman, Sfx.WonderWoman, Sfx.AngryWoman, Sfx.CryWoman],
            },
        Man =
            new()
            {
                name = "Man",
                height = 3.05f,
                width = 1.4f,
                hips = 0.933f,
                seatedHips = 0.095f,
                torsoSize = new(1.1f, 1.04f),
                neck = 1.019f,
                shoulder = new(0.33f, 0.769f),
                armSize = 1.1f,
                leg = 0.15f,
                seatedLeg = 0.173f,
                legSize = 1.06f,
                voices = [Sfx.LaughMan, Sfx.SmileMan, Sfx.NormalMan, Sfx.WonderMan, Sfx.AngryMan, Sfx.CryMan],
            },
        TeenGirl = Teen(CharacterGender.Female, [.. ChildVoices.Select(voice => voice.Up(-4))]),
        TeenBoy = Teen(CharacterGender.Male, [.. Man.voices.Select(voice => voice.Up(5))]),
        Girl = Child(CharacterGender.Female),
        Boy = Child(CharacterGender.Male),
        Baby =
            new()
            {
                name = "Baby",
                age = CharacterAge.Baby,
                height = 1.6f,
                width = 0.84f,
                hips = 0.365f,
                seatedHips = 0.059f,
                torsoSize = new(0.74f, 0.44f),
                neck = 0.431f,
                headSize = 0.8f,
                shoulder = new(0.222f, 0.325f),
                armSize = 0.6f,
                upperArmLength = 0.5f,
                leg = 0.105f,
                seatedLeg = 0.121f,
                legSize = 0.66f,
                thighLength = 0.22f,
                voices = [Sfx.LaughBaby, Sfx.SmileBaby, Sfx.NormalBaby, Sfx.WonderBaby, Sfx.AngryBaby, Sfx.CryBaby],
            };

    /// <summary>
    /// A property, so TeenGirl can read it from further up; a static field in this place would
    /// still be null then.
    /// </summary>
    static AudioClip[] ChildVoices => [Sfx.LaughChild, Sfx.SmileChild, Sfx.NormalChild, Sfx.WonderChild, Sfx.AngryChild, Sfx.CryChild];

    /// <summary>
    /// The voices are passed in because a girl's are made from the child's and a boy's from the
    /// man's.
    /// </summary>
    static Physique Teen(CharacterGender gender, AudioClip[] voices) =>
        new()
        {
            name = $"Teen {gender}",
            gender = gender,
            age = CharacterAge.Teen,
            height = 2.65f,
            width = 1.24f,
            hips = 0.771f,
            seatedHips = 0.083f,
            torsoSize = new(0.88f, 0.86f),
            neck = 0.843f,
            headSize = 0.97f,
            shoulder = new(0.264f, 0.636f),
            armSize = 0.88f,
            upperArmLength = 0.95f,
            leg = 0.13f,
            seatedLeg = 0.15f,
            legSize = 0.92f,
            thighLength = 0.9f,
            voices = voices,
        };

    /// <summary>
    /// Gender shows only in its field and in the name, such as "Child Female"; the voices are the
    /// same for both.
    /// </summary>
    static Physique Child(CharacterGender gender) =>
        new()
        {
            name = $"Child {gender}",
            gender = gender,
            age = CharacterAge.Child,
            height = 2.15f,
            width = 1.02f,
            hips = 0.573f,
            seatedHips = 0.068f,
            torsoSize = new(0.76f, 0.64f),
            neck = 0.627f,
            headSize = 0.9f,
            shoulder = new(0.228f, 0.474f),
            armSize = 0.74f,
            upperArmLength = 0.8f,
            leg = 0.105f,
            seatedLeg = 0.121f,
            legSize = 0.76f,
            thighLength = 0.7f,
            voices = ChildVoices,
        };
}
