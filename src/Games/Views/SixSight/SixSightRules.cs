using Games.Kit.Solids;

namespace Games.SixSight;

public sealed class SixSightRules : ChoiceRules
{
    private static readonly Vector3 ToViewer = Sight.ToViewer(SixSightCameraController.UsualAngles);

    public override string Qtype => "sixsight";

    public static bool CanBeShown(CubeFigure figure) => figure.CanBeMadeOut(ToViewer);

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var level = LevelData.Read(question);
        return
        [
            .. level.Grids.Select(
                (grid, i) => new Offer(LevelData.GridKey(i), grid.Filled.IsLike(level.Photo)).MadeOf(grid.Filled.Cells)
            ),
        ];
    }

    /// <summary>The play goes by the grid that the question names; whether the camera really sees that one is for <see cref="Check"/> to say.</summary>
    public override Solution Solve(JsonMap question, int limit = 10_000_000) =>
        new([LevelData.GridKey(LevelData.Read(question).AnswerIndex)], Effort(question));

    public override IReadOnlyList<string> Miss(JsonMap question) =>
        [LevelData.GridKey((LevelData.Read(question).AnswerIndex + 1) % LevelData.Choices)];

    public override string? Form(JsonMap question) =>
        LevelData.Read(question) is { Figure: { } figure } level
            ? CubeForms.SeenFrom(figure, LevelData.SideOf(level.Camera))
            : null;

    public override IEnumerable<string> Check(JsonMap question)
    {
        var level = LevelData.Read(question);
        var photo = level.Photo;
        var fakes = Fakes(level);
        if (!level.Grids[level.AnswerIndex].Filled.IsLike(photo))
            yield return "names a grid as right that the camera does not see";
        if (fakes.Exists(photo.IsLike) || fakes[0].IsLike(fakes[1]))
            yield return "has two grids that are alike";
        if (level.Figure is { } figure && !CanBeShown(figure))
            yield return "hides a cube";
        // Nothing tells a child which way up a camera is held that looks down.
        FlatFigure[] turned = [photo.Turned(), photo.Turned().Turned(), photo.Turned().Turned().Turned()];
        if (level.Camera == CameraPositions.Top && fakes.Exists(fake => turned.Any(fake.IsLike)))
            yield return "offers the photo from above once more, only turned";
    }

    /// <summary>Hardest are many cubes seen from the far side, and wrong grids with as many tiles as the right one.</summary>
    protected override double Effort(JsonMap question)
    {
        var level = LevelData.Read(question);
        var tiles = level.Photo.Cells.Count;
        var wayRound = level.Camera switch
        {
            CameraPositions.Top => 0,
            CameraPositions.Right => 0.5,
            _ => 1,
        };
        return (level.Figure?.Cubes.Count ?? 0) + tiles / 2.0 + wayRound + Fakes(level).Count(fake => fake.Cells.Count == tiles);
    }

    private static List<FlatFigure> Fakes(LevelData level) =>
        [.. level.Grids.Where((_, i) => i != level.AnswerIndex).Select(grid => grid.Filled)];
}
