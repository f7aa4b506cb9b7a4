using Games.Kit.Dots;
using Games.Pittan;

namespace Games.Pittan3D;

/// <summary>Drawing the edges of a block on slanted paper.</summary>
public sealed class Pittan3DController : FigureCopyGame
{
    public BlockPreview Preview { get; set; } = null!;

    /// <summary>A tap on a dot means the nearest of its lines.</summary>
    protected override float DotTapReach => 0;

    protected override void Build(JsonMap question)
    {
        var level = new LevelData(question);
        var places = level.Paper.Select(Lattice.Place).ToList();
        var middle = (places.Aggregate(Vector2.Min) + places.Aggregate(Vector2.Max)) / 2;
        var map = new DotMap(
            level.Paper.ToDictionary(dot => dot, dot => (Lattice.Place(dot) - middle) * Spacing),
            Lattice.Lines,
            Spacing
        );
        ShowBoard(level.NewBoard(), map, question.Int("sortingnum"));
        Preview.SpawnPreview(level.block, CurrentLevelColor, level.is_rotating);
    }
}
