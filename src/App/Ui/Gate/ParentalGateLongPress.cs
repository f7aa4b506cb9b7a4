/*
 * Puts a LongPressGate on the panel, which is also what shakes on a wrong answer; each Show asks a
 * new question, and Hide leaves the action set.
 */
namespace Brelvox.UI;

/// <summary>The gate while no passcode is set.</summary>
public sealed class ParentalGateLongPress(Node panel)
{
    private readonly LongPressGate longPressGate = LongPressGate.Create(panel, panel, new Vector2(0, -40));

    public void SetOnCorrected(Action? action) => longPressGate.SetOnCorrected(action);

    public void Show()
    {
        longPressGate.Node.SetActive(true);
        longPressGate.MakeQuestion();
    }

    public void Hide() => longPressGate.Node.SetActive(false);
}
