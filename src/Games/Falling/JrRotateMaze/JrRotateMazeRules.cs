/*
 * Checks the questions of the junior ring maze. Besides the common rules, it simulates the hint's
 * swing and rejects a maze whose ball would leave the hub without the child's doing.
 */
using Games.RotateMaze;

namespace Games.JrRotateMaze;

public sealed class JrRotateMazeRules : RotateMazeRules
{
    private const int FramesToRest = 60;

    public override string Qtype => "jrrotatemaze";

    public override GameKind Kind => GameKind.Junior;

    public override IEnumerable<string> Check(JsonMap question) =>
        HintLetsBallOut(new RingMaze(question))
            ? base.Check(question).Append("lets the ball fall out of the hub while the wheel swings by itself")
            : base.Check(question);

    private static bool HintLetsBallOut(RingMaze maze)
    {
        const int Frames = JrRotateMazeController.HintFrames;
        // The ball first settles for 60 frames on the unturned wheel.
        var ball = default(RollingBall).After(FramesToRest, maze, turn: 0);
        // The turn grows for 15 frames and then stays, so frame 5 has -15 degrees and frames 15 to
        // 75 have -45. The extra 60 let the ball come to rest.
        for (var frame = 1; frame <= Frames + FramesToRest; frame++)
            ball = ball.NextFrame(maze, JrRotateMazeController.HintDegrees * Math.Min(frame, Frames) / Frames);
        return maze.CorridorOf(ball.Position) > 0;
    }
}
