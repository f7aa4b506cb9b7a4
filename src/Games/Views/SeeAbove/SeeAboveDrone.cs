using Brelvox.Engine.Space;

namespace Games.SeeAbove;

/// <summary>The drone with its rider and the camera, which looks over the rider's shoulder.</summary>
public sealed class SeeAboveDrone : Component
{
    private const float ModelZoom = 0.085f,
        BladeSpeed = 20,
        HoverDepth = 0.1f,
        HoverSeconds = 1,
        UnitsPerTilt = 380;

    /// <summary>Frames and fixed steps don't keep time with each other; following by this share a frame hides that.</summary>
    private const float Smoothing = 0.55f;

    private static readonly Vector3 Seat = new(0, 0.17f, 0.13f),
        CameraPlace = new(0, 0.418f, -0.26f),
        CameraTilt = new(13, 0, 0);

    private Diorama space = null!;
    private Node hover = null!,
        drone = null!,
        monkey = null!,
        playerCamera = null!;
    private Node[] blades = [];
    private SeeAboveMaze? maze;
    private Vector2? stick;

    public DroneFlight Flight { get; private set; }

    /// <summary>At the start of a maze; without a start where it was.</summary>
    public void Enter(SeeAboveMaze maze)
    {
        this.maze = maze;
        Flight = maze.Start ?? Flight;
        Steer(null);
        Follow(1);
        playerCamera.Position = CameraPlace;
        playerCamera.Angles = CameraTilt;
        monkey.SetActive(true);
        monkey.Y = 0;
        hover.Y = 0;
        hover.MoveYTo(-HoverDepth, HoverSeconds).Ease(Ease.InOutSine).Loop(Loops.Yoyo).InSteps();
    }

    /// <summary>The whole maze as its map shows it, with the drone still waiting for its rider.</summary>
    public void ShowFromAbove()
    {
        var (middle, height) = Overview(maze!);
        playerCamera.WorldPosition = middle with { Y = height };
        playerCamera.WorldRotation = Turns.FromAngles(new Vector3(90, 0, 0));
        monkey.SetActive(false);
    }

    /// <summary>The rider drops onto the drone, and the camera comes down after it.</summary>
    public async Task DropRider()
    {
        const float DropHeight = 30,
            Seconds = 1.4f;
        monkey.SetActive(true);
        monkey.Y = DropHeight;
        monkey.MoveYTo(0, Seconds).Ease(Ease.OutBounce);
        playerCamera.TurnTo(CameraTilt, Seconds).Ease(Ease.InOutSine);
        await playerCamera.MoveTo(CameraPlace, Seconds).Ease(Ease.InOutSine);
    }

    /// <param name="stick">The knob's offset; null when it is let go.</param>
    public void Steer(Vector2? stick)
    {
        this.stick = stick;
        var offset = stick ?? default;
        var aim = DroneFlight.GetAim(offset);
        var side = offset.X > 0 ? 1 : -1;
        drone.Angles = new Vector3(90 - aim, 0, -side * MathF.Min(aim, 180 - aim)) * offset.Length() / UnitsPerTilt;
        monkey.Angles = new Vector3(0, side * aim, 0);
    }

    /// <summary>The drone rises to the middle, and the camera on above it until it sees the whole maze as its map shows it.</summary>
    public async Task MoveCameras()
    {
        const float RiseSeconds = 0.5f,
            ClimbSeconds = 0.6f,
            ClimbWait = 0.4f;
        var (middle, height) = Overview(maze!);
        maze = null;
        hover.KillTweens();
        Node.MoveTo(middle + new Vector3(0, 0.42f, -0.1f) * height, RiseSeconds).Ease(Ease.Linear);
        Node.TurnTo(Vector3.Zero, RiseSeconds).Ease(Ease.Linear);
        playerCamera.MoveTo(new Vector3(0, 0.21f, 0.1f) * height, RiseSeconds).Ease(Ease.Linear);
        playerCamera.TurnTo(new Vector3(90, 0, 0), RiseSeconds).Ease(Ease.OutSine);
        await Wait.Seconds(RiseSeconds);
        playerCamera.WorldMoveTo(middle with { Y = height }, ClimbSeconds).Ease(Ease.OutSine);
        await Wait.Seconds(ClimbWait);
        monkey.SetActive(false);
    }

    protected override void OnCreated()
    {
        space = Node.GetAbove<Diorama>()!;
        hover = new Node("hover", Node);
        playerCamera = new Node("camera", hover);
        var model = new Node("model", hover) { Position = Seat, Zoom = ModelZoom };
        drone = Make.Solid(model, DroneModel.Drone, Colour.White).Node;
        monkey = Make.Solid(model, DroneModel.Monkey, Colour.White).Node;
        blades = [.. DroneModel.Rotors.Select(rotor => Make.Solid(drone, DroneModel.Blade, Colour.White, rotor).Node)];
    }

    protected override void OnFixedStep()
    {
        foreach (var blade in blades)
            blade.Angles = new Vector3(0, (blade.Angles.Y + BladeSpeed) % 360, 0);
        if (stick is { } offset && maze is not null)
            Flight = Flight.Steer(offset, maze);
    }

    protected override void OnLateFrame()
    {
        if (maze is not null)
            Follow(Smoothing);
        space.CameraPosition = playerCamera.WorldPosition;
        space.CameraAngles = Turns.ToAngles(playerCamera.WorldRotation);
    }

    /// <summary>The maze's middle, and the height from which all of it is seen.</summary>
    private (Vector3 Middle, float Height) Overview(SeeAboveMaze whole)
    {
        var halfView =
            MathF.Tan(float.DegreesToRadians(space.FieldOfView / 2)) * MathF.Min(1, space.Node.Size.X / space.Node.Size.Y);
        return (new Vector3(whole.Middle.X, 0, whole.Middle.Y), MazeScene.Top + (whole.Size / 2f + 1.5f) / halfView);
    }

    private void Follow(float share)
    {
        Node.Position = Vector3.Lerp(Node.Position, new Vector3(Flight.Position.X, 0, Flight.Position.Y), share);
        Node.Angles = new Vector3(0, float.Lerp(Node.Angles.Y, Flight.Heading, share), 0);
    }
}
