/*
 * Puts the scene loader's veils over a screen with one button and judges them by whether that
 * button can still be touched. The constructor lays the screen, a test calls the loader through
 * the table of veils or directly, lets frames or time pass, and then asks Hand what can be seen or
 * touched. Waiting comes before the checks because fades and reports may still be under way when a
 * call returns.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;
using Brelvox.Managers;
using Brelvox.UI;
using Brelvox.Utils;

namespace Brelvox.Tests.Ui;

public sealed class VeilTests
{
    /// <summary>
    /// Gives the four calls one shape, show or hide plus an optional report, so that one theory can
    /// run them all; each entry fixes its own fade time.
    /// </summary>
    private static readonly Dictionary<string, Action<bool, Action?>> Veils = new()
    {
        ["gradient"] = (on, then) => SceneLoader.Instance.LoadingGradient(on, 0.3f, then),
        ["black"] = (on, then) => SceneLoader.Instance.LoadingBlack(on, 0.1f, then),
        ["monthly"] = (on, then) => SceneLoader.Instance.LoadingMonthlyCountdown(on, 0.3f, then),
        ["connecting"] = (on, then) => SceneLoader.Instance.LoadingRedConnecting(on, 0.1f, then),
    };

    /// <summary>
    /// xUnit builds the class anew for each case, so each one starts with its own screen and
    /// button.
    /// </summary>
    public VeilTests() => Make.Button(Hand.NewScreen(), "blue", "behind", new Vector2(200, 100), new Vector2(-800, 0), null);

    /// <summary>
    /// Four veils times seven strings make 28 cases. For example "+....-.+" shows, waits four
    /// frames, hides, waits one frame and shows again, so the veil must be there at the end.
    /// </summary>
    public static MatrixTheoryData<string, string> Calls =>
        new(Veils.Keys, ["+-", "+.-", "+....-+", "+....-.+", "+-+-", "++-", "-+"]);

    /// <param name="calls">+ shows, - hides, a dot lets a frame pass.</param>
    [Theory]
    [MemberData(nameof(Calls))]
    public void The_last_call_decides_however_fast_they_follow(string veil, string calls)
    {
        var lastWasReported = false;
        for (var i = 0; i < calls.Length; i++)
        {
            // Just the last call carries a report, so the flag can't be set by an earlier one. A
            // string must therefore end in + or -, not in a dot, or the flag would stay false.
            if (calls[i] == '.')
                World.Current.Step();
            else
                Veils[veil](calls[i] == '+', i == calls.Length - 1 ? () => lastWasReported = true : null);
        }
        Hand.Pass(2);

        Assert.True(lastWasReported);
        Assert.Equal(calls.EndsWith('-'), Hand.CanTouch("behind"));
    }

    [Fact]
    public void A_veil_can_be_shown_again_from_the_report_of_its_end()
    {
        var gradient = Veils["gradient"];
        // The third call is made from inside the report of the second, while the loader is still
        // busy ending the hide. What that hide has left to do must not undo it.
        gradient(true, () => gradient(false, () => gradient(true, null)));
        Hand.Pass(2);

        Assert.False(Hand.CanTouch("behind"));
    }

    [Fact]
    public void The_back_key_rests_while_a_request_is_covered()
    {
        var (backs, isAnswered) = (0, false);
        AndroidEscapeKeyHandler.Instance.SetOnEscape(() => backs++);
        SceneLoader.Instance.Run(() =>
            BlackFader.During(async () =>
            {
                // Keeps the request open until the test flips the flag, so the first press of the
                // back key surely falls within it.
                await Wait.Until(() => isAnswered);
                return true;
            })
        );

        Hand.Back();
        isAnswered = true;
        Hand.Back();

        Assert.Equal(1, backs);
        Assert.True(Hand.CanTouch("behind"));
    }

    [Fact]
    public void A_request_that_breaks_down_leaves_neither_a_veil_nor_a_dead_back_key()
    {
        var backs = 0;
        AndroidEscapeKeyHandler.Instance.SetOnEscape(() => backs++);
        // The exception comes before any task exists, so there is nothing to await. The type
        // argument is written out because a lambda that just throws gives the compiler nothing to
        // infer it from.
        SceneLoader.Instance.Run(() => BlackFader.During<bool>(() => throw new FormatException("a reply of another kind")));
        Hand.Pass(1);

        Hand.Back();

        Assert.Equal(1, backs);
        Assert.True(Hand.CanTouch("behind"));
    }

    [Fact]
    public void A_scene_that_cannot_be_opened_is_told_of_and_leaves_no_veil()
    {
        SceneLoader.Instance.ShowAssetBundleLoader();
        SceneLoader.Instance.LoadAssetBundleScene("_Nowhere");
        Hand.Pass();

        Assert.True(Hand.Sees("ローディング/ひらけなかった"));
        Hand.Tap("閉じる");
        Assert.True(Hand.CanTouch("behind"));
    }

    [Fact]
    public void A_download_that_is_over_at_once_is_not_seen_and_the_next_begins_at_nothing()
    {
        var scenes = SceneLoader.Instance;
        scenes.ShowAssetBundleLoader();
        scenes.UpdateDownloadingProgress(1);
        Hand.Pass(1.8);
        // Both must be false: the number is hidden, yet the veil covers the button.
        Assert.False(Hand.Sees("100") || Hand.CanTouch("behind"));

        scenes.UpdateDownloadingProgress(0);
        // The number is still unseen after 0.8 and there after 1.3. The 1.8 above is longer than
        // that, so it is the finished download, not too short a wait, that kept the 100 away.
        Hand.Pass(0.8);
        Assert.False(Hand.Sees("0"));
        Hand.Pass(0.5);
        Assert.True(Hand.Sees("0"));
    }

    [Fact]
    public void Only_a_long_wait_for_a_game_is_told()
    {
        Veils["monthly"](true, null);
        // Single demands that the label exists from the beginning. The wait shows in the alpha of
        // its group, which is 0 after 0.8 and 1 after 1.3.
        var words = World.Current.Root.AllBelow<Label>().Single(label => label.Text == LocalText.Get("ローディング/よみこみ中"));
        Hand.Pass(0.8);
        Assert.Equal(0, words.Node.Group().Alpha);
        Hand.Pass(0.5);
        Assert.Equal(1, words.Node.Group().Alpha);
    }
}
