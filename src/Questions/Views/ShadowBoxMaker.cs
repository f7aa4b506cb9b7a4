/*
 * Makes boards that ask which block figure belongs to a shadow cast from one lamp. Draw builds a
 * parent figure, has LookAlikes.Three find a true one and its fakes, and writes them under the
 * puzzle's keys with the lamp's index. Only the true figure keeps its depth; the fakes are cut
 * down to their silhouettes. Rows and Cell turn a figure into text, seen from above.
 */
using Brelvox.Engine.Storage;
using Games.Kit.Solids;
using Games.ShadowBox;

namespace Brelvox.Questions.Views;

/// <param name="Overhangs">Blocks may jut out and leave gaps in the shadow.</param>
public sealed record ShadowBoxRecipe(int FewestBlocks, int MostBlocks, Cube Room, Likeness Likeness, bool Overhangs = false);

public sealed class ShadowBoxMaker() : BoardMaker<ShadowBoxRecipe>(new ShadowBoxRules())
{
    public override int ThinkingSeconds => 5;

    protected override int MostTries => 20_000;

    protected override IReadOnlyList<Stretch<ShadowBoxRecipe>> Stretches { get; } =
    [
        new(1, 2, 1, 1, new(3, 5, new(3, 3, 1), Likeness.Far)),
        new(3, 11, 1, 1, new(4, 6, new(3, 3, 2), Likeness.Far)),
        new(12, 24, 1, 1, new(5, 7, new(3, 3, 3), Likeness.Near)),
        new(25, 44, 1, 1, new(6, 10, new(3, 3, 3), Likeness.OtherSides)),
        new(45, 59, 1, 1, new(7, 10, new(3, 3, 3), Likeness.OtherSides, Overhangs: true)),
        new(60, 79, 1, 1, new(10, 13, new(4, 3, 4), Likeness.Close, Overhangs: true)),
        new(80, 100, 1, 1, new(12, 16, new(4, 4, 4), Likeness.Close, Overhangs: true)),
    ];

    protected override JsonMap? Draw(ShadowBoxRecipe recipe, Random random)
    {
        var count = random.Next(recipe.FewestBlocks, recipe.MostBlocks + 1);
        var parent = recipe.Overhangs
            ? RandomFigures.Grow(random, count, recipe.Room)
            : RandomFigures.Stack(random, count, recipe.Room);
        // A flat figure is lit from the front.
        var side = recipe.Room.Z == 1 ? 0 : random.Next(ShadowBoxPuzzle.Lamps.Count);
        // The change has to match the way the parent was made: figures from Stack are restacked,
        // and only those from Grow may have a cube moved freely.
        Func<Random, CubeFigure, Cube, CubeFigure?> vary = recipe.Overhangs
            ? RandomFigures.WithOneMoved
            : RandomFigures.Restacked;
        var lamp = ShadowBoxPuzzle.Lamps[side];
        CubeFigure? Vary(CubeFigure figure) => vary(random, figure, recipe.Room);
        bool CanBeShown(CubeFigure figure) => IsSteady(figure) && ShadowBoxRules.CanBeShown(figure);
        if (LookAlikes.Three(random, parent, lamp, recipe.Likeness, Vary, CanBeShown) is not { } lineup)
            return null;
        var question = new JsonMap { ["camera_index"] = side };
        // The true figure must stay first, because Zip gives it the first key.
        CubeFigure[] figures = [lineup.True, .. lineup.Fakes.Select(fake => Flattened(fake, lamp))];
        foreach (var (key, blocks) in ShadowBoxPuzzle.Keys.Zip(figures))
            question[key] = Rows(blocks);
        return question;
    }

    /// <summary>
    /// Puts a cube at Z 0 for each cell of the silhouette, so a fake is one layer deep whatever the
    /// lamp.
    /// </summary>
    private static CubeFigure Flattened(CubeFigure figure, LookFrom lamp) =>
        new(figure.Silhouette(lamp).Select(cell => new Cube(cell.Column, cell.Row, 0)));

    /// <summary>Its weight lies over its feet.</summary>
    private static bool IsSteady(CubeFigure figure)
    {
        // The feet are the cubes of the lowest layer only.
        var feet = new CubeFigure(figure.Cubes.Where(cube => cube.Y == figure.Min.Y));
        // The comparison is strict, so weight right above the edge fails. With a single foot
        // centred on X 0, cubes at X 0, 0 and 1 average 0.33 and pass; cubes at 0 and 1 average
        // 0.5 and fail.
        return Math.Abs(figure.Cubes.Average(cube => cube.X) - feet.Middle.X) < feet.Size.X / 2.0
            && Math.Abs(figure.Cubes.Average(cube => cube.Z) - feet.Middle.Z) < feet.Size.Z / 2.0;
    }

    /// <summary>
    /// Runs over the figure's own bounds, highest Z first, so its place in the room is lost.
    /// </summary>
    private static List<object?> Rows(CubeFigure figure) =>
        [
            .. Enumerable
                .Range(figure.Min.Z, figure.Size.Z)
                .Reverse()
                .Select(z => string.Join(',', Enumerable.Range(figure.Min.X, figure.Size.X).Select(x => Cell(figure, x, z)))),
        ];

    /// <summary>
    /// Joins the heights of the cubes in one column, counted from 1 at the figure's lowest layer.
    /// Cubes at heights 1 and 3 give both digits, which keeps the gap between them; an empty column
    /// gives a dot. Heights above 9 could not be told apart.
    /// </summary>
    private static string Cell(CubeFigure figure, int x, int z) =>
        string.Concat(figure.Cubes.Where(cube => cube.X == x && cube.Z == z).Select(cube => cube.Y - figure.Min.Y + 1))
            .PadRight(1, '.');
}
