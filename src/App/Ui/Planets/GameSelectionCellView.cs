namespace Brelvox.UI;

/// <summary>One game to choose, with the stars earned in it so far. One that can't be played today sleeps.</summary>
public sealed class GameSelectionCellView : Component
{
    public void Initialize(ZuvaruvideResponse.Content content, Action onClick)
    {
        GameTileFace.Build(Node, content);
        Make.Ornament(Node, "icons/star", 84, GameTileFace.ColumnAt + new Vector2(0, 34));
        Make.Text(
            Node,
            $"{content.stages.Sum(stage => stage.best_star)}",
            50,
            new Vector2(110, 60),
            GameTileFace.ColumnAt + new Vector2(0, -42),
            Make.Ink
        );
        // Buttons report no second tap within half a second, so neither does this.
        var button = Node.Press(onClick, content.can_play ? SEType.Select : SEType.None);
        if (content.can_play)
            return;
        GameTileFace.AddShade(Node);
        Make.Ornament(Node, "icons/asleep", 120, GameTileFace.ThumbnailAt);
        button.Interactable(false, 1);
    }
}
