/*
 * Checks rules and popups of the challenge planet with data made up in the test instead of a
 * played game. Some tests call a rule such as UnlockNext directly, some put a single popup on an
 * empty screen, and others open a scene whose requests get the replies laid down with Answer.
 * Steps supplies the bare steps they share, and each test sets only the fields it is about.
 */
using System.Numerics;
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Sound;
using Brelvox.Engine.Time;
using Brelvox.UI;
using Brelvox.UI.Challenge;
using Difficulty = Brelvox.Models.ChallengeMenuResponse.QuestionDifficulty;
using Step = Brelvox.Models.ChallengeMenuResponse.CometSubQuestion;

namespace Brelvox.Tests.Screens;

/// <summary>What the game's own server never brings about: three steps, long rankings, odd replies.</summary>
public sealed class ChallengePartsTests() : ScreenTest(SceneName.SCENE_CHALLENGE)
{
    /// <summary>
    /// The digits show which steps are open afterwards, and null stands for a comet that has ended.
    /// Of four steps, ending the second opens the third, 0010; the fourth opens only if the third
    /// was solved, while earlier steps open the next even after a failure.
    /// </summary>
    [Theory]
    [InlineData(4, 0, false, "0100")]
    [InlineData(4, 1, true, "0010")]
    [InlineData(4, 2, true, "0001")]
    [InlineData(4, 2, false, null)]
    [InlineData(4, 3, true, null)]
    [InlineData(3, 1, false, "001")]
    [InlineData(3, 2, true, null)]
    public void AnEndedStepOpensTheNextOrEndsTheComet(int count, int ended, bool isCorrect, string? open)
    {
        // A static switch, so each case sets it to suit its own number of steps and doesn't
        // inherit the last test's value.
        ChallengeMenu.IS_RENEWAL = count == 4;
        var steps = Steps(count);
        // The legend is locked again after the master, whatever the server has said.
        steps[^1].openable = ended == 1;
        var goesOn = ChallengeMenu.UnlockNext(steps, ended, isCorrect);
        // Steps starts with all steps closed, so the ended one reads 0 as well and a 1 marks what
        // the call has opened.
        Assert.Equal(open, goesOn ? string.Concat(steps.Select(step => step.openable ? 1 : 0)) : null);
    }

    /// <summary>
    /// The cases fix which remark wins: 320 seconds beat a second visit, and a first-try success
    /// beats a quick one. Sixty seconds still count as under a minute, 61 do not.
    /// </summary>
    [Theory]
    [InlineData(false, 3, 10, 1, "不正解/メッセージ")]
    [InlineData(true, 1, 320, 2, "長い間考え")]
    [InlineData(true, 1, 20, 2, "入り直してから正解")]
    [InlineData(true, 1, 20, 1, "回答1回目で正解")]
    [InlineData(true, 2, 60, 1, "回答時間が1分未満")]
    [InlineData(true, 2, 61, 1, "回答2回目で正解")]
    public void TheCaptainCommentsOnHowAStepWent(bool cleared, int answers, float seconds, int opened, string words)
    {
        // The result goes into the first step while Medium is asked for, so the captain speaks
        // about the step before the named one.
        var steps = Steps(4);
        (steps[0].cleared, steps[0].answers_count) = (cleared, answers);
        Assert.Contains(
            words,
            CaptainMessages.Choose(steps, Difficulty.Medium, new() { thinking_time = seconds, sub_question_open_count = opened })
        );
    }

