/*
 * Plays the talk scene in one of two versions, picked from the manager's state as the scene
 * starts. Before the game, a chain of tweens and callbacks runs: the walk, the arrival, two
 * messages, the shaking box, and, after the child's tap, the opening that sets Game. After the
 * game the two messages alone lead to PartnerSelection. The box, the exclamation mark and the
 * puzzle card are built just for the first version, so the methods that use them belong to that
 * chain.
 */
using Brelvox.UI.InGame;
using Brelvox.UI.Start;

namespace Brelvox.UI.OnBoarding;

/// <summary>Rindle talks twice: before the first puzzles it brings a box that the child opens, and after them it invites the child to choose a partner.</summary>
public sealed class OpeningTalkPresenter : Component
{
    private const int WalkSteps = 10;
    private const float StepTime = 0.2f,
        FigureSize = 400,
        BoxOnHead = 248;

    /// <summary>
    /// Angles of the box in step with the three walking pictures; the same index picks both.
    /// </summary>
    private static readonly float[] BoxTilts = [-1, 0, 5];

    private RadioMessenger radioMessenger = null!;
    private Node rindle = null!,
        overlay = null!,
        exclamation = null!,
        questionThumbnail = null!;
    private Image rindleImage = null!,
        box = null!;
    /// <summary>
    /// Kept so that the tap can stop the loop, which has no end of its own.
    /// </summary>
    private Tween? boxIdle;

    private static OpeningState State => OpeningStateManager.Instance?.State ?? OpeningState.None;

    protected override void OnStart()
    {
        AudioManager.Instance?.PlayBGM(AudioName.BGM_SPACE);
        var isBeforeGame = State == OpeningState.PreGame;
        StoryArt.HomePlanet(Node);
        if (isBeforeGame)
            StoryArt.StarShower(Node);
        else
            StoryArt.Celebration(Node);
        overlay = Make.Cover(Node, "overlay");
        overlay.Add<Fill>().Colour = Colour.Hex("#141c4a").WithAlpha(0.7f);
        overlay.Group().Alpha = 0;
        rindle = Make.Box(Node, "rindle", new Vector2(FigureSize), new Vector2(0, -10));
        rindleImage = Scenery.Prop(rindle, "partners/partner_1_proud", FigureSize);
        radioMessenger = RadioMessenger.Create(Node);
        SceneLoader.Instance.LoadingGradient(false, 0.3f);

        if (isBeforeGame)
            WalkInAnimation();
        else if (State == OpeningState.PrePartnerSelection)
            ShowPartnerMessage("after_game", () => OpeningStateManager.Instance?.SetState(OpeningState.PartnerSelection));
    }

    /// <summary>
    /// Shows the two texts filed under the name; what follows the talk is up to the callback.
    /// </summary>
    private void ShowPartnerMessage(string name, Action onFinished)
    {
        radioMessenger.SetValues(
            [LocalText.Get($"オンボーディング/talk/{name}/1"), LocalText.Get($"オンボーディング/talk/{name}/2")],
            BaseResponse.PartnerId,
            true
        );
        radioMessenger.SetOnFinishedMessage(onFinished);
        radioMessenger.Show();
    }

    private void BuildBox()
    {
        box = Make.Picture(rindle, StoryArt.Get("box_carried"), "box", new Vector2(280), new Vector2(-14, BoxOnHead));
        box.Node.Add<HitArea>().Margin = 60;
        // Taps are refused until the talk is over. ShakeBoxAnimation lets them in, and the first
        // one shuts them out again.
        box.Node.TakeInput(false);
        box.Node.Press(ShowQuestionAnimation);
        exclamation = Scenery.Prop(rindle, StoryArt.Get("exclamation"), 80, new Vector2(215, BoxOnHead + 90)).Node;
        exclamation.Angle = -14;
        exclamation.SetActive(false);
        questionThumbnail = Scenery.Prop(rindle, StoryArt.Get("puzzle_card"), 250, new Vector2(0, -20)).Node;
        questionThumbnail.SetActive(false);
    }

