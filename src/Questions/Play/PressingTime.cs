using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Games.Kit;

namespace Brelvox.Questions.Play;

/// <summary>What a child who presses anything spends in the real game, in seconds.</summary>
/// <param name="Press">On a press. Where the game has a button for a finished board, that one is pressed each time too.</param>
/// <param name="Answer">From the press that solves a question until the next question takes one.</param>
public sealed record PressingTime(double Press, double Answer)
{
    private const int PressesEach = 60,
        Seed = 1;

    /// <summary>The average over these questions.</summary>
    public static PressingTime Of(GameRules rules, IReadOnlyList<JsonMap> questions)
    {
        var press = rules.Blind(questions[0])!.Seconds ?? ToPress(rules, questions);
        return new(press, questions.Average(question => ToAnswer(rules, question)));
    }

    private static double ToPress(GameRules rules, IReadOnlyList<JsonMap> questions)
    {
        var presses = 0;
        var seconds = questions.Sum(question =>
            PlayingTime.InGame(rules.Qtype, question, player => PressAnything(player, rules.Blind(question)!, ref presses))
        );
        return Math.Max(BlindChild.QuickestTouch, seconds / Math.Max(1, presses));
    }

    /// <summary>The game and the child's own board go side by side, until that is solved.</summary>
    private static double PressAnything(TestPlayer player, BlindChild child, ref int presses)
    {
        var random = new Random(Seed);
        var start = GameTime.Real;
        for (var left = PressesEach; left > 0; left--)
        {
            var move = child.Press(random);
            if (child.IsSolved)
                break;
            presses++;
            if (move is null)
                player.Game.Restart();
            else
                player.Make(move);
            WaitUntil(player, player.IsReady);
            if (player.Moves.GoButton is not { } go)
                continue;
            player.Make(Gesture.Tap(go.CanvasCentre));
            WaitUntil(player, player.IsReady);
        }
        return GameTime.Real - start;
    }

    private static double ToAnswer(GameRules rules, JsonMap question) =>
        PlayingTime.InGame(
            rules.Qtype,
            question,
            player =>
            {
                var start = GameTime.Real;
                foreach (var move in rules.MovesToShow(question)!)
                {
                    WaitUntil(player, player.IsReady);
                    start = GameTime.Real;
                    player.Make(move);
                }
                WaitUntil(player, () => player.Right > 0 && player.IsReady());
                return GameTime.Real - start;
            }
        );

    private static void WaitUntil(TestPlayer player, Func<bool> condition)
    {
        if (!player.WaitUntil(condition))
            throw new UnplayableException($"\"{player.Game.GetQuestionInfo().name}\" takes no more presses");
    }
}
