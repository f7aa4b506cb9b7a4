/*
 * Lays out one row in the constructor with empty contents; SetValues then fills in the picture,
 * texts and panel, and can do so again for another tower.
 */
using Brelvox.Models.Dungeon;
using Brelvox.UI.Menu;

namespace Brelvox.UI.Dungeon;

/// <summary>A tower's row in the records: its game, its name and the best climb. A cleared tower's row is golden.</summary>
public sealed class DungeonGradesListItem : Component
{
    private readonly Image background,
        thumbnail;
    private readonly Label gameTitle,
        progress;

    /// <summary>
    /// Positions count from the middle of the row. For 900 by 160 the thumbnail spans -426 to -302,
    /// the title -270 to 210 and the progress 214 to 434. The width must exceed the height by more
    /// than 260, or no room is left for the title.
    /// </summary>
    public DungeonGradesListItem(Node parent, Vector2 size)
    {
        const float ProgressWidth = 220;
        background = Make.Picture(parent, null, "tower record", size);
        // Attached before the rest is made, because the other parts become children of Node.
        background.Node.Add(this);
        thumbnail = Make.Picture(Node, null, "thumbnail", new Vector2(size.Y - 36), new Vector2((size.Y - size.X) / 2 + 6, 4));
        var titleSize = new Vector2(size.X - size.Y - ProgressWidth - 40, size.Y - 30);
        gameTitle = Make.Text(Node, "", 42, titleSize, new Vector2((size.Y - ProgressWidth) / 2, 4), Make.Ink).AlignLeft();
        progress = Make.Text(
            Node,
            "",
            60,
            titleSize with
            {
                X = ProgressWidth,
            },
            new Vector2((size.X - ProgressWidth) / 2 - 16, 4),
            Make.Ink
        );
        // Needed for the size tag that SetValues writes into the text.
        progress.Style = progress.Style with { HasTags = true };
    }

    public void SetValues(DungeonGradesResponse content)
    {
        thumbnail.Picture = GamePreview.Thumbnail(content.q_type);
        gameTitle.Text = ReturnDungeonContentPopup.TowerName(content.q_type, content.number);
        progress.Text = $"{PlayLook.BestText(content.clear_count)} <size=30>/ {content.total_count}</size>";
        background.Picture = Make.Art(content.clear_count == content.total_count ? "panels/panel_cream" : "panels/panel_white");
    }
}
