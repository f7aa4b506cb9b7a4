/*
 * Plays the challenge planet from sign-in to ending through taps and keys, with an OnlineGame
 * whose server clock and faults the tests steer. Tests climb a ladder of helpers as far as they
 * need: SignInAsVisitor, ReachList, EnterFirstStep, then Answer or Solve for a step and Enter for
 * the next. Input goes through Hand, and the outcome is read back from OnScreen, the current World
 * or the server's own record. Steps run on after a tap, so a helper waits for its target to come
 * within reach before the next may act. Right answers come from Comet.Puzzle, counted from 0 for
 * Easy.
 */
using System.Numerics;
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.Managers;
using Brelvox.Models;
using Brelvox.Server.Comets;
using Brelvox.Tools;
using Brelvox.UI.Challenge;
using Brelvox.Utils;

namespace Brelvox.Tests.Screens;

/// <summary>The challenge planet against the real server.</summary>
public sealed class ChallengeMenuTests : IAsyncDisposable
{
    private const string Send = "raveru/問題画面/おくる",
        Close = "raveru/結果/とじる",
        Next = "raveru/結果/つぎへ",
        Collection = "raveru/メニュー/コレクション",
        Understood = "raveru/チュートリアル/わかった",
        Look = "raveru/新問題/みる",
        TryAgain = "通信エラー/もういちど",
        GiveUp = "通信エラー/やめる";
    private const string Tutorials = "/comet_read_tutorials",
        Arrivals = "/comet_watch_question_arrivals";

    private readonly OnlineGame game = new() { FramesPerLook = 15 };

    /// <summary>In the days of the very first comet there are the fewest pictures to paint.</summary>
    public ChallengeMenuTests() => game.House.Clock.Now = new DateTime(2026, 1, 4, 9, 0, 0);

    /// <summary>
    /// Worked out anew from the server's clock at each use, so a test that moves the clock gets
    /// another comet, and other answers, from then on.
    /// </summary>
    private Comet Comet => Comet.On(DateOnly.FromDateTime(game.House.Clock.Now));

    /// <summary>
    /// Works only while the page of a step is open; without an answer field it throws.
    /// </summary>
    private static string Typed => OnScreen.Find("answer field")!.Get<TextField>()!.Text;

    /// <summary>
    /// Counts the try markers in the scene that are still active: 3 on a fresh step, 2 after one
    /// wrong answer.
    /// </summary>
    private static int TriesLeft =>
        World
            .Current.Scene.AllBelow<ChallengeMenuRemainingMove>()
            .Count(move => move.State == ChallengeMenuRemainingMove.MoveState.Active);

    public ValueTask DisposeAsync() => game.DisposeAsync();

    [Fact]
    public async Task ASolvedCometEndsWithTheLegendAndFillsTheCollection()
    {
        // One near miss comes first, so the legend must be reachable although a try was lost on
        // the way.
        await EnterFirstStep();
        await Answer(Comet.Puzzle(0).Answer + 1);
        // The text is fetched with the number 2 because two tries remain, so this also checks the
        // count the child is told.
        await game.Until(() => Hand.Sees(LocalText.Get("raveru/問題画面/おしい！(Plural)", 2)));
        await game.Tap(Close);
        Assert.Equal(2, TriesLeft);
        await Solve(0);
        await Enter("Medium");
        await Solve(1);
        await Enter("Hard");
        await Solve(2);

        // The fourth step lies beyond the arrow, and its first visit passes through an
        // announcement before the number panel is offered.
        await game.Tap("arrow_right");
        await game.Tap("VeryHard");
        await game.Tap("announcement");
        await game.Until(() => Hand.CanTouch("minimize"));
        // Coming back leads straight to the legend's page, and the captain announces it only once.
        Hand.Back();
        await Enter("VeryHard");
        await Solve(3);
        await WatchEnding("raveru/エンディング画面/クリア/レジェンド");

        // Joins the texts of the first four labels in tree order, so this compares single digits
        // as they stand in the row, not a formatted number.
        Assert.Equal("4000", string.Concat(OnScreen.Find("medals")!.AllBelow<Label>().Take(4).Select(digit => digit.Text)));
        await game.Tap(Collection);
        await game.Until(() => Hand.CanTouch("medal 4"));
        Assert.Equal(4, StarsDescribed());
        Hand.Tap("medal 4");
        Assert.Equal(5, StarsDescribed());
        Hand.Back();
        // Five stars after closing and opening the collection again show that the choice of medal
        // 4 outlives the page.
        await game.Tap(Collection);
        await game.Until(() => Hand.CanTouch("medal 4"));
        Assert.Equal(5, StarsDescribed());

        Hand.Back();
        await game.Tap("ranking");
        await game.Until(() => OnScreen.Find("solver") is not null);
        Assert.True(OnScreen.Find("solver")!.Get<ChallengeMenuRankingListItem>()!.isCurrentUser);
        Assert.True(Hand.CanTouch("step tab 4"));

        // Counts the description node too if it is itself named star, since the search takes in
        // the starting node.
        static int StarsDescribed() => OnScreen.Find("description")!.WithAllBelow().Count(node => node.Name == "star");
    }

