using Brelvox.Engine.Storage;
using Core;
using Games.Kit;

namespace Brelvox.Questions;

/// <summary>What every recipe of a <see cref="MazeMaker{TRecipe, TBoard}"/> says: how often the game's own idea must come up on the shortest way.</summary>
public abstract record MazeRecipe(int Twists);

/// <summary>
/// Chance alone rarely draws a long maze that needs the game's idea. So a sketch is changed a little, again and again,
/// and a change stays unless it makes the shortest way shorter or plainer.
/// </summary>
public abstract class MazeMaker<TRecipe, TBoard>(BoardRules<Direction> rules) : BoardMaker<TRecipe>(rules)
    where TRecipe : MazeRecipe
    where TBoard : Board<Direction>
{
    private const int MovesATwistIsWorth = 2;

    protected override int MostTries => 128;

    /// <summary>A sketch that is not good after so many changes is dropped.</summary>
    protected virtual int MostChanges => 3000;

    /// <summary>The first, random sketch: one for each floor or maze of the question.</summary>
    protected abstract MazeSketch[] Sketch(TRecipe recipe, Random random);

    /// <summary>Whether the game's own idea comes up in this move of the shortest way.</summary>
    protected abstract bool IsTwist(TBoard before, Direction way, TBoard after);

    protected virtual JsonMap Write(MazeSketch[] floors) => new() { ["maze"] = floors[0].Rows() };

    protected virtual void Change(MazeSketch[] floors, Random random) => floors[random.Next(floors.Length)].Stir(random);

    protected sealed override JsonMap? Draw(TRecipe recipe, Random random)
    {
        var stretch = Stretches.First(stretch => ReferenceEquals(stretch.Recipe, recipe));
        var aim = random.Next(stretch.FewestMoves, stretch.MostMoves + 1);
        var kept = Sketch(recipe, random);
        var best = Measure(kept);
        for (var change = 0; change < MostChanges && Lack(best) > 0; change++)
        {
            var changed = Array.ConvertAll(kept, floor => floor.Copy());
            Change(changed, random);
            var found = Measure(changed);
            if (Lack(found) > Lack(best))
                continue;
            kept = changed;
            best = found;
        }
        return best.Twists >= recipe.Twists ? Write(kept) : null;

        int Lack((int Moves, int Twists) way) =>
            Math.Abs(aim - way.Moves) + MovesATwistIsWorth * Math.Max(0, recipe.Twists - way.Twists);
    }

    private (int Moves, int Twists) Measure(MazeSketch[] floors)
    {
        var question = Write(floors);
        if (Rules.Check(question).Any())
            return default;
        var board = (TBoard)((BoardRules<Direction>)Rules).Read(question);
        var moves = board.Solve(SearchLimit) ?? [];
        var twists = 0;
        foreach (var way in moves)
        {
            var before = (TBoard)board.Copy();
            board.Apply(way);
            if (IsTwist(before, way, board))
                twists++;
        }
        return (moves.Count, twists);
    }
}
