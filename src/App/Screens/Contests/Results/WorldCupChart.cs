using static Brelvox.Models.RivozoraResponse;
using static Brelvox.UI.Rivozora.WorldCupRadarChartGraphic;

namespace Brelvox.UI.Rivozora;

/// <summary>How well each of a world cup's nine games went, with their names all round.</summary>
internal sealed class WorldCupChart
{
    private const float FullPoints = 10;

    /// <summary>How far from the middle the names stand.</summary>
    private static readonly Vector2 NameRing = new(284, 232);

    private readonly Node chart;
    private readonly WorldCupRadarChartGraphic chartGraphic;
    private readonly Label[] textChartGameNames;

    public WorldCupChart(Node parent, Vector2 at)
    {
        chart = ContestLook.Picture(parent, "chart_back", at).Node;
        // The pictures have a margin for their outline.
        chartGraphic = Make.Box(chart, "chart fill", chart.Size * 0.95f)
            .Add(new WorldCupRadarChartGraphic { Picture = ContestLook.Art("chart_fill"), CatchesPointer = false });
        ContestLook.Picture(chart, "chart_line", default);
        textChartGameNames =
        [
            .. Enumerable
                .Range(0, ChartValueCount)
                .Select(axis => Make.Text(parent, "", 24, new Vector2(170, 70), at + WayOf(axis) * NameRing, Make.Ink)),
        ];
    }

    /// <summary>The games take the axes in their order. The shape stays hidden until it is filled or grows.</summary>
    public void SetCharts(Category[] categories)
    {
        var games = categories
            .SelectMany(category => category?.contents ?? [])
            .Select(game => game ?? new Category.Content())
            .ToList();
        foreach (var (axis, name) in textChartGameNames.Index())
            name.Text = axis < games.Count ? GameTexts.NameOf(games[axis].q_type) : "";
        chartGraphic.SetValues(games.ConvertAll(game => game.point / FullPoints));
        chartGraphic.SetRevealProgress(0);
        chart.SetActive(true);
    }

    public void Fill() => chartGraphic.SetRevealProgress(1);

    public Tween Grow(float seconds) =>
        Tween.Count(chartGraphic, 0f, 1f, seconds, chartGraphic.SetRevealProgress).Ease(Ease.InOutCubic).RealTime();

    public void Hide() => chart.SetActive(false);
}