    [Fact]
    public async Task ALostCometEndsAfterUltraAndItsLastTriesAreConfirmed()
    {
        await EnterFirstStep();
        // Easy is already open, so each name is the step to enter after the current one: index 0
        // plays Easy and then enters Medium. The null ends the chain after Hard, because a lost
        // third step opens no fourth.
        foreach (var (step, next) in new[] { "Medium", "Hard", null }.Index())
        {
            // With an answer of 12 the three tries would be 13, 14 and 15. They must stay within
            // two digits, as the pad refuses a third.
            var wrong = Comet.Puzzle(step).Answer + 1;
            await Answer(wrong);
            await game.Tap(Close);
            await Answer(wrong + 1);
            await game.Tap(Close);
            // Sending the last try raises a question instead of a result, so no closing tap
            // follows here.
            await Answer(wrong + 2);
            await game.Tap("raveru/問題画面/かんがえる");
            // Going back to think must cost nothing: the try is still there and the number is
            // still typed.
            Assert.Equal((1, $"{wrong + 2}"), (TriesLeft, Typed));
            await game.Tap(Send);
            await game.Tap("raveru/送信画面/はい");
            await game.Tap(Close);
            // The way out over the medal page is the same for a lost step as for a solved one.
            await LeaveMedal();
            if (next is not null)
                await Enter(next);
        }
        await WatchEnding("raveru/エンディング画面/不正解");
        await game.Tap("comet 1");
        await game.Until(() => Hand.CanTouch("Hard"));
        Assert.True(Hand.Sees("raveru/タコ船長/メッセージ/全て解決"));
        Assert.False(Hand.CanTouch("arrow_right"));

        // A step that is over offers its solution instead of the number pad.
        await Enter("Hard");
        Hand.Tap("minimize");
        Assert.Equal((true, false), (Hand.CanTouch(Close), Hand.CanTouch("key 1")));
    }

    [Fact]
    public async Task ANewcomerIsShownRoundAndTheBackKeyLeadsOutStepByStep()
    {
        // Signs in without marking the tutorial as done, which is why the captain speaks here and
        // not in the tests that use SignInAsVisitor.
        await game.SignIn();
        Open();
        await Listen();
        await Listen();
        await game.Tap(Understood);
        await game.Tap("comet 1");
        await Enter("Easy");

        // The button blinks until the panel is raised; then an arrow points down until a digit is typed.
        var (blink, arrow) = (OnScreen.Find("first hint")!.Get<Image>()!, OnScreen.Find("second hint")!.Get<Image>()!);
        await game.Until(() => blink.Picture is not null);
        Hand.Tap("minimize", thenWait: 1);
        Assert.Equal((null, 1), (blink.Picture, arrow.Alpha));
        Hand.Tap("key 1");
        Assert.Equal(0, arrow.Alpha);

        // Three presses of the back key lead from the step to the choice of steps, to the list of
        // comets and out to the main menu.
        Hand.Back();
        await game.Until(() => Hand.CanTouch("Easy"));
        Hand.Back();
        await game.Until(() => Hand.CanTouch("comet 1"));
        Assert.False(Hand.CanTouch("Easy"));
        Hand.Back();
        await game.Until(() => Scenes.Current == SceneName.MAIN_MENU);
    }

