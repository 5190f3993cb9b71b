using System.Globalization;

namespace Game;

/// <summary>A door with a row of dials. Each tap turns one up by one; it opens to the number that is shown elsewhere.</summary>
public sealed class DoorWithDigitsPin : Component
{
    public sealed class Digit
    {
        public TextRenderer digitText;
        public Clickable clickbale;
        public int digitNumber;

        public int DigitNumber
        {
            get => digitNumber;
            set
            {
                digitNumber = value;
                digitText.text = value.ToString(CultureInfo.InvariantCulture);
            }
        }
    }

    /// <summary>From the left.</summary>
    public List<Digit> digits = [];
    public int currentDigitPin;

    [Needed]
    public TextRenderer digitPinText;

    /// <summary>Another number at every visit.</summary>
    public bool randomNumber = true;

    /// <summary>The dials show the number; they don't any more.</summary>
    public FrameworkEvent PinMatched,
        PinRuined;
    public FrameworkEvent RandomNumberGenerated;

    DataHolderBool dataHolderBool;

    protected override void Started()
    {
        if (digits.Count == 0)
            return;
        foreach (var digit in digits)
            digit.clickbale.onPointerTap += Turn;
        if (randomNumber)
            currentDigitPin = World.Random.Next(PowerOfTen(digits.Count - 1), PowerOfTen(digits.Count));
        digitPinText.text = string.Join(' ', currentDigitPin.ToString(CultureInfo.InvariantCulture).AsEnumerable());
        if (randomNumber)
            RandomNumberGenerated.Invoke();
        dataHolderBool = Get<DataHolderBool>();
        if (dataHolderBool == null)
            Debug.LogError($"Please Put a DahatHolderBool on this GameObject{name}", sceneObject);
    }

    protected override void Destroyed()
    {
        foreach (var digit in digits)
            if (digit.clickbale != null)
                digit.clickbale.onPointerTap -= Turn;
    }

    static int PowerOfTen(int exponent) => (int)MathF.Round(MathF.Pow(10, exponent));

    void Turn(UpInputData tap)
    {
        if (digits.Find(digit => ReferenceEquals(digit.clickbale, tap.target)) is not { } turned)
            return;
        turned.DigitNumber = (turned.DigitNumber + 1) % 10;
        CheckPin();
    }

    void CheckPin()
    {
        int dialled = digits.Aggregate(0, static (number, digit) => number * 10 + digit.DigitNumber);
        if (dialled == currentDigitPin)
        {
            Remember(true);
            PinMatched.Invoke();
        }
        else if (dataHolderBool != null && dataHolderBool.GetValue(0))
        {
            Remember(false);
            PinRuined.Invoke();
        }
    }

    void Remember(bool isMatched) => dataHolderBool.OrNull()?.SetValue(isMatched, 0);

    public void ShowDigits() => SetDigitsSeen(true);

    public void HideDigits() => SetDigitsSeen(false);

    void SetDigitsSeen(bool isSeen)
    {
        digitPinText.enabled = isSeen;
        if (digits.Count == 0)
            digitPinText.transform.Child(0).sceneObject.SetActive(isSeen);
        else if (digitPinText.sceneObject.Below<SpriteRenderer>() is { } picture)
            picture.enabled = isSeen;
    }

    public void EnableClickableColliders() => SetCanBeTapped(true);

    public void DisableCLickableColliders() => SetCanBeTapped(false);

    void SetCanBeTapped(bool can)
    {
        foreach (var digit in digits)
            digit.clickbale.clickableCollider.enabled = can;
    }
}
