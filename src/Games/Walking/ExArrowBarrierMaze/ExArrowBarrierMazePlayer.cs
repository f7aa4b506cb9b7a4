namespace Games.ExArrowBarrierMaze;

/// <summary>A lion cub who wears the arrows that he holds in his mane.</summary>
public sealed class ExArrowBarrierMazePlayer : MazeWalker
{
    private const float PlayerSpeed = 0.15f,
        TurnFrameSeconds = 0.3f * PlayerSpeed,
        NodSeconds = 0.1f,
        NodDegrees = 10,
        ShakeStrength = 8;

    private static readonly Vector2 HeadSize = new(190),
        HeadPlace = new(0, 30);

    private Node head = null!;
    private Image mane = null!,
        face = null!;
    private WayMarks marks = null!;

    public static ExArrowBarrierMazePlayer Create(Node parent)
    {
        var player = Create<ExArrowBarrierMazePlayer>(parent, "lion");
        player.head = Make.Box(player.Body, "head", HeadSize, HeadPlace);
        player.mane = Make.Picture(player.head, null, "mane", HeadSize);
        player.face = Make.Picture(player.head, null, "face", HeadSize);
        player.marks = new WayMarks(player.head, GameArt.Get(player, "mark"), 62, 70);
        return player;
    }

    /// <param name="held">Null for the default head.</param>
    public void ShowHead(WaySet? held, string mood = "face")
    {
        mane.Picture = GameArt.Get(this, held is null ? "mane" : "mane_arrows");
        face.Picture = GameArt.Get(this, mood);
        marks.Show(held ?? default);
    }

    public void Flash()
    {
        marks.Node.KillTweens(complete: true);
        marks.Node.PunchScale(0.3f, 0.3f, 3);
    }

    public Tween Shake() => Body.ShakePosition(ShakeStrength, PlayerSpeed);

    public Tween Step(Direction way, Vector2 to)
    {
        Node.AnchoredTo(to, PlayerSpeed);
        var frames = Tween.Sequence(this);
        if (way.IsVertical())
            Frame(Frame(frames.Wait(0.2f * PlayerSpeed), "step_0", 0.4f), "step_1", 0.4f);
        else
            Frame(frames.Wait(0.4f * PlayerSpeed), way == Direction.Left ? "step_0" : "step_1", 0.6f);
        return frames.Call(() => Pose("down"));
    }

    /// <summary>The mane swings, and the arrows come round to their new places.</summary>
    /// <param name="held">After the turn; null for the default head.</param>
    public async Task RotationAnimation(WaySet? held)
    {
        ShowHead(held, "face_dizzy");
        marks.Node.Angle = 90;
        marks.Node.SpinTo(0, 5 * TurnFrameSeconds).Ease(Ease.InOutSine);
        foreach (var (beat, degrees) in ((float[])[NodDegrees, 0, -NodDegrees, 0]).Index())
        {
            Pose($"turn_{beat % 2}");
            head.KillTweens();
            head.TurnTo(degrees, NodSeconds);
            await Wait.Seconds(TurnFrameSeconds);
        }
        Pose("down");
        ShowHead(held);
    }

    private Sequence Frame(Sequence frames, string pose, float share) => frames.Call(() => Pose(pose)).Wait(share * PlayerSpeed);
}