    [Fact]
    public async Task LeavingWhileAStepUnlocksLeavesNothingInvisibleBehind()
    {
        await EnterFirstStep();
        await Solve(0);
        // The key is pressed as soon as something answers to it again, which is while the next
        // step is still being unlocked.
        await game.Until(() => AndroidEscapeKeyHandler.Instance.GetOnEscape() is not null);
        Hand.Back();
        // Gives the interrupted unlocking time to finish, so that anything it would still put on
        // the screen is there when touch is checked.
        Hand.Pass(6);
        Assert.Equal((true, false, false), (Hand.CanTouch("comet 1"), Hand.CanTouch("Easy"), Hand.CanTouch("Medium")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task ANewCometIsAnnouncedOnce(bool closedByKey)
    {
        await ReachList();
        // From 4 January the clock goes to the 18th, which falls into the comet of 01/16 to 01/31
        // checked below. The first visit must come before this jump, so that the second one finds
        // something new.
        game.House.Clock.Now = game.House.Clock.Now.AddDays(14);
        Open();
        await game.Until(() => Hand.CanTouch(Look));
        if (closedByKey)
            Hand.Back();
        else
            Hand.Tap(Look);
        await game.Until(() => Hand.CanTouch("comet 1"));
        Assert.True(Hand.Sees("01/16 - 01/31"));
        Hand.Back();
        await game.Until(() => Scenes.Current == SceneName.MAIN_MENU);

        Open();
        // The wait is the check: nobody taps an announcement away this time, so the list has to
        // come within reach by itself.
        await game.Until(() => Hand.CanTouch("comet 1"));
    }

    [Fact]
    public async Task ThePadTakesNumbersAndScribbles()
    {
        await EnterFirstStep();
        var pad = World.Current.Scene.GetBelow<DrawingPad>()!;
        // The line runs from the middle of the pad 400 units to the right, so the points at 200
        // and 300 both lie on it.
        var (from, to) = (pad.Node.CanvasCentre, pad.Node.CanvasCentre + new Vector2(400, 0));
        Stroke();
        Assert.True(IsInked(200));
        Hand.Tap("Eraser");
        Hand.TapAt((from + to) / 2);
        Hand.Pass();
        // The eraser touched the line at 200 only, so the ink at 300 must survive. This takes one
        // canvas unit for one pixel of the drawing.
        Assert.Equal((false, true), (IsInked(200), IsInked(300)));
        Hand.Tap("Clear");
        Assert.False(IsInked(300));
        Stroke();
        // The eraser was the last tool picked, so new ink also proves that clearing brings the pen
        // back.
        Assert.True(IsInked(200));

        Hand.Tap("minimize");
        // Sends an empty answer on purpose; the three tries counted after the loop show that it
        // cost nothing.
        Hand.Tap(Send);
        // A leading 0 is replaced by the next digit, a third digit is dropped, and erase takes the
        // last one off: 0, 3, 30, 30, 3.
        foreach (var (key, text) in new[] { ("key 0", "0"), ("key 3", "3"), ("key 0", "30"), ("key 9", "30"), ("erase", "3") })
        {
            Hand.Tap(key, thenWait: 0.15);
            Assert.Equal(text, Typed);
        }
        Assert.Equal(3, TriesLeft);
        // Of the two characters from the keyboard the letter is ignored and the 7 is appended to
        // the 3 left over from above.
        World.Current.Input.Typed("x7");
        Hand.Pass();
        Assert.Equal("37", Typed);
        Hand.Strike(Key.Backspace);
        Assert.Equal("3", Typed);
        // A caret in the answer would let numbers in that the pad doesn't offer.
        Hand.TapAt(OnScreen.Find("answer field")!.CanvasCentre);
        Assert.Null(World.Current.Pointer.Focus);
        // Only a tap on the picture lowers the panel.
        from += new Vector2(0, 200);
        to = from + new Vector2(0, 150);
        Stroke();
        Assert.True(Hand.CanTouch("key 1"));
        Hand.TapAt(from);
        Hand.Pass();
        Assert.False(Hand.CanTouch("key 1"));

        bool IsInked(int right) =>
            pad.textureDrawing[pad.textureDrawing.Width / 2 + right, pad.textureDrawing.Height / 2] == Colour.Black;
        // Reads from and to at the time of the call, so moving those variables moves the next
        // stroke. Each position gets a frame of its own, otherwise the pad would see no movement
        // between press and release.
        void Stroke()
        {
            World.Current.Input.PointerPressed(from);
            Hand.Step();
            World.Current.Input.PointerMoved(to);
            Hand.Step();
            Hand.Release();
            Hand.Pass();
        }
    }

    [Fact]
    public async Task APictureThatWasCutOffIsFetchedAgain()
    {
        await ReachList();
        // The list has already put the picture into the cache, in one language. Single fails if
        // neither or both are there, so the test can't damage the wrong file.
        var name = new[] { "ja", "en" }.Select(language => $"comet5-sheet-1-0-0-{language}.png").Single(DataFiles.Cache.Has);
        var whole = DataFiles.Cache.Read(name)!;
        DataFiles.Cache.Write(name, whole[..(whole.Length / 2)]);
        await game.Tap("comet 1");
        await Enter("Easy");
        Assert.Equal(whole, DataFiles.Cache.Read(name));
    }

    /// <summary>
    /// The trouble passes while its dialog is up; after a 503 the child comes anew. The answer must count once, although the server may have heard it
    /// several times. A reply that is garbled, empty or late takes one and the same road through the game, so one of them stands for the others.
    /// </summary>
    [Theory]
    [InlineData("/users/*/comet_questions", "garbage")]
    [InlineData("/users/*/comet_questions/*", "empty")]
    [InlineData("/users/*/comet_questions/*", "503")]
    [InlineData("/users/*/comet_medals", "empty")]
    [InlineData(Tutorials, "garbage")]
    [InlineData(Arrivals, "empty")]
    [InlineData("/comet_open_sub_questions", "empty")]
    [InlineData("/comet_open_sub_questions", "503")]
    [InlineData("/comet_answers", "garbage")]
    [InlineData("/Pictures/*", "garbage")]
    public async Task TroubleWithTheServerLosesNothing(string route, string fault)
    {
        // The tutorial request is sent only by a child who hasn't finished the tutorial, so that
        // route needs a newcomer; a visitor would never run into the fault.
        await (route == Tutorials ? game.SignIn() : SignInAsVisitor());
        if (route == Arrivals)
            game.House.Clock.Now = game.House.Clock.Now.AddDays(14);
        // Set after signing in, so the trouble strikes on the planet and not before it.
        game.House.Server.Faults.Set(route, fault);
        Open();
        var dialogs = 0;
        // The order is a ranking: the first entry that can be touched is dealt with. A dialog
        // therefore comes before all else, and Medium, the goal, before any further tap.
        string[] way = [GiveUp, "Medium", "RadioMessenger", Understood, Look, "comet 1", "Easy", "minimize", Next, Close];
        for (var taps = 0; await WithinReach() is var what and not "Medium"; taps++)
        {
            Assert.True(taps < 40, $"The child goes round in circles at {what}.");
            if (what == GiveUp)
                await LeaveDialog();
            else if (what == "minimize")
                await Answer(Comet.Puzzle(0).Answer);
            else
                Hand.Tap(what);
        }
        // Without a dialog the fault was never met, and the rest would prove nothing.
        Assert.NotEqual(0, dialogs);
        // Asks the server afresh instead of trusting the screen, since only its record tells how
        // often the answer was counted.
        var record = new ChallengeMenuResponse();
        await game.Do(() => record.GetQueriedCometQuestions(Comet.Number));
        Assert.True(record.queried_question!.sub_questions[0] is { cleared: true, answers_count: 1 });

        async Task<string> WithinReach()
        {
            await game.Until(() => way.Any(Hand.CanTouch));
            return way.First(Hand.CanTouch);
        }
        async Task LeaveDialog()
        {
            dialogs++;
            // The fault goes before the button is tapped, so the repeated request succeeds.
            game.House.Server.Faults.Clear(route);
            if (fault != "503")
            {
                await game.Tap(TryAgain);
                return;
            }
            await game.Tap(GiveUp);
            await game.Until(() => Scenes.Current == SceneName.SCENE_STARTPRE);
            Open();
        }
    }

    [Fact]
    public async Task AServerThatIsClosedCostsNoTry()
    {
        await EnterFirstStep();
        game.House.Server.Faults.Set("/comet_answers", "503");
        await Answer(Comet.Puzzle(0).Answer + 1);
        await game.Tap(GiveUp);
        await game.Until(() => Scenes.Current == SceneName.SCENE_STARTPRE);

        // The fault may stay in place, because nothing is answered on this second visit.
        Open();
        await game.Tap("comet 1");
        await Enter("Easy");
        Assert.Equal(3, TriesLeft);
    }

    /// <summary>
    /// Opens the planet as if from the main menu: the list of previous scenes is emptied and given
    /// that one entry, which is where the back key finally leads.
    /// </summary>
    private static void Open()
    {
        BlankScenes.Register([SceneName.SCENE_CHALLENGE]);
        var scenes = SceneLoader.Instance;
        scenes.HideAllLoading();
        scenes.ClearPreviousSceneList();
        scenes.AddToPreviousSceneList(SceneName.MAIN_MENU);
        scenes.Replace(SceneName.SCENE_CHALLENGE, true);
        Hand.Step();
    }

    /// <summary>A child who knows the planet.</summary>
    private async Task SignInAsVisitor()
    {
        await game.SignIn();
        // Needs the signed-in child, and has to be posted before the planet is opened for the
        // captain to stay silent.
        await game.Do(new ChallengeMenuResponse().PostChallengeTutorialDone);
    }

    private async Task ReachList()
    {
        await SignInAsVisitor();
        Open();
        await game.Until(() => Hand.CanTouch("comet 1"));
    }

    private async Task EnterFirstStep()
    {
        await ReachList();
        await game.Tap("comet 1");
        await Enter("Easy");
    }

    /// <summary>
    /// Returns when the button that raises the number panel can be touched, which Answer relies on.
    /// </summary>
    private async Task Enter(string step)
    {
        await game.Tap(step);
        await game.Until(() => Hand.CanTouch("minimize"));
    }

    private async Task Listen()
    {
        await game.Until(() => Hand.Sees("talk_next"));
        Hand.Tap("RadioMessenger");
    }

    /// <summary>
    /// Expects the panel to be down, raises it and types the digits from left to right. It doesn't
    /// wait for the result; the caller does.
    /// </summary>
    private async Task Answer(int number)
    {
        await game.Tap("minimize");
        foreach (var digit in $"{number}")
            Hand.Tap($"key {digit}");
        Hand.Tap(Send);
    }

    private async Task Solve(int step)
    {
        await Answer(Comet.Puzzle(step).Answer);
        await LeaveMedal();
    }

    private async Task LeaveMedal()
    {
        await game.Tap(Next);
        await game.Tap(Close);
    }

    /// <summary>
    /// The message must be seen before Listen taps it away; afterwards the game returns to the list
    /// of comets by itself.
    /// </summary>
    private async Task WatchEnding(string message)
    {
        await game.Until(() => Hand.Sees(message));
        await Listen();
        await game.Until(() => Hand.CanTouch("comet 1"));
    }
}
