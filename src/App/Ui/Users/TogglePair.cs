/*
 * Keeps a yes-or-no answer in two check boxes of one toggle group and colours their words to
 * match. A tap goes through OnToggled, which plays the sound, repaints and reports. Set changes
 * the boxes silently and only repaints, so that filling a form does not count as an answer.
 */
namespace Brelvox.UI;

/// <summary>Yes or no as two boxes to tick; the word of the ticked one lights up.</summary>
public sealed class TogglePair
{
    private static readonly Colour On = Colors.rgb(82, 206, 188),
        Off = Colors.rgb(176, 176, 176);

    private readonly Toggle yes,
        no;
    private readonly Action onChanged;

    /// <param name="onChanged">After a tap that changes the answer.</param>
    public TogglePair(Node row, string yesKey, string noKey, Action onChanged)
    {
        this.onChanged = onChanged;
        var group = row.Add<ToggleGroup>();
        // Each box takes half the row. In a row 800 wide they are 400 each, centred at -200 and
        // 200.
        var size = new Vector2(row.Size.X / 2, 84);
        yes = Make.CheckBox(row, LocalText.Get(yesKey), size, new Vector2(-size.X / 2, 0), group, OnToggled);
        no = Make.CheckBox(row, LocalText.Get(noKey), size, new Vector2(size.X / 2, 0), group, OnToggled);
    }

    public bool IsYes => yes.IsOn;

    /// <summary>Without sound or report.</summary>
    public void Set(bool isYes)
    {
        (isYes ? yes : no).SetSilently(true);
        (isYes ? no : yes).SetSilently(false);
        // A silent change does not come through OnToggled, so the words are painted here.
        PaintWords();
    }

    private void OnToggled(bool isOn)
    {
        // Both boxes share this handler. Leaving out the one that goes off makes one sound and one
        // report per change.
        if (!isOn)
            return;
        AudioManager.Instance?.PlaySE(AudioName.SE_SELECT_PROMENU);
        PaintWords();
        onChanged();
    }

    private void PaintWords()
    {
        foreach (var toggle in (Toggle[])[yes, no])
        {
            var word = toggle.Node.GetBelow<Label>(alsoInactive: true)!;
            word.Style = word.Style with { Colour = toggle.IsOn ? On : Off };
        }
    }
}
