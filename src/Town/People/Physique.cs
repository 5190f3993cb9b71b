namespace Town;

/// <summary>
/// How one kind of person is built. Places are measured in world units from the middle of the hips, those of arms and legs for the side where x is
/// positive. All use the same drawings, only in other sizes.
/// </summary>
public sealed class Physique
{
    public string name;
    public CharacterGender gender;
    public CharacterAge age;
    public float height,
        width;

    /// <summary>How high the hips are above the floor, and above the seat.</summary>
    public float hips,
        seatedHips;

    public Vector2 torsoSize = Vector2.One;
    public float neck,
        headSize = 1;

    public Vector2 shoulder;
    public float armSize = 1,
        upperArmLength = 1;

    /// <summary>How far a leg is from the middle.</summary>
    public float leg,
        seatedLeg;
    public float legSize = 1,
        thighLength = 1;

    /// <summary>One for each <see cref="CharacterEmotionType"/>.</summary>
    public AudioClip[] voices;

    /// <summary>What all people of this kind share in play.</summary>
    public CharacterData Data => field != null ? field : field = Puppet.PosesOf(this);
}
