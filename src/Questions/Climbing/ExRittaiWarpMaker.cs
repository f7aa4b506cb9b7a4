/*
 * Draws questions whose way leads over pads through several mazes. Draw gets the mazes from
 * GardenSketch, and a Chain marks start, pads and goal in them; Write turns them into a question,
 * which is solved to see whether its way takes just as many warps as the recipe has twists. Draw
 * and Chain share the Codes arrays of the sketches, so the marks of a failed attempt must be wiped
 * before the next.
 */
using Brelvox.Engine.Storage;
using Games.ExRittaiWarp;
using Games.Kit;
using Games.Rittai;

namespace Brelvox.Questions.Climbing;

/// <param name="Maze">Its ladders, bridges and stones are those of each maze; its twists and pairs those of the whole question.</param>
public sealed record ExRittaiWarpRecipe(int Mazes, RittaiRecipe Maze);

/// <summary>Draws mazes that fall into regions, and strings some of these together with pads. The pairs that are left over lead into dead ends.</summary>
public sealed class ExRittaiWarpMaker() : BoardMaker<ExRittaiWarpRecipe>(new ExRittaiWarpRules())
{
    public override int ThinkingSeconds => 14;

    protected override int MostTries => 3000;

    /// <summary>
    /// Gather stops after the batch that brings as many boards as are kept, so Make has little
    /// choice among equally hard ones.
    /// </summary>
    protected override int Choice => 1;

