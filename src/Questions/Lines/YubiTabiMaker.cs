/*
 * Makes the whole series of roads to trace with a finger. Make turns the fixed strokes into
 * questions first and then, for each entry in Mazes, calls Draw until a board passes the rules and
 * differs from those before it. Draw returns roads as text in the same form as the fixed strokes,
 * so Question can wrap both alike. The place in the list serves as maze index and, plus one, as
 * the number passed to Record.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Kit.Paths;
using Games.YubiTabi;

namespace Brelvox.Questions.Lines;

/// <summary>First the strokes of a first writing lesson, then winding roads with more and more dead ends.</summary>
public sealed class YubiTabiMaker : Maker
{
    private const int RoadWidth = 130;
    private const float Cell = 215;

    private static readonly CellField Cells = new(7, 3, Cell);

    /// <summary>
    /// Each road is a list of x,y points joined in order. The roads get narrower from row to row,
    /// from 190 down to 135, close to the 130 of the mazes.
    /// </summary>
    private static readonly (int Width, string Road)[] Strokes =
    [
        (190, "-450,0 450,0"),
        (180, "-520,-170 -250,220 250,220 520,-170"),
        (170, "-580,150 -280,-260 40,0 300,260 580,-150"),
        (160, "600,180 300,180 300,-190 -200,-190 -200,180 -600,180"),
        (150, "-620,-190 -400,290 -150,-300 120,300 380,-300 620,180"),
        (140, "-600,220 300,220 560,220 560,0 300,0 -300,0 -560,0 -560,-220 -300,-220 600,-220"),
        (135, "-640,-215 -640,225 -300,225 300,225 620,225 620,-230 300,-230 -50,-230 -330,-230 -330,0 -50,0 250,0"),
    ];

    /// <summary>Cells on the way, and dead ends beside it.</summary>
    private static readonly (int Length, int DeadEnds)[] Mazes =
    [
        (7, 1),
        (8, 1),
        (9, 1),
        (9, 2),
        (10, 2),
        (10, 2),
        (11, 2),
        (11, 3),
        (12, 3),
        (12, 3),
        (13, 3),
        (13, 3),
        (14, 3),
        (13, 4),
        (14, 4),
        (15, 4),
        (15, 4),
    ];

    public override GameRules Rules { get; } = new YubiTabiRules();

    public override List<JsonMap> Make()
    {
        // The fixed seed makes each run draw the same mazes. Changing the order or number of
        // random calls changes all mazes that follow.
        var random = new Random(1);
        var boards = Strokes.Select((stroke, index) => Question(index, stroke.Width, [stroke.Road])).ToList();
        foreach (var (length, deadEnds) in Mazes)
        {
            JsonMap? board = null;
            // There is no limit on the tries, so an entry in Mazes that can't be met would loop
            // forever.
            while (board is null || Rules.Check(board).Any() || boards.Exists(other => Rules.Form(other) == Rules.Form(board)))
                board = Draw(length, deadEnds, random) is { } roads ? Question(boards.Count, RoadWidth, roads) : null;
            boards.Add(board);
        }
        return Record([.. boards.Select((board, index) => (board, index + 1, Rules.Solve(board)!.Effort))]);
    }

    /// <summary>
    /// The index names the draft and is also stored as the maze, so that the two belong together.
    /// </summary>
    private static JsonMap Question(int index, int width, IEnumerable<string> roads) =>
        new()
        {
            ["maze"] = index,
            [Recipes.NamedDraftsKey] = new JsonMap
            {
                [RoadMaze.NameOf(index)] = new JsonMap { ["width"] = width, ["roads"] = roads.ToList<object?>() },
            },
        };

    private static IEnumerable<string>? Draw(int length, int deadEnds, Random random)
    {
        const int LongestDeadEnd = 3,
            LeastColumnsApart = 4;
        var grid = Cells.Grid;
        List<List<int>> roads = [RandomPath.Of(grid, length, random)];
        var way = roads[0];
        // Of the seven columns, the ends must be at least four apart: columns 1 and 5 pass, 1 and
        // 4 don't.
        if (Math.Abs(grid.Column(way[0]) - grid.Column(way[^1])) < LeastColumnsApart)
            return null;
        // Reads roads afresh at each call, so cells of dead ends that are still growing count as
        // taken too.
        List<int> FreeBeside(int cell) => [.. grid.Neighbours(cell).Except(roads.SelectMany(road => road))];
        // The two ends of the way never fork. The filter runs as the loop goes on, so it sees the
        // dead ends already laid.
        foreach (var fork in way[1..^1].Shuffled(random).Where(cell => FreeBeside(cell).Count > 0).Take(deadEnds))
        {
            List<int> side = [fork];
            roads.Add(side);
            // The fork itself counts in side, so a dead end reaches at most three cells beyond it.
            // It stops sooner when it is walled in.
            while (side.Count <= LongestDeadEnd && FreeBeside(side[^1]) is [_, ..] free)
                side.Add(random.OneOf(free));
        }
        // The way is one of the roads, so with 2 dead ends there must be 3 roads; fewer means that
        // too few forks had room.
        return roads.Count > deadEnds ? roads.Select(road => Polyline.Write(road.Select(cell => Cells.At(cell)))) : null;
    }
}
