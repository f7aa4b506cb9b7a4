/*
 * Reads and vets the questions of this game. Check builds the maze and looks for faults in the
 * finished tiles, so a question that cannot be read at all throws instead of being reported. Form
 * works on the raw codes and says how they change when the board is turned or mirrored.
 */
using static Games.RittaiCrash.RittaiCrashItemType;

namespace Games.RittaiCrash;

public sealed class RittaiCrashRules : BoardRules<Direction>
{
    /// <summary>The stairs' codes, clockwise.</summary>
    private static readonly string[] Stairs = ["lu", "lr", "ld", "ll"];

    public override string Qtype => "rittaicrash";

    public override RittaiCrashBoard Read(JsonMap question) => new(RittaiCrashMaze.Read(question));

    public override IEnumerable<string> Check(JsonMap question)
    {
        var maze = RittaiCrashMaze.Read(question);
        var grid = maze.Grid;
        if (grid.Cells.Any(cell => maze[cell].Items is [] or [.., Brick or Bridge]))
            yield return "has a cell that shows nothing: a lone brick, a lone bridge or an unknown code";
        if (grid.Cells.Any(cell => maze[cell].Stair is { } way && !IsTop(grid.Next(cell, way))))
            yield return "has a stair that leads to no free block";
        if (
            grid.Cells.Any(cell =>
                maze[cell].BrickGroup is { } group && grid.Neighbours(cell).Any(next => IsOtherGroup(next, group))
            )
        )
            yield return "has bricks that touch but do not fall together";

        // A stair that rises off the board has no next cell and so fails, as does one that leads
        // to a rock.
        bool IsTop(int? cell) => cell is { } top && maze[top].HasBlock && maze[top].TileType != Rock;

        bool IsOtherGroup(int cell, int group) => maze[cell].BrickGroup is { } other && other != group;
    }

    /// <summary>
    /// A turn moves a stair one place on in Stairs, with "ll" wrapping round to "lu"; a mirror
    /// swaps only left and right. Other codes stay as they are.
    /// </summary>
    public override string Form(JsonMap question) =>
        Forms.OfRows(
            question.Texts("puzzle"),
            turned: code => Array.IndexOf(Stairs, code) is var way and >= 0 ? Stairs[(way + 1) % Stairs.Length] : code,
            mirrored: code =>
                code == "ll" ? "lr"
                : code == "lr" ? "ll"
                : code
        );
}