    protected override IReadOnlyList<Stretch<ExRittaiWarpRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 3, new(2, new(6, 1, 0, Ladders: 0, Bridges: 0, Stones: 0, Pairs: 1) { IsBare = true })),
        new(2, 4, 3, 6, new(2, new(6, 1, 0, Ladders: 1, Bridges: 0, Stones: 0, Pairs: 1) { IsBare = true })),
        new(5, 8, 3, 7, new(2, new(6, 1, 0, Ladders: 0, Bridges: 1, Stones: 0, Pairs: 2))),
        new(9, 19, 5, 10, new(2, new(6, 2, 0, Ladders: 1, Bridges: 1, Stones: 0, Pairs: 2))),
        new(20, 34, 7, 12, new(3, new(6, 2, 0, Ladders: 1, Bridges: 1, Stones: 1, Pairs: 3))),
        new(35, 49, 10, 16, new(2, new(8, 3, 0, Ladders: 2, Bridges: 2, Stones: 1, Pairs: 4))),
        new(50, 69, 12, 19, new(3, new(8, 3, 0, Ladders: 2, Bridges: 2, Stones: 2, Pairs: 5))),
        new(70, 86, 16, 24, new(3, new(8, 4, 0, Ladders: 2, Bridges: 2, Stones: 2, Pairs: 7))),
        new(87, 100, 21, 32, new(3, new(10, 5, 0, Ladders: 3, Bridges: 3, Stones: 3, Pairs: 8))),
    ];

    protected override JsonMap? Draw(ExRittaiWarpRecipe recipe, Random random)
    {
        const int Attempts = 8;
        var mazes = Enumerable.Range(0, recipe.Mazes).Select(_ => GardenSketch.Draw(recipe.Maze, random)).ToList();
        // These are copies, because Lay writes into the sketches' own Codes even when it gives up
        // halfway.
        var bare = mazes.ConvertAll(maze => maze.Codes.ToArray());
        for (var attempt = 0; attempt < Attempts; attempt++)
        {
            // The question can be written only once Lay has succeeded. The middle condition always
            // holds and just gives the question its name.
            if (
                new Chain(mazes, random).Lay(recipe.Maze)
                && Write(mazes) is var question
                && WarpsOnTheWay(question) == recipe.Maze.Twists
            )
                return question;
            foreach (var (codes, maze) in bare.Zip(mazes))
                codes.CopyTo(maze.Codes, 0);
        }
        return null;
    }

    private static JsonMap Write(List<GardenSketch> mazes)
    {
        var question = new JsonMap();
        // Each key of the stage gets a value: with 2 mazes, those from the third on hold the
        // single line "0".
        foreach (var (place, key) in ExRittaiWarpStage.Keys.Index())
            question[key] = place < mazes.Count ? mazes[place].Lines : ["0"];
        return question;
    }

    /// <summary>A pad that lies in the way has to be taken there and back: that shows as too many warps.</summary>
    private static int WarpsOnTheWay(JsonMap question)
    {
        var board = new ExRittaiWarpRules().Read(question);
        // Counting also walks: Apply moves the board on, so the footing is looked at after each
        // leg. Without a solution the count is 0, which fails a recipe with twists.
        return (board.Solve() ?? []).Count(leg => board.Apply(leg) && board.Stage.IsLivePad(board.Footing.Cell));
    }

    private sealed record Region(GardenSketch Maze, List<Footing> Places);

    private sealed class Chain(List<GardenSketch> mazes, Random random)
    {
        /// <summary>
        /// Each Chain begins with all useful regions again, so a new attempt may choose those that
        /// the last one used up.
        /// </summary>
        private readonly List<Region> unused =
        [
            .. mazes.SelectMany(maze => maze.UsefulRegions.Select(places => new Region(maze, places))),
        ];
        private readonly List<Region> used = [];

        /// <returns>False when regions or free places ran out.</returns>
        public bool Lay(RittaiRecipe recipe)
        {
            // The shuffled numbers are dealt out to the way first, then to the dead ends. With 5
            // pairs, 3 twists and the order 4, 1, 5, 2, 3 the way gets 4, 1 and 5. A recipe needs
            // at least as many pairs as twists, or the slice throws.
            var numbers = Enumerable.Range(1, recipe.Pairs).ToArray();
            random.Shuffle(numbers);
            if (
                Take(region => region.Maze == mazes[0]) is not { } here
                || Far(here, random.OneOf(here.Places), here.Maze.SuitsStart) is not { } entry
            )
                return false;
            here.Maze.Codes[entry.Cell] = entry.IsUp ? ExRittaiWarpStage.BlockStart : ExRittaiWarpStage.GroundStart;
            foreach (var number in numbers[..recipe.Twists])
            {
                // The exit is the free place farthest from the entry, so that the walker has to
                // cross the region.
                if (Link(here, Far(here, entry, _ => true), number) is not { } next)
                    return false;
                (here, entry) = next;
            }
            if (Far(here, entry, place => place.IsUp && IsClearOfBridges(here, place)) is not { } goal)
                return false;
            here.Maze.Codes[goal.Cell] = BlockStage.Goal;
            foreach (var number in numbers[recipe.Twists..])
            {
                // Link adds to the used regions, so a dead end may lead on into another one.
                var from = random.OneOf(used);
                if (Link(from, Anywhere(from), number) is null)
                    return false;
            }
            // This has to come last: blocks of dead ends are spared only when their regions are
            // among the used ones by now.
            foreach (var maze in mazes.Where(_ => recipe.IsBare))
                maze.KeepOnly(used.Where(region => region.Maze == maze).SelectMany(region => region.Places));
            return true;
        }

        /// <summary>A short bridge to the right of the goal would lie the other way.</summary>
        private static bool IsClearOfBridges(Region region, Footing place) =>
            region.Maze.Codes.ElementAtOrDefault(place.Cell + 1) != "1";

        /// <summary>Lays a pair of pads from here into a new region of another maze.</summary>
        private (Region Region, Footing Entry)? Link(Region from, Footing? exit, int number)
        {
            // The exit is tested first, so that no region is used up when there is nowhere to
            // leave from.
            if (exit is null || Take(region => region.Maze != from.Maze) is not { } to || Anywhere(to) is not { } entry)
                return null;
            // The same number at both ends makes the pair. The interpolation yields a string, so
            // the number is appended and not added.
            string Pad(Footing place) => (place.IsUp ? BlockStage.Block : $"{RittaiStage.GroundPad}") + number;
            from.Maze.Codes[exit.Value.Cell] = Pad(exit.Value);
            to.Maze.Codes[entry.Cell] = Pad(entry);
            return (to, entry);
        }

        private Region? Take(Predicate<Region> fits)
        {
            if (unused.FindAll(fits) is not [_, ..] choice)
                return null;
            used.Add(random.OneOf(choice));
            // A region is given out once, so each pair opens a new one and the links never close a
            // ring.
            unused.Remove(used[^1]);
            return used[^1];
        }

        /// <summary>At one of the region's ends, where a pad is in nobody's way.</summary>
        private Footing? Anywhere(Region region) => Far(region, random.OneOf(region.Places), _ => true);

        /// <summary>
        /// From lists the nearest places first, so the last that suits is the farthest. The cast
        /// makes an empty result null; without it a default footing would look like a real place.
        /// </summary>
        private static Footing? Far(Region region, Footing from, Func<Footing, bool> suits) =>
            region.Maze.From(from).Where(region.Maze.IsFree).Where(suits).Cast<Footing?>().LastOrDefault();
    }
}
