using Brelvox.Engine.Storage;
using Core;
using Games.Kit;

namespace Brelvox.Questions;

/// <summary>What every recipe of a <see cref="MazeMaker{TRecipe, TBoard}"/> says: how often the game's own idea must come up on the shortest way.</summary>
public abstract record MazeRecipe(int Twists);

/// <summary>
/// Chance alone rarely draws a long maze that needs the game's idea. So a sketch is changed a little, again and again,
/// and a change stays unless it makes the shortest way shorter or plainer, or leaves fewer wrong turns beside it.
/// </summary>
public abstract class MazeMaker<TRecipe, TBoard>(BoardRules<Direction> rules) : BoardMaker<TRecipe>(rules)
    where TRecipe : MazeRecipe
    where TBoard : Board<Direction>
{
    /// <summary>A sketch is judged by the moves that its shortest way lacks. So much the other wants count.</summary>
    private const double MovesATwistIsWorth = 2,
        MovesAPositionIsWorth = 0.5,
        MovesAShortcutIsWorth = 0.25;

    /// <summary>The stretches below this number teach the rules, and may do so in a corridor.</summary>
    private const int BroadFrom = 15;

    protected override int MostTries => 128;

    /// <summary>A sketch that is not good after so many changes is dropped.</summary>
    protected virtual int MostChanges => 3000;

    /// <summary>
    /// The positions that the solver should meet for each move of its way. Where the walker's cell is all the state there is,
    /// a stretch can therefore have no more moves than its free cells divided by this.
    /// </summary>
    protected virtual double Breadth => 2;

    /// <summary>The first, random sketch: one for each floor or maze of the question.</summary>
    protected abstract MazeSketch[] Sketch(TRecipe recipe, Random random);

    /// <summary>Whether the game's own idea comes up in this move of the shortest way.</summary>
    protected virtual bool IsTwist(TBoard before, Direction way, TBoard after) => false;

    protected virtual JsonMap Write(MazeSketch[] floors) => new() { ["maze"] = floors[0].Rows() };

    protected virtual void Change(MazeSketch[] floors, Random random) => random.OneOf(floors).Stir(random);

    protected sealed override JsonMap? Draw(TRecipe recipe, Random random)
    {
        var stretch = Stretches.First(stretch => ReferenceEquals(stretch.Recipe, recipe));
        var aim = random.Next(stretch.FewestMoves, stretch.MostMoves + 1);
        var kept = Sketch(recipe, random);
        var best = Judge(kept, stretch, aim);
        for (var change = 0; change < MostChanges && best.Lack > 0; change++)
        {
            var changed = Array.ConvertAll(kept, floor => floor.Copy());
            Change(changed, random);
            var found = Judge(changed, stretch, aim);
            if (found.Lack <= best.Lack)
                (kept, best) = (changed, found);
        }
        return best.HasTwists ? Write(kept) : null;
    }

    private (double Lack, bool HasTwists) Judge(MazeSketch[] floors, Stretch<TRecipe> stretch, int aim)
    {
        var question = Write(floors);
        if (Rules.Check(question).Any() || Rules.Solve(question, SearchLimit) is not { } solution)
            return (double.MaxValue, false);
        var moves = solution.Moves.Count;
        var twists = Math.Max(0, stretch.Recipe.Twists - Twists(question, solution));
        var positions = stretch.Last >= BroadFrom && solution.Positions is { } met ? Math.Max(0, Breadth * moves - met) : 0;
        var lack = Math.Abs(aim - moves) + MovesATwistIsWorth * twists + MovesAPositionIsWorth * positions;
        if (
            lack == 0
            && (Rules.HasStages && Rules.Shortcuts(question, solution, stretch.Last).Any() || IsLucky(question, stretch))
        )
            lack = MovesAShortcutIsWorth;
        return (lack, twists == 0);
    }

    private bool IsLucky(JsonMap question, Stretch<TRecipe> stretch) =>
        stretch.FewestBlindPresses > 0
        && (
            !Guessing.Takes(stretch.FewestBlindPresses, Rules, question)
            || Guessing.CanGetLost(((BoardRules<Direction>)Rules).Read(question))
        );

    /// <summary>How often the game's own idea comes up on the way. A game with further buttons counts for itself.</summary>
    protected virtual int Twists(JsonMap question, Solution solution)
    {
        var board = (TBoard)((BoardRules<Direction>)Rules).Read(question);
        var twists = 0;
        foreach (var way in solution.Moves.Select(Enum.Parse<Direction>))
        {
            var before = (TBoard)board.Copy();
            board.Apply(way);
            if (IsTwist(before, way, board))
                twists++;
        }
        return twists;
    }
}
