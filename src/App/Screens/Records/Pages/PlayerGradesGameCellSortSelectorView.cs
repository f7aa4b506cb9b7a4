/*
 * Draws two buttons, one above the other, and lights one of them. A tap, or a call by the owner,
 * enters through OnClickNumber or OnClickStar; both end in Select, which repaints the two buttons
 * and then runs the callback given for that choice. The constructor lights neither, so the owner
 * must call one of the two once to set the first state.
 */
namespace Brelvox.UI.PlayerGrades;

/// <summary>Two buttons for the order of the tiles. The chosen one is lit and takes no taps.</summary>
internal sealed class PlayerGradesGameCellSortSelectorView
{
    private const float Apart = 82;

    private readonly Image numberSelectButton,
        starSelectButton;
    private readonly Action onClickNumber,
        onClickStar;

    public PlayerGradesGameCellSortSelectorView(Node parent, Vector2 at, Action onClickNumber, Action onClickStar)
    {
        (this.onClickNumber, this.onClickStar) = (onClickNumber, onClickStar);
        // The given point is the middle between the buttons: their centres lie 82 above and below
        // it, which leaves 164 - 150 = 14 between them.
        var up = new Vector2(0, Apart);
        numberSelectButton = AddButton(parent, at + up, "collected_problems", RecordsLook.Art("found_games"), OnClickNumber);
        starSelectButton = AddButton(parent, at - up, "collected_stars", Make.Art("icons/star"), OnClickStar);
    }

    public void OnClickNumber() => Select(numberSelectButton, onClickNumber);

    public void OnClickStar() => Select(starSelectButton, onClickStar);

    private static Image AddButton(Node parent, Vector2 at, string key, Picture icon, Action onClick)
    {
        var button = Make.Picture(parent, Make.Art("panels/tile_tint"), key, new Vector2(330, 150), at);
        Make.Picture(button.Node, icon, "icon", new Vector2(84), new Vector2(-102, 6));
        var text = LocalText.Get($"記録/planet_info/game/{key}_multi_line");
        Make.Text(button.Node, text, 36, new Vector2(200, 112), new Vector2(46, 6), Make.Ink);
        button.Node.Press(onClick).AnimatedScale = 1.04f;
        return button;
    }

    private void Select(Image chosen, Action report)
    {
        // Both buttons are set on each call, so the one chosen before gets its input back without
        // a record of which it was.
        foreach (var button in (Image[])[numberSelectButton, starSelectButton])
        {
            button.Colour = button == chosen ? PlayLook.Gold : PlayLook.Pale;
            button.Node.GetBelow<Label>()!.Alpha = button == chosen ? 1 : 0.8f;
            button.Node.TakeInput(button != chosen);
        }
        report();
    }
}
