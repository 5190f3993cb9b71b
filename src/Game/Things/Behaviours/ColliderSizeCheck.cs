using System.Globalization;

namespace Game;

/// <summary>Measures a collider for wired calls.</summary>
public sealed class ColliderSizeCheck : Component
{
    public enum CheckType
    {
        Size = 0,

        /// <summary>Half of it.</summary>
        Extents = 1,
    }

    /// <summary>What becomes of the measure m and a value v.</summary>
    public enum MathOperation
    {
        None = 0,

        /// <summary>v + m</summary>
        Add = 1,

        /// <summary>m - v</summary>
        Substract = 2,

        /// <summary>v * m</summary>
        Multiply = 3,

        /// <summary>m / v</summary>
        Divide = 4,

        /// <summary>The rest of that.</summary>
        Mod = 5,
    }

    public Collider colliderToCheck;
    public CheckType checkType;
    public MathOperation operation;
    public float valueForOperation;

    public void SetCollider(Collider collider) => colliderToCheck = collider;

    public float GetXBounds() => Measure(static size => size.X);

    public float GetYBounds() => Measure(static size => size.Y);

    public string GetXBoundsString() => GetXBounds().ToString(CultureInfo.InvariantCulture);

    public string GetYBoundsString() => GetYBounds().ToString(CultureInfo.InvariantCulture);

    float Measure(Func<Vector2, float> side)
    {
        if (colliderToCheck == null)
        {
            Debug.LogWarning("Collider has not been assigned", this);
            return 0;
        }
        float measure = side(colliderToCheck.Bounds.Size);
        return Calculate(checkType == CheckType.Extents ? measure / 2 : measure);
    }

    float Calculate(float measure)
    {
        switch (operation)
        {
            case MathOperation.None:
                return measure;
            case MathOperation.Add:
                return valueForOperation + measure;
            case MathOperation.Substract:
                return measure - valueForOperation;
            case MathOperation.Multiply:
                return valueForOperation * measure;
            case MathOperation.Divide when valueForOperation == 0:
                Debug.LogWarning(GetType().Name + " Division by zero, result will be zero!", this);
                return 0;
            case MathOperation.Mod when valueForOperation == 0:
                Debug.LogWarning(GetType().Name + " Mod by zero, result will be zero!", this);
                return 0;
            case MathOperation.Divide:
                return measure / valueForOperation;
            case MathOperation.Mod:
                return measure % valueForOperation;
            default:
                Debug.LogWarning($"{GetType().Name} Operation {operation} not defined!", this);
                return measure;
        }
    }
}
