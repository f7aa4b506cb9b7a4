/*
 * Stacks the rows of the play count window in a column, which the window clears and fills anew
 * whenever it gets new data.
 */
namespace Brelvox.UI;

/// <summary>One row for each slot of the account.</summary>
public sealed class PlayCountVerticalLayoutController : Component
{
    public static PlayCountVerticalLayoutController Create(Node parent, Vector2 size, Vector2 at)
    {
        var node = Make.Box(parent, "children", size, at);
        node.Add(new ColumnLayout { Spacing = new Vector2(0, 6) });
        return node.Add<PlayCountVerticalLayoutController>();
    }

    /// <param name="onClicked">The mode that the child doesn't have was tapped.</param>
    public PlayCountElement AddPlayCountElement(BaseResponse.UserInfo child, Action onClicked)
    {
        var row = PlayCountElement.Create(Node);
        row.SetValues(child, onClicked);
        return row;
    }

    /// <summary>
    /// Gets no mode buttons, so an empty slot can't be switched.
    /// </summary>
    public PlayCountElement AddBlankPlayCountElement()
    {
        var row = PlayCountElement.Create(Node);
        row.Node.Group().Alpha = 0.5f;
        Make.Text(row.Node, "", 28, new Vector2(400, 60), new Vector2(-330, 0), Make.InkOn("grey"), bold: false)
            .Says(PlayCountWindow.Texts + "空き")
            .AlignLeft();
        return row;
    }

    /// <summary>
    /// Rows returned earlier are destroyed by this, so the caller has to drop its references to
    /// them too, as PlayCountWindow does.
    /// </summary>
    public void Clear() => Node.DestroyChildren();
}
