namespace Games.ArrowMaze;

/// <summary>The police car.</summary>
public sealed class ArrowMazePlayer : MazeWalker
{
    private const float MoveSpeed = 0.2f,
        PunchAmount = 36;

    /// <summary>The next press is taken a little before the car stands, so that quick fingers drive without stops.</summary>
    private const float BusySeconds = MoveSpeed - 0.1f;

    public async Task Move(Direction way, Vector2 to)
    {
        Node.KillTweens();
        Face(way);
        Node.AnchoredTo(to, MoveSpeed).Ease(Ease.OutCubic);
        Body.KillTweens(complete: true);
        Body.PunchScale(way.IsVertical() ? new Vector3(-0.1f, 0.14f, 0) : new Vector3(0.14f, -0.1f, 0), MoveSpeed, 1, 0);
        await Wait.Seconds(BusySeconds);
    }

    public async Task Crash(Direction way)
    {
        Face(way);
        Body.KillTweens(complete: true);
        Body.PunchPosition(CellField.Way(way) * PunchAmount, MoveSpeed);
        await Wait.Seconds(BusySeconds);
    }

    /// <summary>The light on the roof flashes for as long as the car is on duty.</summary>
    public void SwitchOnLight()
    {
        var glow = Make.Picture(Body, GameArt.Get(this, "glow"), "light", Node.Size * 0.5f, new Vector2(0, Node.Size.Y * 0.4f));
        glow.FadeTo(0.1f, 0.35f).Ease(Ease.InOutSine).Loop(Loops.Yoyo).InSteps(15);
    }
}
