/*
 * Draws a robot from three layers, a tinted body, a face and a white flash, and animates its mood.
 * SetRobotFace keeps one face loop running and remembers the mood, which ConnectAnime reads to
 * tell a new connection from an old one. FinishAnime plays the closing hops.
 */
namespace Games.GoHomeMaze;

public enum RobotFace
{
    Start,
    NoConnect,
    Connected,
    Clear,
}

/// <summary>A robot: drowsy with an empty battery, awake once its cord is plugged in.</summary>
public sealed class GoHomeMazeCharactor : Component
{
    private const float Size = 186,
        Interval = 0.3f,
        GoalInterval = 0.1f;

    private Image face = null!,
        charaWhiteImage = null!;
    private Tween? robotMove;

    public RobotFace CurrentFace { get; private set; }

    public static GoHomeMazeCharactor Create(Node parent, Vector2 at, Colour colour)
    {
        var robot = new Node("robot", parent) { Anchored = at + new Vector2(0, 6) }.Add<GoHomeMazeCharactor>();
        var body = GameArt.Get(robot, "robot_tint");
        Make.Picture(robot.Node, body, "body", new Vector2(Size)).Colour = Colour.Lerp(colour, Colour.White, 0.12f);
        robot.face = Make.Picture(robot.Node, null, "face", new Vector2(Size));
        robot.charaWhiteImage = Make.Picture(robot.Node, body, "flash", new Vector2(Size));
        robot.charaWhiteImage.Flat = 1;
        robot.charaWhiteImage.Alpha = 0;
        // CurrentFace begins as Start, the enum's zero value, so this call is not skipped as a
        // repeat and the first loop does begin.
        robot.SetRobotFace(RobotFace.NoConnect);
        return robot;
    }

    public void SetRobotFace(RobotFace mood)
    {
        // Asking for the same mood again lets its loop run on instead of starting over.
        if (mood == CurrentFace)
            return;
        CurrentFace = mood;
        robotMove?.Kill();
        robotMove = mood switch
        {
            RobotFace.NoConnect => GameArt.Loop(this, face, Interval, "no_connect_1", "no_connect_2"),
            RobotFace.Connected => GameArt.Loop(this, face, Interval, "connected"),
            _ => GameArt.Loop(this, face, GoalInterval, "clear_1", "clear_2"),
        };
    }

    public void ConnectAnime()
    {
        // Tested before the face changes, so only a newly plugged robot bumps; one already
        // connected just flashes.
        if (CurrentFace != RobotFace.Connected)
            Node.PunchScale(0.18f, 0.35f, 2);
        SetRobotFace(RobotFace.Connected);
        charaWhiteImage.Alpha = 0;
        // Two runs of 0.1 s, up to half white and back, so the flash ends clear.
        charaWhiteImage.FadeTo(0.5f, GoHomeMazeTileCord.DimDuration).Loop(2, Loops.Yoyo);
    }

    public void FinishAnime()
    {
        SetRobotFace(RobotFace.Clear);
        // Hops to where it already stands, three times, 186 * 0.2 = 37.2 high.
        Node.HopTo(Node.Anchored, Size * 0.2f, 0.9f, 3);
    }
}
