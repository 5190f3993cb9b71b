namespace Town;

/// <summary>Lets somebody's hair be washed.</summary>
static class HairFoam
{
    const float Hairline = 0.62f;

    /// <summary>The smallest head of hair: a bald one foams too, as soon as it has hair.</summary>
    static readonly Rect cap = new(-0.54f, 0.5f, 1.08f, 0.56f);

    public static void Foams(this Puppet puppet, Haircut cut)
    {
        var hair = puppet.head.sceneObject.Child("Foam");
        var foam = hair.EmitsSeldom(Effects.Foam, (0, 0));
        foam.sceneObject.Add(new SortingGroup { order = Front.Hat });
        hair.Add(
            new ShampooReceiver
            {
                shampooHandler = new()
                {
                    particleEntity = foam,
                    audioClip = Sfx.Fizz,
                    stopDelay = 0.5f,
                },
                receivingSocket = puppet.sockets.hat,
                interruptingSockets = [puppet.sockets.hat, puppet.sockets.wig],
                shapeCollider = hair.Add(
                    new PolygonCollider { enabled = false, points = Outline(cut.front.OrNull()?.box.With(cap) ?? cap) }
                ),
            }
        );
    }

    /// <summary>Over the head and down both sides of the face, as far as the hair hangs.</summary>
    static Vector2[] Outline(Rect hair)
    {
        const float Temple = 0.43f;

        float side = (hair.Bottom + hair.Top) / 2 + 0.1f;
        return
        [
            new(hair.Left, hair.Bottom),
            new(hair.Left, side),
            new(hair.Left * 0.7f, hair.Top - 0.08f),
            new(0, hair.Top),
            new(hair.Right * 0.7f, hair.Top - 0.08f),
            new(hair.Right, side),
            new(hair.Right, hair.Bottom),
            new(Temple, hair.Bottom),
            new(Temple, Hairline),
            new(0, Hairline + 0.1f),
            new(-Temple, Hairline),
            new(-Temple, hair.Bottom),
        ];
    }
}
