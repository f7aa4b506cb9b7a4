/*
 * Shows contests in a grid, with a strip of years above it that serves to jump. The constructor
 * reads the contests into cells, collects their years and builds the grid, the strip and two
 * arrows. Year buttons and arrows all lead to ChangeYear, which keeps the chosen place in selected
 * and brings the grid, the arrows, the year frames and the strip's offset into line with it.
 */
using CellData = Brelvox.UI.PlayerGrades.PlayerGradesRivozoraCellView.CellData;

namespace Brelvox.UI.PlayerGrades;

/// <summary>The contests, under a strip of their years.</summary>
internal sealed class PlayerGradesPlanetInfoRivozoraView : PlayerGradesPlanetInfoViewBase
{
    private const float StripHeight = 116,
        YearStep = 220,
        JumpTime = 0.5f,
        Dimmed = 0.6f;
    private const int YearsInView = 4;

    private readonly PlayerGradesScrollerController<CellData> scrollerController;
    private readonly List<CellData> cellList;
    private readonly List<int> years;
    private readonly ScrollView yearsScrollRect;
    private readonly Image[] yearViews;
    private readonly ButtonEventListener buttonLeft,
        buttonRight;

    /// <summary>Its place among the years: there may be years without a contest.</summary>
    private int selected;

    public PlayerGradesPlanetInfoRivozoraView(Node page, RivozoraResponse.Taikai[] taikais, Action<CellData> onClick)
        : base(page, taikais.Length == 0)
    {
        // CellData.Of answers null for a contest whose days cannot be read, and OfType drops
        // those.
        cellList = [.. taikais.Select(CellData.Of).OfType<CellData>()];
        // Distinct keeps the order in which the years first appear. The arrows and the opening at
        // the last year take the contests to come oldest first.
        years = [.. cellList.Select(cell => cell.Start.Year).Distinct()];
        scrollerController = new(
            Room(top: StripHeight),
            PlayerGradesRivozoraCellView.Size,
            () => new PlayerGradesRivozoraCellView(onClick)
        );
        scrollerController.SetGridCellDataList(cellList);

        var size = new Vector2(Math.Min(years.Count, YearsInView) * YearStep, StripHeight);
        var strip = Make.Box(Board, "years", size, new Vector2(0, (Board.Size.Y - StripHeight) / 2 - 12));
        yearsScrollRect = Make.Box(strip, "window", size).Add(new ScrollView { Horizontal = true, Vertical = false });
        yearsScrollRect.Content.Size = size with { X = years.Count * YearStep };
        // AddYear puts its frames into the window's content and reads years, so both must be set
        // before.
        yearViews = [.. years.Select(AddYear)];
        buttonLeft = AddArrow(strip, "earlier year", "arrow_left", -1);
        buttonRight = AddArrow(strip, "later year", "arrow_right", 1);
        // Without a year the strip is hidden and ChangeYear must not run: Math.Clamp throws when
        // its upper limit, here -1, is below 0.
        strip.SetActive(years.Count > 0);
        if (years.Count > 0)
            ChangeYear(years.Count - 1, useAnimation: false);
    }

    private Image AddYear(int year, int position)
    {
        // Spread evenly about the middle: three years stand at -220, 0 and 220.
        var at = new Vector2((position - (years.Count - 1) / 2f) * YearStep, 0);
        var frame = Make.Picture(yearsScrollRect.Content, null, $"year {year}", new Vector2(200, 90), at);
        frame.BorderScale = 0.9f;
        Make.Text(frame.Node, $"{year}", 44, new Vector2(150, 66), new Vector2(0, 4), Make.Ink);
        frame.Node.Press(() => ChangeYear(position, useAnimation: true));
        return frame;
    }

    private ButtonEventListener AddArrow(Node strip, string name, string icon, int way)
    {
        var at = new Vector2(way * (strip.Size.X / 2 + 60), 0);
        // The lambda reads selected at the time of the tap, so an arrow steps from the year chosen
        // then.
        var arrow = Make.RoundButton(strip, "pink", icon, 92, at, () => ChangeYear(selected + way, useAnimation: true));
        (arrow.Node.Name, arrow.InvokeTime) = (name, 0);
        return arrow;
    }

    /// <summary>
    /// Needs at least one year. With six years and the last one chosen, the strip moves by (5 + 1 -
    /// 4) * 220 = 440; places 0 to 3 leave it at 0.
    /// </summary>
    private void ChangeYear(int position, bool useAnimation)
    {
        selected = Math.Clamp(position, 0, years.Count - 1);
        // Goes to the year's first contest. FindIndex finds one for sure, as the years were taken
        // from these same cells.
        scrollerController.JumpTo(cellList.FindIndex(cell => cell.Start.Year == years[selected]), useAnimation ? JumpTime : 0);
        buttonLeft.Interactable(selected > 0, Dimmed);
        buttonRight.Interactable(selected < years.Count - 1, Dimmed);
        foreach (var (index, frame) in yearViews.Index())
        {
            frame.Picture = Make.Art(index == selected ? "panels/button_orange" : "panels/button_white");
            frame.Node.GetBelow<Label>(alsoInactive: true)!.Alpha = index == selected ? 1 : Dimmed;
        }
        // The chosen year stands at the strip's right edge, as far as there are years before it.
        yearsScrollRect.Offset = new Vector2(Math.Max(0, selected + 1 - YearsInView) * YearStep, 0);
    }
}
