namespace Games.WaterMaze;

/// <summary>The kitten. It tells the game what it touches.</summary>
public sealed class WaterMazePlayer(WaterMazeController controller) : FreeWalker(controller)
{
    private readonly HashSet<Direction> pads = [];
    private Direction? rotation;

    public override WaterMazeWalker Body { get; } = new(controller.Stage);

    /// <summary>Crystals don't answer meanwhile.</summary>
    public bool MovingWater { get; private set; }

    public override bool IsSettled => !MovingWater;

    protected override Vector3 ShownAt =>
        Body.Position with
        {
            Y = MathF.Max(Body.Position.Y, controller.RaftHeightAt(Body.Cell)),
        };

    public override void PointerEnter(Direction way)
    {
        // A held pad repeats itself; with two held, that must not turn the kitten to and fro.
        var isRepeat = !pads.Add(way);
        if (way == rotation || isRepeat && rotation is not null && Vector3.Dot(Held, way.InSpace()) != 0)
            return;
        rotation = way;
        Hold(way);
        Turn(way);
    }

    /// <summary>A mouse that only brushes over a pad stops nobody.</summary>
    public override void PointerExit(Direction way)
    {
        if (!pads.Remove(way))
            return;
        rotation = null;
        base.PointerExit(way);
    }

    protected override void Touch(int? cell)
    {
        controller.SeeThroughCrystalAt(cell);
        if (cell is not { } touched)
            return;
        if (controller.Stage[touched] == WaterMazeStage.Goal)
            controller.Run(controller.LoadNextMeiro);
        else if (!MovingWater)
            Run(ChangeWater);
    }

    private async Task ChangeWater()
    {
        MovingWater = true;
        Body.IsUpwater = !Body.IsUpwater;
        await controller.ChangeWater(Body.IsUpwater);
        MovingWater = false;
    }
}
