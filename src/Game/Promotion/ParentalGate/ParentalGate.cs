/*
 * Runs a one-question sum gate. Creation wires the buttons and draws the sum; ShowAsync then waits
 * until ClickedNumber leaves a digit in _numbers, the close button sets isClosed, the token is
 * cancelled or the component is leaving. A forgiven mistake is taken out of _numbers within the
 * same tap, so the wait goes on. ShowAsync destroys the object when it ends, so a gate serves one
 * call.
 */
using System.Collections;

namespace Game;

/// <summary>Asks a sum up to nine. The first answer that isn't forgiven decides, and then the gate is gone.</summary>
public sealed class ParentalGate : Component
{
    const float FlashSeconds = 0.5f;

    /// <summary>For the digits from 1 up.</summary>
    public Button[] _buttons;

    /// <summary>For the two operands.</summary>
    public Label[] _numberTexts;

    [Needed]
    public Button _closeButton;
    public int allowedMistakes;

    int sum,
        _buttonIterator;
    readonly List<int> _numbers = [];
    Routine[] fades;
    bool isClosed;

    protected override void Created()
    {
        foreach (var (number, button) in _buttons.Index())
            button.tapped += () => ClickedNumber(number);
        _closeButton.tapped += CloseClicked;
        fades = new Routine[_buttons.Length];
        sum = GenerateMathOperation();
    }

    public async Task<bool> ShowAsync(CancellationToken token)
    {
        try
        {
            await Wait.Until(() => _numbers.Count > 0 || isClosed || IsLeaving || token.IsCancellationRequested);
            token.ThrowIfCancellationRequested();
            // Closing outweighs a right answer, and an empty list counts as not passed.
            return !isClosed && _numbers is [var first, ..] && first == sum;
        }
        finally
        {
            if (!IsLeaving)
                sceneObject.Destroy();
        }
    }

    /// <param name="number">Which button, counted from 0.</param>
    public void ClickedNumber(int number)
    {
        _buttons[number].Get<Animator>().SetTrigger("Tapped");
        _buttonIterator = number;
        _numbers.Add(number + 1);
        // A deciding answer stays in the list, so later taps can't replace it as the first entry.
        if (_numbers[0] == sum || allowedMistakes <= 0)
            return;
        _numbers.Clear();
        SubstractTry();
    }

    public void CloseClicked() => isClosed = true;

    int GenerateMathOperation()
    {
        // Keeps the sum within one digit: a = 8 leaves only b = 1.
        int a = World.Random.Next(1, 9),
            b = World.Random.Next(1, 10 - a);
        (_numberTexts[0].text, _numberTexts[1].text) = ($"{a}", $"{b}");
        return a + b;
    }

    void SubstractTry()
    {
        // Two fades on one button would both write its colour.
        fades[_buttonIterator]?.Stop();
        fades[_buttonIterator] = StartRoutine(WrongButtonColorLerp(_buttons[_buttonIterator].face));
        allowedMistakes--;
    }

    static IEnumerator WrongButtonColorLerp(Image image)
    {
        for (float t = 0; t < 1; )
        {
            t += Time.Step / FlashSeconds;
            // The cap makes the last step end on exact white.
            image.color = Color.Lerp(new(1, 0, 0), Color.White, Math.Min(t, 1));
            yield return null;
        }
    }
}
