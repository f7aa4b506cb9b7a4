/*
 * Supplies MazeMaker with mazes of turning doors. Sketch makes a square of tiles and a second
 * grid, one smaller each way, for the corners where the doors sit; Change alters either, and Write
 * merges both into one grid of codes. The order of the two sketches is fixed, as Change and Write
 * pick them by index.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.RotateDoor;

namespace Brelvox.Questions.Pushing;

/// <param name="Twists">Turns of a door.</param>
public sealed record RotateDoorRecipe(int Size, int Doors, int Stones, int Twists) : MazeRecipe(Twists);

/// <summary>Of its two sketches the first holds the tiles, the second the corners between them with their doors.</summary>
public sealed class RotateDoorMaker() : MazeMaker<RotateDoorRecipe, RotateDoorBoard>(new RotateDoorRules())
{
    private static readonly string[] Shapes = ["lr", "ud", "lu", "ur", "rd", "ld", "lur", "urd", "lrd", "lud", "lurd"];

    public override int ThinkingSeconds => 10;

    protected override int MostChanges => 700;

    protected override int SearchLimit => 2500;

    protected override IReadOnlyList<Stretch<RotateDoorRecipe>> Stretches { get; } =
    [
        new(1, 1, 3, 3, new(3, 1, 1, 1)),
        new(2, 9, 4, 6, new(3, 1, 1, 1)),
        new(10, 24, 6, 10, new(4, 2, 2, 2)),
        new(25, 44, 10, 15, new(4, 3, 2, 4)),
        new(45, 64, 15, 21, new(5, 4, 3, 6)),
        new(65, 84, 21, 28, new(5, 5, 3, 9)),
        new(85, 100, 28, 42, new(6, 7, 5, 12)),
    ];

    protected override MazeSketch[] Sketch(RotateDoorRecipe recipe, Random random)
    {
        var tiles = new MazeSketch(new CellGrid(recipe.Size, recipe.Size))
            .Scatter("s", 1, random)
            .Scatter("g", 1, random)
            .Scatter("b", recipe.Stones, random);
        var corners = new MazeSketch(new CellGrid(recipe.Size - 1, recipe.Size - 1));
        for (var door = 0; door < recipe.Doors; door++)
            corners.Scatter(random.OneOf(Shapes), 1, random);
        return [tiles, corners];
    }

    /// <summary>
    /// A corner with a door gets a newly drawn shape, perhaps the same one; an empty corner hands
    /// over to the general change. With 7 doors on 25 corners, 28 in 100 changes redraw a door.
    /// </summary>
    protected override void Change(MazeSketch[] floors, Random random)
    {
        var corner = random.Next(floors[1].Grid.Count);
        if (floors[1][corner] != "")
            floors[1][corner] = random.OneOf(Shapes);
        else
            base.Change(floors, random);
    }

    protected override JsonMap Write(MazeSketch[] floors)
    {
        // The doors are added to a copy, so the sketches stay separate and can be changed further.
        var tiles = floors[0].Copy();
        var corners = floors[1];
        // A corner goes to the tile with its own column and row, one of the four around it: start
        // "s" with door "lr" becomes "slr". The last column and row of tiles get none.
        foreach (var corner in corners.Grid.Cells)
            tiles[tiles.Grid.At(corners.Grid.Column(corner), corners.Grid.Row(corner))!.Value] += corners[corner];
        return base.Write([tiles]);
    }

    /// <summary>
    /// The pivot is read from the board after the move, whose last push is this one.
    /// </summary>
    protected override bool IsTwist(RotateDoorBoard before, Direction way, RotateDoorBoard after) =>
        after.LastPush.Pivot is not null;
}
