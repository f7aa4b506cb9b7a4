using Brelvox.UI.Start;

namespace Brelvox.UI.PlayerGrades;

/// <summary>The body of a planet's page: a dark board with a list on it, whose cells fade in one after another.</summary>
internal abstract class PlayerGradesPlanetInfoViewBase
{
    private const float CellFadeTime = 0.25f,
        CellDelay = 0.032f,
        Rim = 12;

    protected PlayerGradesPlanetInfoViewBase(Node page, bool isEmpty)
    {
        var size = new Vector2(MathF.Min(page.Size.X - 60, 1800), 770);
        Board = Make.Box(page, GetType().Name, size, new Vector2(0, 2));
        Board.Add(new RoundBox { Radius = 44, Colour = PlayLook.Night.WithAlpha(0.6f) });
        if (!isEmpty)
            return;
        Scenery.Partner(Board, PartnerIds.Current, 280, new Vector2(0, 30), EyesDirection.Center);
        Make.Text(Board, LocalText.Get("記録/planet_info/empty"), 44, new Vector2(640, 140), new Vector2(0, -200));
    }

    protected Node Board { get; }

    public async Task Open()
    {
        Board.SetActive(true);
        await FadeInViews();
    }

    public void Close() => Board.SetActive(false);

    /// <summary>The board without a strip at its left or upper edge.</summary>
    protected Node Room(float left = 0, float top = 0) =>
        Make.Box(Board, "room", Board.Size - new Vector2(left + 2 * Rim, top + 2 * Rim), new Vector2(left / 2, -top / 2));

    /// <summary>Row by row, from the left.</summary>
    private async Task FadeInViews()
    {
        var cells = Board
            .AllBelow<PlayerGradesGridCellView>()
            .OrderByDescending(cell => cell.Node.CanvasCentre.Y)
            .ThenBy(cell => cell.Node.X)
            .ToList();
        cells.ForEach(cell => cell.FadeOut(0));
        foreach (var cell in cells)
        {
            cell.FadeIn(CellFadeTime);
            await Wait.Seconds(CellDelay);
        }
    }
}
