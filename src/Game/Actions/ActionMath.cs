namespace Game;

/// <summary>Computes one operation on two numbers, and draws random integers.</summary>
public sealed class ActionMath : ActionBase
{
    public enum MathOperation
    {
        Add,
        Substract,
        Multiply,
        Divide,
        Mod,
    }

    public enum ResultRounding
    {
        None,
        Floor,
        Ceil,
    }

    public MathOperation operation;
    public ResultRounding rounding;

    /// <summary>Random numbers don't repeat until all have been drawn.</summary>
    public bool checkWhenGeneratingRandom;
    public FrameworkEvent OnExecuted,
        OnReverted;

    float _firstValue,
        _secondValue,
        _result;
    Randomizer _randomizer;

    public void SetOperationIndex(int index) => operation = (MathOperation)index;

    public void SetFirstValue(float value) => _firstValue = value;

    public void SetSecondValue(float value) => _secondValue = value;

    public float GetLastResult() => _result;

    public override void Execute()
    {
        base.Execute();
        Calculate();
        _result = rounding switch
        {
            ResultRounding.Floor => MathF.Floor(_result),
            ResultRounding.Ceil => MathF.Ceiling(_result),
            _ => _result,
        };
        OnExecuted.Invoke();
    }

    void Calculate()
    {
        switch (operation)
        {
            case MathOperation.Add:
                _result = _firstValue + _secondValue;
                break;
            case MathOperation.Substract:
                _result = _firstValue - _secondValue;
                break;
            case MathOperation.Multiply:
                _result = _firstValue * _secondValue;
                break;
            case MathOperation.Divide or MathOperation.Mod when _secondValue == 0:
                Debug.LogWarning(
                    $"{GetType().FullName} {(operation is MathOperation.Divide ? "Division" : "Mod")} by zero, result will be zero!"
                );
                _result = 0;
                break;
            case MathOperation.Divide:
                _result = _firstValue / _secondValue;
                break;
            case MathOperation.Mod:
                _result = _firstValue % _secondValue;
                break;
            default:
                Debug.LogWarning($"{GetType().FullName} Operation {operation} not defined!");
                break;
        }
    }

    public override void Revert()
    {
        base.Revert();
        _result = 0;
        OnReverted.Invoke();
    }

    /// <summary>From min up to but excluding max. Without repeats max is included, and the first call's range is kept.</summary>
    public int GetRandom(int min, int max)
    {
        if (!checkWhenGeneratingRandom)
            return min == max ? min : World.Random.Next(Math.Min(min, max), Math.Max(min, max));
        _randomizer ??= new(min, max);
        if (_randomizer.NumbersLeft == 0)
            _randomizer.Reset();
        return _randomizer.GetRandom();
    }
}
