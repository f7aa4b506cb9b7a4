/*
 * Plays the farewell after a finished comet, from the floating ship to its flight out of the
 * picture. Show resets the scene and starts the idle clip, and a second later the radio message
 * and the fireworks begin. The end of the message leads to GoToExit, whose clip ends with a mark
 * that calls OnDoneExit and so the caller's callback. OnCreated must have built the clips and
 * hidden the node before that.
 */
namespace Brelvox.UI.Challenge;

/// <summary>When a comet is done, the captain's ship floats under fireworks and then flies on.</summary>
public sealed class ChallengeMenuEnding : Component
{
    private const string Idle = "ChallengeMenuEndingIdle",
        Exiting = "ChallengeMenuEndingExiting";
    private const int Rindle = 1;

    private static readonly Vector2 Berth = new(0, 20);

    private ClipPlayer animEnding = null!;
    private ChallengeMenuWinningEffects winningEffects = null!;
    private RadioMessenger radioMessenger = null!;
    private Node ship = null!;
    /// <summary>
    /// Kept from Show until the mark at the end of the exit clip.
    /// </summary>
    private Action? callback;

    public static ChallengeMenuEnding Create(Node parent) => Make.Cover(parent, "ending").Add<ChallengeMenuEnding>();

    public void Show(Action? callback, string[]? msg)
    {
        this.callback = callback;
        // The exit clip leaves the ship small, tilted and beyond the edge, so a second showing has
        // to put it back first.
        Node.Reveal(true);
        (ship.Anchored, ship.Zoom, ship.Angle) = (Berth, 1, 0);
        // Without messages the radio gets an empty list, not null. The way to the exit still runs
        // through its finished callback.
        radioMessenger.SetValues(msg ?? [], Rindle, isSkippable: false);
        radioMessenger.SetOnFinishedMessage(GoToExit);
        After(1, DelayedDialogueStart);
        AudioManager.Instance?.PlayBGM(AudioName.BGM_CHALLENGE_ENDING);
        animEnding.Play(Idle);
    }

    public void Hide() => Node.Reveal(false);

    protected override void OnCreated()
    {
        var canvas = World.Current.CanvasSize;
        Make.Sky(Node, nearStars: true);
        Make.Ornament(Node, "planets/planet_challenge", 330, new Vector2(canvas.X * 0.35f, 330));
        Make.Ornament(Node, "planets/planet_small_pink", 170, new Vector2(-canvas.X * 0.39f, 370));
        Make.Ornament(Node, "planets/moon", 130, new Vector2(-canvas.X * 0.42f, -90));
        winningEffects = ChallengeMenuWinningEffects.Create(Node);
        ship = Make.Box(Node, "ship", new Vector2(840, 420), Berth);
        Props.Picture(ship, "captain_cheer", new Vector2(300), new Vector2(0, 205)).Node.Rock(4, 0.7f);
        Props.Picture(ship, "dome", new Vector2(440, 330), new Vector2(0, 235));
        Props.Picture(ship, "mothership", ship.Size);
        radioMessenger = RadioMessenger.Create(Node);
        // Idle sways the ship between y = 20 and y = 46. In Exiting the flight and the shrinking
        // take 1.5 s and the turn 1 s, all from the start, so the mark falls at 1.5 s. By then the
        // ship's width of 840 has shrunk to 210, and a target 200 beyond the edge takes it out of
        // sight.
        animEnding = Node.Add<ClipPlayer>()
            .Add(Idle, clip => clip.Append(ship.AnchoredYTo(Berth.Y + 26, 1.4f).Ease(Ease.InOutSine)).Loop(Loops.Yoyo))
            .Add(
                Exiting,
                clip =>
                    clip.Append(ship.AnchoredTo(new Vector2(canvas.X / 2 + 200, 520), 1.5f).Ease(Ease.InBack))
                        .Join(ship.ScaleTo(0.25f, 1.5f).Ease(Ease.InCubic))
                        .Join(ship.SpinTo(18, 1))
                        .Mark(nameof(OnDoneExit))
            )
            .OnMark(nameof(OnDoneExit), OnDoneExit);
        Hide();
    }

    private void DelayedDialogueStart()
    {
        radioMessenger.Show();
        winningEffects.Show();
    }

    private void GoToExit()
    {
        animEnding.Play(Exiting);
        // The old sounds are stopped before the warp sound starts, since the other order would cut
        // that off too.
        AudioManager.Instance?.StopSE();
        Props.Play(AudioName.SE_RENEW_MENU_WARP);
    }

    private void OnDoneExit()
    {
        callback?.Invoke();
        winningEffects.Hide();
    }
}
