/*
 * Builds the lasting nodes of the game once, in Furnish, and LoadQuestion then refills them for
 * each question. The buttons only call back into the controller, which decides whether a tap
 * counts. LayOut sizes both tables from the room on the board, so it runs after they are made.
 */
using Games.InGameEditor;

namespace Games.SymetryFlip;

// Two tables, the small one with the target, and the buttons beside them.
public sealed partial class SymetryFlipController
{
    private const float TargetScale = 0.4f,
        Gap = 30,
        FriendSize = 250;

    private FlipTable targetTable = null!;
    private SymetryFlipFlipObjectGroupScript target = null!;
    private SymetryFlipRotator rotator = null!;
    private SymetryFlipGoButton goButton = null!;
    private LongPressButton undoButton = null!;

    public SymetryFlipMapScript Map { get; private set; } = null!;
    public InGameLevelEditor inGameLevelEditor { get; private set; } = null!;

    public override void Furnish()
    {
        useRestart = true;
        var screen = GameScreen.Create(Node);
        screen.AddLandscape(Colour.Hex("#9fdcec"), Art("garden"));
        Map = SymetryFlipMapScript.Create(screen.Board);
        Map.Node.Add<HitArea>();
        // CanTurn is passed as a function because it changes during play and has to be asked at
        // each drag.
        Map.Node.Add(new PoleDragArea(() => CanTurn));
        targetTable = FlipTable.Create(screen.Board, "target", "goal");
        target = SymetryFlipFlipObjectGroupScript.Create(targetTable.Sheet, "target figure");
        Make.Picture(targetTable.Node, "icons/flag", new Vector2(240), new Vector2(-290, 310));
        Furnish(screen, smallBuddy: true);
        LayOut();

        // The lower edge of the side column; the buttons are placed by their height above it.
        var foot = -screen.Side.Size.Y / 2;
        rotator = SymetryFlipRotator.Create(screen.Side, new Vector2(0, foot + 390), RotateOnClick);
        goButton = SymetryFlipGoButton.Create(screen.Side, new Vector2(380, 150), new Vector2(0, foot + 225), OnClickFlip);
        undoButton = GamePads.Undo(screen.Side, new Vector2(0, foot + 68), OnClickUndo);
        inGameLevelEditor = InGameLevelEditor.Create(Node);
    }

    /// <summary>The target takes the upper left corner and the figure, as large as it can be, the lower right one.</summary>
    private void LayOut()
    {
        var room = Screen.Board.Size;
        var radius = room.Y / 2 - 10;
        // Shrinks both circles together until their centres, in opposite corners, are the two
        // radii plus Gap apart. In a room of 1200 by 1000 the radius falls from 490 to 455: the
        // centres are then about 670 apart and 667 is needed.
        while ((room - new Vector2(radius * (1 + TargetScale))).Length() < radius * (1 + TargetScale) + Gap)
            radius -= 5;
        var targetRadius = radius * TargetScale;
        var spare = room.X - 2 * (radius + targetRadius);
        // The width left beside the two circles is shared between both margins and the middle. A
        // negative rest gives no inset.
        var inset = MathF.Max(0, spare / 3);

        Map.Node.Zoom = radius / FlipTable.Radius;
        Map.Node.Anchored = new Vector2(room.X / 2 - radius - inset, radius + 10 - room.Y / 2);
        targetTable.Node.Zoom = targetRadius / FlipTable.Radius;
        targetTable.Node.Anchored = new Vector2(targetRadius + inset - room.X / 2, room.Y / 2 - targetRadius);
        // Where the circles overlap in width, the butterfly is left out.
        if (spare < 0)
            return;

        var air = Make.Box(Screen.Board, "air", Vector2.Zero, new Vector2(targetTable.Node.X, -315));
        air.OutlivesQuestions = true;
        air.Angle = 12;
        air.ScaleXTo(0.8f, 0.9f).Ease(Ease.InOutSine).Loop(Loops.Yoyo).InSteps();
        air.Hover(30, 2.1f);
        Buddy.ShareFeelingsWith(new Onlooker(this, air, "butterfly", FriendSize, Vector2.Zero));
    }
}
