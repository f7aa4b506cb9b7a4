using Brelvox.Engine.Storage;
using Games.DivideSame;
using Games.Kit;
using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Brelvox.Questions.Fitting;

/// <param name="Cells">Of each piece.</param>
/// <param name="Snugness">See <see cref="Copies.Lay"/>.</param>
public sealed record DivisionRecipe(int Pieces, int Cells, CellGrid Tray, int Snugness, bool ShowsShape);

/// <summary>Joins copies of one shape and numbers them. The rules drop a figure that can be divided in a second way.</summary>
public abstract class DivisionMaker(DivideSameRules rules) : BoardMaker<DivisionRecipe>(rules)
{
    public override int ThinkingSeconds => 10;

    protected override JsonMap? Draw(DivisionRecipe recipe, Random random)
    {
        var lattice = ((DivideSameRules)Rules).Lattice;
        var grown = new Polyomino(Polyomino.Grow(new Dot(0, 0), recipe.Cells, _ => true, random, lattice.Neighbours)!);
        if (Copies.Lay(grown, lattice, recipe.Tray, recipe.Pieces, recipe.Snugness, random) is not { } pieces)
            return null;
        var shape = lattice.Poses(pieces[0], Freedom.Fixed).Single();
        // A hint of a single row would be read as none.
        var hintGrid = new CellGrid(shape.Corner.X + shape.Box.Columns, Math.Max(2, shape.Box.Rows));
        return new JsonMap
        {
            ["blocks"] = SquareRows.Of(recipe.Tray, cell => $"{pieces.FindIndex(piece => piece.Squares.Contains(cell)) + 1}"),
            ["hint"] = recipe.ShowsShape ? SquareRows.Of(hintGrid, cell => shape.Squares.Contains(cell) ? "1" : "0") : [""],
        };
    }
}
