/*
 * Runs the owl hunt on screen: a 3D island in the middle, two corner buttons that turn it, and
 * owls that vanish when tapped. Furnish lays out what stays, while Build makes a fresh stage from
 * the board's problem for a question. Button presses and owl taps both become a Look handed to
 * Move; Ignores filters repeats, and Animate shows the result. The stage's angle has to keep step
 * with the board's Side, and owl numbers index the board, the problem and the owls array alike.
 * Celebrate sends the closing parade.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.HideAndSeek;

/// <summary>The child turns an island by quarters and taps the owls that hide on it. There is no wrong answer.</summary>
[Game("hideandseek")]
public sealed class HideAndSeekController : BoardGame<HideAndSeekBoard, Look>
{
    /// <summary>
    /// TurnButton needs this to place the buttons, and the template does as well, so a bigger pulse
    /// moves them further in from the corner.
    /// </summary>
    public const float PulseScale = 2;

    /// <summary>
    /// TurnSeconds times the island's turn, the buttons' settling after their pulse and the rest in
    /// a shown gesture.
    /// </summary>
    private const float TurnSeconds = 0.5f,
        ParadeGapSeconds = 0.2f,
        ParadeOwlSize = 230,
        Headroom = 3.1f;

    private const float ButtonSize = 144,
        Rim = 30;

    private const int SprinkleCount = 22;

    /// <summary>
    /// Two beats and then a pause, which draws the eye to the turn buttons until the first turn.
    /// </summary>
    private static readonly Heartbeat Pulse = new(new(PulseScale), Seconds: 0.15f, Beats: 2, Pause: 0.5f, Ease.Default);
    private static readonly Island Island = new(new Vector2(HideAndSeekProblem.IslandRadius));

    private Image landscape = null!;
    private Diorama space = null!;
    private Node stageField = null!;
    private HideAndSeekOwl[] owls = [];
    /// <summary>
    /// True until the island is first turned. Nothing here sets it back, so later questions on this
    /// controller start without the pulse.
    /// </summary>
    private bool buttonFirstFlag = true;

    /// <summary>Left and right.</summary>
    public Node[] buttons { get; private set; } = [];

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    public override void Furnish()
    {
        // The origin of the board is its middle, so the places below count from its edges: 130 -
        // corner.X is 130 units in from the left.
        var screen = GameScreen.CreateWide(Node);
        landscape = screen.AddLandscape(Colour.Hex("#fff3dc"), Art("forest"));
        var corner = screen.Board.Size / 2;
        Float(screen.Board, "moon", 220, new Vector2(130 - corner.X, corner.Y - 110));
        Float(screen.Board, "cloud", 270, new Vector2(corner.X - 160, corner.Y - 100));
        Float(screen.Board, "cloud", 150, new Vector2(corner.X - 380, corner.Y - 190));
        Float(screen.Board, "cloud", 180, new Vector2(330 - corner.X, corner.Y - 210));
        Furnish(screen);
        buttons = [TurnButton(Direction.Left), TurnButton(Direction.Right)];
    }

    public void OnClickedButton(Direction direction) => Move(new Look(direction));

    protected override HideAndSeekBoard Read(JsonMap question) => new(HideAndSeekProblem.Of(question));

    /// <summary>
    /// A second tap on an owl that is still flapping would be refused by the board's Apply too;
    /// here it is dropped beforehand.
    /// </summary>
    protected override bool Ignores(Look move) => move.Turn is null && Board.IsFound(move.Owl);

    protected override void Guide() { }

    protected override void Build()
    {
        var problem = Board.Problem;
        landscape.Picture = Art(problem.IslandTheme.Name);
        // ShareInSight tests the view with this same Tilt and one direction for all its rays.
        // Change the camera here alone and the solver no longer sees what the child sees.
        space = Make.Space(Field, Screen.Board.Size, default, new Vector3(HideAndSeekProblem.Tilt, 0, 0), fieldOfView: 0);
        // The points come from constants, not from the props, so the island has the same scale in
        // every question. Headroom leaves space above the ground for tall things.
        space.Frame(
            [.. Island.Rim(new Vector3(0, -Island.Height, 0)), .. Island.Rim(new Vector3(0, Headroom, 0), inset: 1.6f)],
            fill: 1
        );
        CreateProblem(problem);
    }

    protected override void ShowBoard()
    {
        foreach (var button in buttons)
        {
            // The old pulse has to stop before the size is reset, or it would go on scaling the
            // button and a second pulse would run on top of it.
            button.KillTweens();
            button.Zoom = 1;
            if (buttonFirstFlag)
                Pulse.Start(button);
        }
    }

    protected override async Task Animate(HideAndSeekBoard before, Look move)
    {
        if (move.Turn is not { } direction)
        {
            Play("touch");
            // Not awaited: the owl's effect runs on by itself for about 0.8 seconds. The burst
            // gets its own marker because the owl's node shrinks and is destroyed.
            owls[move.Owl].Vanish(SpaceMarker.Over(owls[move.Owl].Node));
            return;
        }
        if (buttonFirstFlag)
            KillEmits();
        Play("click");
        // The stage turns, not the camera, and owls and covers go with it. Right adds 1 to Side
        // and 90 degrees here; Left adds 3 modulo 4 and takes 90 away. ShareInSight turns its
        // camera by -90 per side instead, which gives the same view.
        await stageField.TurnBy(Vector3.UnitY, direction == Direction.Left ? -90 : 90, TurnSeconds).Ease(Ease.Linear);
    }

    protected override async Task Celebrate()
    {
        // Lets the last owl finish flapping before the parade covers the field.
        await Wait.Seconds(HideAndSeekOwl.EffectSeconds);
        await FinishAnimaition();
    }

    /// <summary>
    /// Index 0 is the left button, as Furnish and the template fill the array. The rest keeps the
    /// next tap from coming while the island still turns.
    /// </summary>
    protected override IEnumerable<Gesture> Gestures(Look move) =>
        move.Turn is { } direction
            ? [Gesture.Tap(buttons[direction == Direction.Left ? 0 : 1].CanvasCentre), Gesture.Rest(TurnSeconds)]
            : [Gesture.Tap(space.ToCanvas(owls[move.Owl].Node.WorldPosition))];

    private void Float(Node sky, string art, float size, Vector2 at)
    {
        var node = Make.Picture(sky, Art(art), art, new Vector2(size), at).Node;
        node.OutlivesQuestions = true;
        // Bigger pictures drift more slowly: size 150 takes 3 seconds for the 16 units, size 270
        // takes 5.4.
        node.MoveXTo(at.X + 16, size / 50).Ease(Ease.InOutSine).Loop(Loops.Yoyo).InSteps(2.5f);
    }

    /// <returns>A holder, so that its pulse and the button's own spring don't disturb each other.</returns>
    private Node TurnButton(Direction direction)
    {
        // Far enough from the corner to stay on the panel at the height of its pulse.
        var corner = Screen.Board.Size / 2 - new Vector2(ButtonSize * PulseScale / 2 - Rim);
        var name = $"turn_{direction}".ToLowerInvariant();
        // Way gives the side and -1 the bottom edge. With 144 * 2 / 2 - 30 the centre lies 114
        // units in from both edges.
        var holder = Make.Box(Screen.Board, name, new Vector2(ButtonSize), new Vector2(CellField.Way(direction).X, -1) * corner);
        var face = Make.Picture(holder, "panels/round_orange", holder.Size).Node;
        Make.Picture(face, Art(name), "arrow", holder.Size * 0.7f, new Vector2(0, 8)).CatchesPointer = false;
        face.Press(() => OnClickedButton(direction), SEType.None);
        return holder;
    }

    private void KillEmits()
    {
        buttonFirstFlag = false;
        foreach (var button in buttons)
        {
            // Killing the tween leaves the button at whatever size the pulse had reached, so it is
            // eased back to 1 from there.
            button.KillTweens();
            button.ScaleTo(1, TurnSeconds);
        }
    }

    /// <summary>The island with all that stands on it.</summary>
    private void CreateProblem(HideAndSeekProblem problem)
    {
        // Starts unturned, which matches Side 0 of a new board.
        stageField = new Node("stage", space.Node);
        BuildGround(problem.IslandTheme);
        foreach (var cover in problem.Covers)
        {
            var thing = Make.Solid(stageField, cover.Mesh, Colour.White, cover.At).Node;
            // Cover.Stops turns its mesh by the same angle about y, so sight and picture agree.
            thing.Angles = new Vector3(0, cover.Turn, 0);
            // It takes the taps on an owl that is behind it.
            thing.Add(new SolidShape { Mesh = cover.Mesh });
        }
        // The order must stay that of problem.Owls, since a Look carries only the owl's number.
        owls = [.. problem.Owls.Select(CreateOwl)];
    }

    private HideAndSeekOwl CreateOwl(Perch perch, int number) =>
        new Node($"owl {number}", stageField) { Position = perch.Middle }.Add(
            new HideAndSeekOwl { OwlKindNum = perch.OwlKindNum, Touched = () => Move(new Look(null, number)) }
        );

    private void BuildGround(IslandTheme theme)
    {
        const float GoldenAngle = 2.4f;
        Make.Solid(stageField, Island.Build(Colour.Hex(theme.Ground), Colour.Hex(theme.Cliff), 0.02f), Colour.White);
        // The square root spreads the sprinkles evenly by area; without it they would crowd the
        // middle. The first lies about 0.83 from the centre, the last at 3.9, just inside the rim.
        var places =
            from i in Enumerable.Range(1, SprinkleCount)
            let radius = MathF.Sqrt((float)i / SprinkleCount) * (HideAndSeekProblem.IslandRadius - 0.4f)
            select new Vector3(MathF.Cos(i * GoldenAngle), 0, MathF.Sin(i * GoldenAngle)) * radius;
        Make.Solid(stageField, Prop.Sprinkles(theme.Sprinkles, places), Colour.White);
    }

    /// <summary>The owls parade, one of each kind.</summary>
    private async Task FinishAnimaition()
    {
        // The marches are not awaited. The last owl sets off after 0.6 seconds and needs 1 to
        // cross, so this task ends at 0.8 with the owls still hopping.
        for (var kind = 0; kind < HideAndSeekProblem.OwlKinds; kind++)
        {
            March(kind);
            await Wait.Seconds(ParadeGapSeconds);
        }
    }

    /// <summary>An owl of the parade hops across the panel.</summary>
    private void March(int kind)
    {
        // Half an owl in from the bottom left corner; -start.X is the matching place on the right.
        // The hop loops without end, and the crossing's end destroys the owl.
        var start = (new Vector2(ParadeOwlSize) - Screen.Board.Size) / 2;
        var owl = Make.Picture(Field, Art($"owl_{kind}_found"), "found owl", new Vector2(ParadeOwlSize), start).Node;
        owl.MoveYTo(start.Y + ParadeOwlSize / 2, 0.2f).Loop(Loops.Yoyo);
        owl.MoveXTo(-start.X, 1).Ease(Ease.Linear).OnComplete(owl.Destroy);
    }
}
