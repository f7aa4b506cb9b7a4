/*
 * Ties a text field to its choice: a tap on the field or a submitted text ticks the toggle, and
 * the toggle's state tints the field. OnCreated makes room for the counter and subscribes to both
 * controls.
 */
namespace Brelvox.UI;

/// <summary>On the field of a choice that asks for words: using the field picks the choice, and a counter tells how much fits.</summary>
public sealed class SurveyToggleAdapterForFreetext(Toggle choiceToggle, TextField inputField) : Component, IPointerClick
{
    private const int MostLetters = 30;
    private const float CounterWidth = 90;

    private Label remaining = null!;

    void IPointerClick.OnPointerClick(PointerEvent e) => OnSubmit();

    protected override void OnCreated()
    {
        // The field loses 90 of its width and moves 45 left, so its left edge stays put. A field
        // of 590 becomes 500, and the counter's centre lies at 295, 45 past the right edge at 250.
        Node.Size -= new Vector2(CounterWidth, 0);
        Node.X -= CounterWidth / 2;
        var beside = new Vector2((Node.Size.X + CounterWidth) / 2, 0);
        remaining = Make.Text(Node, "", 26, new Vector2(CounterWidth, 40), beside, Make.Ink, bold: false);
        inputField.MaxLength = MostLetters;
        inputField.Changed += OnInputFieldValueChanged;
        inputField.Submitted += OnSubmit;
        choiceToggle.Changed += OnToggleValueChanged;
        // The events report later changes, so the starting state is applied by hand.
        OnInputFieldValueChanged(inputField.Text);
        OnToggleValueChanged(choiceToggle.IsOn);
    }

    private void OnSubmit() => choiceToggle.IsOn = true;

    private void OnToggleValueChanged(bool isOn) => Get<Image>()!.Colour = isOn ? Colour.White : Colour.Hex("#dfe3ee");

    private void OnInputFieldValueChanged(string value) => remaining.Text = $"{value.Length}/{MostLetters}";
}
