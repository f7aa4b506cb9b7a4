/*
 * Lays out a planet's games as numbered tiles, with a sum and two sort buttons at the left. The
 * constructor prepares both orders once, and the two lists share the same cells. A sort button
 * calls SortByNumber or SortByStars, which hands the grid the ready list, shown from its
 * beginning, and switches the sum to the matching figure.
 */
using CellData = Brelvox.UI.PlayerGrades.PlayerGradesGameCellView.CellData;

namespace Brelvox.UI.PlayerGrades;

/// <summary>The games of a game planet as numbered tiles, by number or by stars.</summary>
internal sealed class PlayerGradesPlanetInfoGameView : PlayerGradesPlanetInfoViewBase
{
    private const float SideWidth = 360;

    /// <summary>A wild number in a reply must not fill the memory with empty tiles.</summary>
    private const int LastPlaceholder = 9999;

    private readonly PlayerGradesScrollerController<CellData> scrollerController;
    private readonly PlayerGradesGameTotalCountView totalCountView;
    private readonly List<CellData> sortedNumberCellData,
        sortedStarCellData;

    public PlayerGradesPlanetInfoGameView(
        Node page,
        ZuvaruvideResponse.Content[] games,
        Action<ZuvaruvideResponse.Content> onClick
    )
        : base(page, games.Length == 0)
    {
        sortedNumberCellData = WithPlaceholders(games);
        // Closed and missing games count as -1 and so come after open games with 0 stars. The sort
        // is stable, so equal cells stay in the order of their numbers.
        sortedStarCellData = [.. sortedNumberCellData.OrderByDescending(cell => cell.Enabled ? cell.CurrentStar : -1)];
        scrollerController = new(
            Room(left: SideWidth),
            PlayerGradesGameCellView.Size,
            () => new PlayerGradesGameCellView(cell => onClick(cell.Game!))
        );
        // Measured from the board's middle: on a board 1800 wide it is (360 - 1800) / 2 + 20 =
        // -700.
        var side = new Node("side", Board) { Anchored = new Vector2((SideWidth - Board.Size.X) / 2 + 20, 0) };
        totalCountView = new PlayerGradesGameTotalCountView(side, new Vector2(0, 170))
        {
            TotalQuestionCount = games.Length,
            DetectionCount = sortedNumberCellData.Count(cell => cell.Enabled),
            StarCount = sortedNumberCellData.Sum(cell => cell.CurrentStar),
        };
        // This has to come last: OnClickNumber runs SortByNumber at once, which needs both the
        // grid and the sum.
        new PlayerGradesGameCellSortSelectorView(side, new Vector2(0, -195), SortByNumber, SortByStars).OnClickNumber();
    }

    private static List<CellData> WithPlaceholders(ZuvaruvideResponse.Content[] games)
    {
        // The appended 0 keeps Max from throwing on an empty array. For games 2 and 5 the highest
        // is 5, and 1, 3 and 4 become placeholders. A game numbered above the limit still gets its
        // own tile.
        var highest = Math.Min(games.Select(game => game.order_num).Append(0).Max(), LastPlaceholder);
        var missing = Enumerable.Range(1, highest).Except(games.Select(game => game.order_num));
        return
        [
            .. games
                .Select(game => new CellData(game.order_num, game))
                .Concat(missing.Select(number => new CellData(number, null)))
                .OrderBy(cell => cell.Number),
        ];
    }

    private void SortByNumber()
    {
        scrollerController.SetGridCellDataList(sortedNumberCellData);
        totalCountView.ChangeDetection();
    }

    private void SortByStars()
    {
        scrollerController.SetGridCellDataList(sortedStarCellData);
        totalCountView.ChangeStar();
    }
}
