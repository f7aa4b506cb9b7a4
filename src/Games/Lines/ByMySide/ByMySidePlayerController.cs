namespace Games.ByMySide;

/// <summary>The piglet that tends the garden, and goes home in its rocket.</summary>
public sealed class ByMySidePlayerController : MazeWalker
{
    private const float FrameSeconds = 0.1f,
        ShakeDegrees = 22.5f,
        FlightHeight = 1500;

    private const int ShockFrames = 4,
        Shakes = 4;

    public async Task Shock()
    {
        for (var frame = 0; frame < ShockFrames; frame++)
        {
            Pose($"shocked_{frame % 2 + 1}");
            await Wait.Seconds(FrameSeconds);
        }
        Face(Direction.Down);
    }

    public async Task RocketLaunch(GoalFence goal)
    {
        goal.GoalDisappear();
        Body.SetActive(false);
        var cloud = Make.Picture(Node, GameArt.Get(this, "cloud"), "cloud", Node.Size * 1.3f, new Vector2(0, -40));
        cloud.Alpha = 0;
        var rocket = Make.Picture(Node, GameArt.Get(this, "rocket_manned"), "rocket", Node.Size).Node;
        for (var shake = 0; shake < Shakes; shake++)
            await rocket.PunchAngles(new Vector3(0, 0, shake % 2 == 0 ? ShakeDegrees : -ShakeDegrees), FrameSeconds);
        await Wait.Seconds(FrameSeconds);
        cloud.Alpha = 1;
        cloud.Node.ScaleTo(1, 0.4f).From(0.3f);
        rocket.MoveYTo(FlightHeight, 1).Ease(Ease.InQuad);
        cloud.FadeTo(0, 0.5f).Delay(0.5f);
    }
}
