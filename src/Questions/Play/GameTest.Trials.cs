using Brelvox.Engine.Storage;
using Games.Kit;

namespace Brelvox.Questions.Play;

// The trials that look at more than the count of answers.
internal sealed partial class GameTest
{
    private const int Second = 30;

    private static JsonMap BareCopy(JsonMap question) => new() { ["name"] = "bare", ["sortingnum"] = question["sortingnum"] };

    private static bool WaitUntilReady(TestPlayer player) => player.WaitUntil(() => player.Game is IPlaysMoves { IsReady: true });

    /// <returns>False when half of the moves were the answer already.</returns>
    private static bool HalfSolve(TestPlayer player)
    {
        if (!player.Solve(0.5))
            return false;
        player.WaitUntil(() => player.Game is IPlaysMoves { IsReady: true } || player.Right > 0);
        return player.Right == 0;
    }

    private void LoseFinger(TestPlayer player)
    {
        if (!WaitUntilReady(player))
            return;
        var moves = GameRules.All[qtype].MovesToShow(player.Game.GetQuestionInfo().question)!;
        player.BreakOff(((IPlaysMoves)player.Game).Show(moves[0]).First());
        player.Steps(2 * Second);
        if (!player.WaitUntil(() => player.OffersButtons || player.Right > 0))
            faults.Add("after a lost finger the buttons stay locked");
        // In some games the press alone is the answer.
        if (player.Right > 0)
            return;
        player.Game.Restart();
        player.Solve();
    }

    private void UndoEverything(TestPlayer player)
    {
        if (player.Game is not ITakesBack { UndoButton: { } undo } game)
        {
            player.Solve();
            return;
        }
        if (!HalfSolve(player))
            return;
        player.Game.Skip();
        WaitUntilReady(player);
        var start = game.DeedsKey ?? game.BoardKey;
        if (game.UndoSteps > 0)
            faults.Add("undo steps outlive their question");
        if (!HalfSolve(player))
            return;
        // Once more than there are steps: that press must do nothing.
        for (var presses = game.UndoSteps + 1; presses > 0; presses--)
        {
            player.Steps(2 * Second);
            WaitUntilReady(player);
            player.Make(Gesture.Tap(undo.Node.CanvasCentre));
        }
        var end = game.DeedsKey ?? game.BoardKey;
        if (end != start)
        {
            faults.Add($"undoing every move leads to the board {end}, not back to {start}");
            return;
        }
        // The solver's way begins at the start, and the first steps are still made.
        if (game.DeedsKey is not null)
            player.Game.Restart();
        player.Solve();
    }

    /// <summary>The play has only this question, so it is mended before the skip brings it again.</summary>
    private void SkipUnreadable(TestPlayer player, JsonMap whole)
    {
        player.Steps(3 * Second);
        player.Make(Gesture.Tap(default));
        if (!player.Forgive("cannot be read"))
            faults.Add("a question without its keys is not logged as one that cannot be read");
        if (player.IsOver || !player.OffersButtons)
            faults.Add("a question that cannot be read cannot be skipped");
        foreach (var (key, value) in whole)
            player.Game.GetQuestionInfo().question[key] = value;
        player.Game.Skip();
        player.Solve();
    }

    /// <summary>A blink now and then may cost something; the usual frame must not.</summary>
    private void CountGarbage(TestPlayer player)
    {
        player.Steps(6 * Second);
        var bytes = new long[2 * Second];
        for (var frame = 0; frame < bytes.Length; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            player.Steps(1);
            bytes[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(bytes);
        if (bytes[bytes.Length / 2] is var usual and > 0)
            faults.Add($"a frame in which nothing happens makes {usual} bytes of garbage");
    }

    /// <summary>One play for each card. The deal is the same each time, since every play starts from one seed.</summary>
    private void TapEveryCard(ChoiceRules rules, JsonMap question)
    {
        var rightNames = rules.Offers(question).Where(offer => offer.IsRight).Select(offer => offer.Name).ToHashSet();
        var cards = 1;
        for (var card = 0; card < cards; card++)
            Play($"a tap on card {card}", [question], player => cards = TapCard(player, card, rightNames), right: null);
    }

    /// <returns>How many cards there are.</returns>
    private int TapCard(TestPlayer player, int card, HashSet<string> rightNames)
    {
        if (player.Game is not ChoiceGame game || !WaitUntilReady(player))
            return 0;
        foreach (var gesture in game.Uncover())
            player.Make(gesture);
        var shown = game.Shown;
        var (name, tapped) = shown[card];
        player.Make(Gesture.Tap(tapped.CanvasCentre));
        if (!player.WaitUntil(() => player.Right + player.Wrong > 0))
            faults.Add($"a tap on card {card} is no answer");
        else if (player.Right > 0 != rightNames.Contains(name))
            faults.Add($"card {card} shows \"{name}\" and is judged {(player.Right > 0 ? "right" : "wrong")}");
        else if (
            player.Wrong > 0
            && shown.Any(one => one.Card.GetBelow<AnswerLight>() is not null != rightNames.Contains(one.Name))
        )
            faults.Add($"after a miss on card {card} the right card is not the one that is lit");
        return shown.Count;
    }
}
