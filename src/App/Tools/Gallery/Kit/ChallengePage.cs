/*
 * Offers three windows filled with made-up records: the choice among three steps, a ranking and
 * the praise for a right answer. The ranking and the praise are created once with the page and
 * shown again on demand. The three steps are built anew for each showing, on a background of their
 * own that is destroyed when the popup closes.
 */
using Brelvox.UI.Challenge;

namespace Brelvox.Tools;

/// <summary>The windows of the challenge planet to which the game's own comets never lead.</summary>
public sealed class ChallengePage : WindowsPage
{
    public override string Title => "Challenge";

    protected override void AddWindows(Node page)
    {
        Offer("Three steps", () => ShowThreeSteps(page));

        var ranking = ChallengeMenuRankingPopup.Create(page);
        // Twelve places with rising medals, from 9 for the first to 108 for the twelfth. The
        // user's nickname equals that of place 3, so the list has a row with the user's own name.
        ranking.Setup(
            new()
            {
                user = new() { nickname = "Child 3" },
                questions = [new() { id = 8 }, new() { id = 9 }],
                cleared_users =
                [
                    .. Enumerable
                        .Range(1, 12)
                        .Select(place => new ChallengeMenuResponse.User
                        {
                            nickname = $"Child {place}",
                            index = place,
                            medals = place * 9,
                        }),
                ],
            }
        );
        ranking.SetRankingToLatest();
        Offer("Ranking", ranking.Show);

        var result = ChallengeMenuResultPopup.Create(page);
        result.SetOnClickedClosed(result.Hide);
        Offer(
            "Praise",
            () =>
            {
                // Both calls are told that the answer is correct; the two pages of text are set
                // before the window shows.
                result.Setup(["The first page.", "The second page."], isCorrect: true, answerSheetCallback: null);
                result.Show(isCorrect: true);
            }
        );
    }

    private static void ShowThreeSteps(Node page)
    {
        // Set before the background and the popup are created, so both are made with the flag off.
        ChallengeMenu.IS_RENEWAL = false;
        var bridge = ChallengeMenuBackground.Create(page);
        // The popup hangs below the background's node, so destroying that node in the callback
        // removes both.
        var popup = ChallengeMenuDifficultyPopup.Create(bridge.Node, 3);
        popup.Setup(
            (_, _) => bridge.Node.Destroy(),
            new()
            {
                start_date = "2026-04-01",
                end_date = "2026-04-15",
                in_progress = true,
                sub_questions =
                [
                    new() { level = 30, openable = true },
                    new()
                    {
                        level = 60,
                        openable = true,
                        show_animation = true,
                    },
                    new() { level = 90 },
                ],
            }
        );
        // The popup's Show is handed over as a callback, leaving it to the background to start it.
        bridge.Show(() => popup.Show(false, false, false), 0.1f, 0.75f);
    }
}
