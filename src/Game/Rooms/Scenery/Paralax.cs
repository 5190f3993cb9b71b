namespace Game;

/// <summary>Shifts layers sideways as the device is tilted, each further than the one before it.</summary>
public sealed class Paralax : Component
{
    const float Distance = 0.2f,
        Speed = 14,
        FullTilt = 0.4f,
        TiltSpeed = 6;

    /// <summary>From back to front. They rest at local x 0.</summary>
    public SceneObject[] layers;

    /// <summary>The smoothed tilt, -1 to 1.</summary>
    float acceleration;

    protected override void Update()
    {
        acceleration = float.Lerp(acceleration, Math.Clamp(Device.Current.acceleration.X / FullTilt, -1, 1), Time.Step * TiltSpeed);
        for (int i = 0; i < layers.Length; i++)
        {
            var layer = layers[i].transform;
            float x = float.Lerp(layer.localPosition.X, i * Distance * acceleration, Time.Step * Speed);
            if (x != layer.localPosition.X)
                layer.MoveX(x);
        }
    }
}