    private void WalkInAnimation()
    {
        BuildBox();
        // Starts half a figure, 200, beyond the left edge, so that nothing shows at first. The way
        // takes 10 * 0.2 = 2 seconds, as long as the ten steps below; change both together or the
        // feet stop before or after the body.
        rindle.MoveXTo(0, WalkSteps * StepTime).From(-Scenery.Across(1) - FigureSize / 2);
        var walk = Tween.Sequence(Node);
        for (var step = 0; step < WalkSteps; step++)
        {
            // Declared inside the loop, so each callback keeps its own value. Steps 0 to 9 give 0,
            // 1, 2, 0 and so on: step 4 has phase 1, which shows the second walking picture with
            // the box at angle 0.
            var phase = step % BoxTilts.Length;
            walk.Call(() =>
                {
                    rindleImage.Picture = Make.Art($"partners/partner_1_walk_{phase + 1}");
                    box.Node.Angle = BoxTilts[phase];
                })
                .Wait(StepTime);
        }
        walk.Call(Arrive).Wait(0.5f).OnComplete(() => ShowPartnerMessage("pregame", ShakeBoxAnimation));
    }

    private void Arrive()
    {
        rindleImage.Picture = Make.Art("partners/partner_1");
        box.Picture = StoryArt.Get("box_ajar");
        box.Node.X = 6;
        box.Node.Angle = -6;
        exclamation.SetActive(true);
        exclamation.ScaleTo(1, 0.3f).From(0).Ease(Ease.OutBack);
    }

    private void ShakeBoxAnimation()
    {
        var node = box.Node;
        node.TakeInput(true);
        overlay.FadeTo(1, 0.5f);
        // The box is placed relative to Rindle but the rays lie in the overlay, so the two
        // positions are added: (0, -10) and (6, 248) give (6, 238).
        Make.Rays(overlay, 900, rindle.Anchored + node.Anchored, secondsPerTurn: 40);
        PlayAssist.Tap(rindle, new Vector2(70, BoxOnHead - 70));
        node.Angle = 0;
        // One round lasts 1.4 seconds and ends at angle 0 and scale 1, where it began, so the loop
        // has no visible jump.
        boxIdle = Tween
            .Sequence(this)
            .Append(node.TurnTo(-5, 0.1f))
            .Append(node.TurnTo(5, 0.2f))
            .Append(node.TurnTo(-5, 0.2f))
            .Append(node.TurnTo(0, 0.1f))
            .Wait(0.2f)
            .Append(node.ScaleTo(1.2f, 0.2f).Ease(Ease.InCubic))
            .Append(node.ScaleTo(1, 0.2f).Ease(Ease.InCubic))
            .Wait(0.2f)
            .Loop();
    }

    private void ShowQuestionAnimation()
    {
        var node = box.Node;
        // A second tap would start the opening again and set the state twice.
        node.TakeInput(false);
        // The idle loop turns the same node as the tween below; left running, the two would pull
        // at its angle.
        boxIdle?.Kill();
        PlayAssist.Finish();
        exclamation.SetActive(false);
        rindleImage.Picture = Make.Art("partners/partner_1_surprised");
        Tween
            .Sequence(this)
            .Append(node.MoveTo(new Vector2(0, -140), 0.2f))
            .Join(node.TurnTo(0, 0.2f))
            .Call(() =>
            {
                // The pictures change when the box has come down, after 0.2 seconds. The card then
                // grows for 0.3 and stays for 1, so the game is asked for 1.5 seconds after the
                // tap.
                box.Picture = StoryArt.Get("box_open");
                questionThumbnail.SetActive(true);
            })
            .Append(questionThumbnail.ScaleTo(2, 0.3f).Ease(Ease.InCubic))
            .Join(questionThumbnail.MoveTo(new Vector2(0, 330), 0.3f).Ease(Ease.InCubic))
            .Call(() =>
            {
                AudioManager.Instance?.PlaySE(AudioName.SE_RENEW_TAKARA_OPEN_OO_ATARI);
                Effects.Popper(overlay);
            })
            .Wait(1)
            .OnComplete(() => OpeningStateManager.Instance?.SetState(OpeningState.Game));
    }
}

public sealed class OpeningTalkScene : ScreenTemplate
{
    public override string Name => SceneName.OPENING_TALK;

    public override void Build(Node root) => root.Add<OpeningTalkPresenter>();
}
