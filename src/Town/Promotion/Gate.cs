using static Town.PromotionParts;

namespace Town;

public static class Gate
{
    /// <summary>A garden gate beside a sum and nine keys. The grown-up with the key and the child come from the hosted archive of looks.</summary>
    public static ParentalGate ParentalGate(SceneObject it)
    {
        it.Add(new Canvas { order = GateOrder });
        it.Dims();
        var board = it.Stage(1200).Image(Art.Promo.GateBoard).sceneObject;
        board.Child("Behind the gate", (-247, -109));
        board.Image(Art.Outdoors.GardenGateClosed, (-247, -164), 2);
        board.Child("Before the gate", (-425, -232));

        Label[] operands = [Operand(34), Operand(210)];
        board.Image(Art.Ui.Plus, (122, 190));
        board.Image(Art.Ui.Equals, (298, 190));
        board.Image(Art.Ui.DigitSlotOpen, (389, 190));
        return it.Add(
            new ParentalGate
            {
                _numberTexts = operands,
                _buttons = [.. Enumerable.Range(0, 9).Select(Key)],
                _closeButton = board.CloseButton((522, 286)),
                allowedMistakes = 1,
            }
        );

        Label Operand(float x) => board.Image(Art.Ui.DigitSlot, (x, 190)).sceneObject.Text("Operand", (0, 0), 84, Palette.Dusk);

        Button Key(int index)
        {
            var key = board.Image(Art.Ui.DigitButton, (83 + index % 3 * 127, 42 - index / 3 * 114), 1.42f);
            key.sceneObject.name = $"Digit {index + 1}";
            key.sceneObject.Text("Digit", (0, 2), 56, Palette.VioletDeep).text = $"{index + 1}";
            var animator = key.sceneObject.Animator();
            animator.State("Still");
            animator.State("Tapped", 0.25f).OnTrigger("Tapped").Scales(key, (0, 1, 1), (0.3f, 1.12f, 0.9f), (1, 1, 1));
            return key.Pressable(Art.Ui.DigitButtonPressed).Clicks();
        }
    }
}
