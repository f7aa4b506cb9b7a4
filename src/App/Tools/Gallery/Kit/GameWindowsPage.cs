/*
 * Offers the windows between choosing a game and looking back at its result, fed from Samples. One
 * stage window serves three kinds of game and is filled again before each showing. The list of
 * games opens the decision view for whichever game is selected, and the two views close separately
 * through their own streams. The asynchronous shows and hides are started through each view's Run.
 */
using R3;

namespace Brelvox.Tools;

public sealed class GameWindowsPage : WindowsPage
{
    public override string Title => "Game windows";

    protected override void AddWindows(Node page)
    {
        // The numbers are the best stars of the stages reached: "free" with 3 and 1 has two open
        // stages of four and a star count of 4 out of 12.
        ZuvaruvideResponse.Content[] games =
        [
            Samples.Game("free", 3, 1),
            Samples.Game("standard", 0),
            Samples.Game("premium", 3, 3, 3, 2),
        ];
        var stages = StageSelectWindow.Create(page);
        stages.SetClickedBackButton(stages.Hide);
        foreach (var game in games)
        {
            Offer(
                $"Stages, {game.kind}",
                () =>
                {
                    // Without a life no tap starts a play.
                    stages.SetValues(
                        game.q_type,
                        game.kind,
                        game.stages,
                        [0, 0, 0],
                        isWeekLimit: game.kind == "premium",
                        weekLife: 0,
                        isLefty: false
                    );
                    stages.Show();
                }
            );
        }

        var asleep = Samples.Game("free", 2);
        asleep.can_play = false;
        var selection = GameSelectionView.Create(page);
        var decision = GameDecisionView.Create(page);
        // Ten entries from four records: the three games appear three times, with the one that
        // can't be played in fourth place.
        selection.Initialize([.. games, asleep, .. games, .. games]);
        selection.OnCloseAsObservable.Subscribe(_ => selection.Run(() => selection.HideAsync(default)));
        decision.OnCloseAsObservable.Subscribe(_ => decision.Run(() => decision.HideAsync(default)));
        // The selection is not hidden here, so closing the decision leads back to it.
        selection.OnGameSelectAsObservable.Subscribe(game =>
        {
            decision.Initialize(game);
            decision.Run(() => decision.ShowAsync(default));
        });
        Offer("Choose a game", () => selection.Run(() => selection.ShowAsync(default)));

        var result = NormalResultNoAnimPopup.Create(page);
        Offer(
            "Past result",
            () =>
            {
                result.Show();
                result.SetValues(Samples.Result);
            }
        );
        // Uses the same popup and record as the past result, then goes on to the ranks, which need
        // the values set first.
        Offer(
            "Past ranks",
            () =>
            {
                result.Show();
                result.SetValues(Samples.Result);
                result.ShowRankInPopup();
            }
        );
    }
}
