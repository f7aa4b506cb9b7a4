/*
 * Makes questions about two stickered pieces and the shape they form when glued together. Draw
 * grows the two pieces once, and each call of Join puts new stickers on them and picks a way to
 * join them there. Lineup collects one true candidate and two fakes from these joins, told apart
 * by the key of their shape. The stickers of the true one are written with the pieces, and only
 * the shapes of the fakes are used.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.CubeAttach;
using Games.Kit;
using Games.Kit.Solids;

namespace Brelvox.Questions.Solids;

/// <param name="Level">Picks the colour of the solution.</param>
/// <param name="Turned">The shapes lie any way; otherwise the first piece lies in them as it floats in the scene.</param>
public sealed record CubeAttachRecipe(int FirstCubes, int SecondCubes, Cube Room, int Level, bool Turned);

/// <summary>All three shapes are made of the same two pieces; the lot says which of them the stickers are put on for.</summary>
public sealed class CubeAttachMaker() : BoardMaker<CubeAttachRecipe>(new CubeAttachRules())
{
    /// <summary>A taller one would make all three small on their cards.</summary>
    private const int TallestShape = 3;

    private static readonly Vector3 ToViewer = Sight.ToViewer(CubeAttachPuzzle.View);

    public override int ThinkingSeconds => 10;

    protected override int MostTries => 5_000;

    protected override int Choice => 3;

    protected override IReadOnlyList<Stretch<CubeAttachRecipe>> Stretches { get; } =
    [
        new(1, 2, 1, 1, new(3, 1, new(3, 2, 1), 5, false)),
        new(3, 9, 1, 1, new(4, 1, new(3, 2, 1), 5, false)),
        new(10, 19, 1, 1, new(3, 2, new(3, 2, 1), 10, false)),
        new(20, 29, 1, 1, new(4, 2, new(3, 2, 2), 10, false)),
        new(30, 49, 1, 1, new(4, 3, new(3, 2, 2), 30, false)),
        new(50, 69, 1, 1, new(4, 3, new(3, 2, 2), 50, true)),
        new(70, 89, 1, 1, new(4, 4, new(3, 2, 2), 70, true)),
        new(90, 100, 1, 1, new(5, 4, new(3, 3, 2), 99, true)),
    ];

    protected override JsonMap? Draw(CubeAttachRecipe recipe, Random random)
    {
        // Null when the grown piece cannot be turned into view, which ends the attempt before any
        // joining.
        CubeFigure? Piece(int cubes) =>
            RandomFigures.TurnedToView(random, RandomFigures.Grow(random, cubes, recipe.Room), ToViewer);
        if (Piece(recipe.FirstCubes) is not { } first || Piece(recipe.SecondCubes) is not { } second)
            return null;
        Candidate? Join() => Joined(WithSticker(first, random), WithSticker(second, random), recipe.Turned, random);
        if (Lineup.Draw(random, 3, Join, candidate => candidate.Shape.ShapeKey) is not { } lineup)
            return null;
        var puzzle = new JsonMap { ["-1"] = Write(lineup.True.First), ["-2"] = Write(lineup.True.Second) };
        // The true shape goes under the first key and the fakes under those after it, so the order
        // of Keys matters here.
        foreach (var (key, candidate) in CubeAttachPuzzle.Keys.Zip(lineup.Fakes.Prepend(lineup.True)))
            puzzle[key] = RandomFigures.Triples(candidate.Shape);
        return new JsonMap { ["level"] = recipe.Level, [Recipes.DraftKey] = puzzle };
    }

    /// <summary>
    /// Chooses among the faces the viewer can see, so that the sticker is visible in the scene. A
    /// cube showing two faces has twice the chance of one showing a single face.
    /// </summary>
    private static StickyPiece WithSticker(CubeFigure figure, Random random)
    {
        var faces = (
            from cube in figure.Cubes
            from way in Cube.Ways
            where figure.ShowsFace(cube, way, ToViewer)
            select new StickyPiece(figure, cube, way)
        ).ToList();
        return random.OneOf(faces);
    }

    /// <summary>
    /// Null when the stickered faces allow no joint, or when the chosen shape is too tall, hides a
    /// cube or finds no turn. The pattern rejects a null shape before ShowsAll is called on it.
    /// </summary>
    private static Candidate? Joined(StickyPiece first, StickyPiece second, bool isTurned, Random random)
    {
        var joints = first.Joints(second).ToList();
        if (joints.Count == 0)
            return null;
        var shape = random.OneOf(joints).Shape;
        var shown = isTurned ? RandomFigures.TurnedToView(random, shape, ToViewer) : shape;
        return shown is { Size.Y: <= TallestShape } && shown.ShowsAll(ToViewer) ? new(first, second, shown) : null;
    }

    /// <summary>
    /// The sticker is six numbers, the cube's place and then the direction its face points: 0, 1,
    /// 0, 1, 0, 0 is the face towards positive X of the cube at 0, 1, 0.
    /// </summary>
    private static JsonMap Write(StickyPiece piece) =>
        new()
        {
            ["cubes"] = RandomFigures.Triples(piece.Figure),
            ["sticker"] = new List<object?> { piece.Cube.X, piece.Cube.Y, piece.Cube.Z, piece.Way.X, piece.Way.Y, piece.Way.Z },
        };

    /// <summary>
    /// Keeps the stickered pieces with their shape, because it is not known which candidate is the
    /// true one until the lineup is drawn.
    /// </summary>
    private sealed record Candidate(StickyPiece First, StickyPiece Second, CubeFigure Shape);
}
