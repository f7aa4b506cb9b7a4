using Games.ShapeDrop;

namespace Games.ExShapeDrop;

/// <summary>Seed boxes on a lawn that tips: each fills a pond, and a flower bed blooms there.</summary>
[Game("exshapedrop", Preview = 10)]
public sealed class ExShapeDropController : ShapeDropController
{
    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#bfe6ff", "#9fe27f", "#c98a56")),
        (20, new("#ffe0ec", "#a9e58a", "#fff6e6")),
        (40, new("#fff0b3", "#8fe09a", "#e0785f")),
        (60, new("#ffd2ad", "#b4e378", "#a8734f")),
        (80, new("#a9a4ee", "#8fdfae", "#ffe08a"))
    );

    protected override Direction? Finger => null;

    protected override MazeColours Colours => Bands[question.sortingnum];

    protected override ShapeDropBoard Read(JsonMap question) => new ExShapeDropBoard(question);

    protected override ShapeDropMovingBlock NewBlock() => new ExShapeDropMovingBlock();
}