    [Fact]
    public async Task OfThreeStepsTheLockedOnesSayWhatComesFirst()
    {
        object[] steps =
        [
            new { id = 1, openable = true },
            new
            {
                id = 2,
                openable = true,
                show_animation = true,
            },
            new { id = 3 },
        ];
        Answer("/comet_medals", new { });
        Answer(
            "/comet_questions",
            new
            {
                questions = new object[]
                {
                    new
                    {
                        id = 1,
                        start_date = "soon",
                        end_date = "2026-03-14",
                        sub_questions = steps,
                    },
                    new
                    {
                        id = 2,
                        start_date = "2026-03-15",
                        end_date = "2026-03-31",
                        sub_questions = steps,
                    },
                    new { id = 3, end_date = "2026-04-14" },
                },
            }
        );
        // Neither a start date that can't be read nor a comet without start date and steps may
        // stop the list. The one range on show belongs to the comet with id 2, at the first place.
        await Open(SceneName.SCENE_CHALLENGE, seconds: 4);
        Assert.Equal(
            ["03/15 - 03/31", "", "- - - - -", "- - - - -"],
            Enumerable.Range(1, 4).Select(place => Find($"comet {place}")!.GetBelow<Label>()!.Text)
        );
        Assert.False(Hand.CanTouch("comet 3"));

        await Tap("comet 1", thenSeconds: 2);
        // The second step is marked for its opening animation, and until that is over no step
        // takes a tap.
        Assert.False(Hand.CanTouch("Easy"));
        await Until(() => Hand.CanTouch("Hard"));
        // The third step is locked but still takes a tap, answering with the step that has to come
        // first; the back key then closes that notice alone.
        Hand.Tap("Hard");
        Assert.True(Shows("raveru/モード選択/つぎは、マスターにちょうせんしてみよう！"));
        await PressBackKey();
        Assert.True(Hand.CanTouch("Medium"));
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    // Of a comet that has gone by, the third was open before.
    [InlineData(3, 1)]
    public void AStepThatOpensStandsInTheMiddleWithAllThatAreOpen(int open, int opened)
    {
        ChallengeMenu.IS_RENEWAL = true;
        var steps = Steps(4);
        foreach (var step in steps[..open])
            step.openable = true;
        steps[opened].show_animation = true;
        var popup = ChallengeMenuDifficultyPopup.Create(Hand.NewScreen(), 4);
        popup.Setup((_, _) => { }, new() { sub_questions = steps });
        popup.Show(false, false, false);
        Hand.Pass(2);
        // Cards are recognised by a node name that is a difficulty. Taking the first ones relies
        // on the tree holding them in the order of the steps.
        var cards = popup.Node.AllBelow<Image>().Where(image => Enum.TryParse<Difficulty>(image.Node.Name, out _)).Take(open);
        // The mean of the open cards' positions must be the middle of the row, within one unit: a
        // single card stands on it, two stand evenly to either side.
        Assert.Equal(popup.Node.Child("steps")!.CanvasCentre.X, cards.Average(card => card.Node.CanvasCentre.X), 1f);
    }

    [Fact]
    public void TheGateCallsBackAtItsMomentsAndStopsTapsUntilTheLast()
    {
        var screen = Hand.NewScreen();
        Make.Button(screen, "blue", "behind", new Vector2(300, 100), default, null);
        var gate = ChallengeMenuGate.Create(screen);
        var start = GameTime.Now;
        var moments = new List<double>();
        gate.OpenGate(Note, true, Note, false);
        // Asked to play again while already playing, the gate must not add a second set of calls:
        // four callbacks are handed over, but two moments are expected.
        gate.PlaySequence(Note, showWhiteFadeout: true, Note, isGoldenGate: false);
        Hand.Until(() => Hand.CanTouch("behind"), "the open gate");
        // Compared in pairs with a tolerance of 0.11, as time moves on in frames. The taps came
        // through just before, so the last moment must be in the list by now.
        Assert.Equal([0.6, 3.15], moments, (expected, actual) => Math.Abs(expected - actual) < 0.11);

        void Note() => moments.Add(GameTime.Now - start);
    }

    /// <summary>
    /// The sending popup is the counter-check; without it, silence could just as well come from a
    /// mixer that plays nothing at all.
    /// </summary>
    [Theory]
    [InlineData("notice", false)]
    [InlineData("medal", false)]
    [InlineData("sending", true)]
    public void TheNoticeAndTheMedalOpenWithoutThePopupsSound(string popup, bool isHeard)
    {
        var screen = Hand.NewScreen();
        var mixer = AudioManager.Instance!.Mixer;
        if (popup == "notice")
            ChallengeMenuDifficultyNotAvailablePopup.Create(screen).Show("first the training");
        else if (popup == "medal")
            ChallengeMenuCongratulationsPopup.Create(screen).Show();
        else
            ChallengeMenuProcessingPopup.Create(screen).Show();
        // One frame lets a popup start its sound before the mixer is asked for samples.
        World.Current.Step();
        var samples = new float[SoundMixer.Rate];
        mixer.Fill(samples);
        Assert.Equal(isHeard, samples.Any(sample => sample != 0));
    }

    [Fact]
    public async Task TheRankingGrowsAtTheEndThatIsPulled()
    {
        await Open(SceneName.MAIN_MENU);
        var ranking = ChallengeMenuRankingPopup.Create(World.Current.Scene);
        // The three pages hold 45 to 54, 21 to 40, and 55 to 56, so both ends have something left
        // to fetch.
        Answer("/result_around", Page(45, 10));
        Answer("/result_before", Page(21, 20));
        Answer("/result_after", Page(55, 2));
        ranking.Setup(
            new()
            {
                user = new() { nickname = "child 47" },
                questions = [new() { id = 9, sub_questions = Steps(4) }],
            }
        );
        ranking.SetRankingToLatest();
        ranking.Show();
        await Pass(1);
        // No step has been chosen by a tap yet; the list is empty and a pull must leave it so.
        await Pull(400);
        Assert.Empty(Rows());
        Assert.False(Shows("comet tab 2"));

        await Tap("step tab 2");
        // A short pull of 100 must fetch nothing, whereas 400 at the upper end and 4000 the other
        // way do.
        await Pull(100);
        Assert.Equal(10, Rows().Count);
        await Pull(400);
        await Pull(-4000);
        // Twenty rows from the page before and ten from the first page are expected as 21 to 50
        // without a gap, although the first page came as 45 to 54. The last two keep 55 and 56.
        Assert.Equal([.. Enumerable.Range(21, 30), 55, 56], Rows().Select(row => row.GetUser().index));
        Assert.Equal("child 47", Rows().Single(row => row.isCurrentUser).GetUser().nickname);
        Assert.True(Shows("007") && Hand.CanTouch("step tab 1"));

        static object Page(int first, int count) =>
            new
            {
                cleared_users = Enumerable
                    .Range(first, count)
                    .Select(index => new
                    {
                        nickname = $"child {index}",
                        medals = 7,
                        index,
                    })
                    // A gap in a page is skipped.
                    .Append(null),
            };
        // Sorted from top to bottom by position, so the order in the tree, where rows may be added
        // in front, doesn't matter.
        List<ChallengeMenuRankingListItem> Rows() =>
            [.. ranking.Node.AllBelow<ChallengeMenuRankingListItem>().OrderByDescending(row => row.Node.Y)];
        // A positive value drags downwards. The pointer first moves 30 units that way and then the
        // full distance, and the wait at the end leaves time for a page to arrive.
        async Task Pull(float down)
        {
            var middle = Find("solvers")!.CanvasCentre;
            World.Current.Input.PointerPressed(middle);
            foreach (var way in new[] { 30 * MathF.Sign(down), down })
            {
                World.Current.Input.PointerMoved(middle - new Vector2(0, way));
                await Pass(0.2);
            }
            Hand.Release();
            await Pass(1.5);
        }
    }

    [Fact]
    public async Task TheRankingOfAnotherCometBeginsWithItsFirstStep()
    {
        await Open(SceneName.MAIN_MENU);
        var ranking = ChallengeMenuRankingPopup.Create(World.Current.Scene);
        Answer("/result_around", new { });
        ranking.Setup(
            new()
            {
                user = new(),
                questions =
                [
                    new() { id = 8, sub_questions = Steps(4, firstId: 80) },
                    new() { id = 9, sub_questions = Steps(4, firstId: 90) },
                ],
            }
        );
        ranking.SetRankingToLatest();
        ranking.Show();
        await Pass(1);
        // Drops the requests made while opening, so the notes hold just those caused by the tabs.
        Server.Forget();
        foreach (var tab in (string[])["step tab 3", "comet tab 2", "comet tab 1", "step tab 2"])
            await Tap(tab);

        // The latest comet, id 9, is already chosen and sits on the second tab. Its third step
        // asks for 92, tapping its own tab asks for nothing, the other comet begins at 80, and its
        // second step is 81.
        Assert.Equal(["92", "80", "81"], Server.Notes.Select(note => note.Split('/')[2]));
    }

    /// <summary>
    /// Numbers the steps upwards from firstId, so 90 gives 90 to 93. All else but the three tries
    /// keeps its default, which leaves them locked and unsolved.
    /// </summary>
    private static Step[] Steps(int count, int firstId = 0) =>
        [.. Enumerable.Range(firstId, count).Select(id => new Step { id = id, maximum_answers = 3 })];
}
