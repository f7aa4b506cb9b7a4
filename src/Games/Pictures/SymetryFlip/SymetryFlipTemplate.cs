using Games.InGameEditor;

namespace Games.SymetryFlip;

public sealed class SymetryFlipTemplate : GameTemplate
{
    private const float TargetScale = 0.4f,
        Gap = 30,
        FriendSize = 250;

    public override string Qtype => "symetryflip";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddLandscape(Colour.Hex("#9fdcec"), Pictures.Get($"{Folder}/art/garden"));
        var foot = -screen.Side.Size.Y / 2;
        return root.Add<SymetryFlipController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Map = SymetryFlipMapScript.Create(screen.Board);
            game.Map.Node.Add<HitArea>();
            game.Map.Node.Add(new PoleDragArea(() => game.CanTurn));
            game.TargetTable = FlipTable.Create(screen.Board, "target", "goal");
            game.Target = SymetryFlipFlipObjectGroupScript.Create(game.TargetTable.Sheet, "target figure");
            Make.Picture(game.TargetTable.Node, "icons/flag", new Vector2(240), new Vector2(-290, 310));
            game.Buddy = Buddy.Create(screen.Side, small: true);
            LayOut(game);

            game.Rotator = SymetryFlipRotator.Create(screen.Side, new Vector2(0, foot + 390), game.RotateOnClick);
            game.GoButton = SymetryFlipGoButton.Create(
                screen.Side,
                new Vector2(380, 150),
                new Vector2(0, foot + 225),
                game.OnClickFlip
            );
            game.UndoButton = GamePads.Undo(screen.Side, new Vector2(0, foot + 68), game.OnClickUndo);
            game.inGameLevelEditor = InGameLevelEditor.Create(game.Node);
        });
    }

    /// <summary>The target takes the upper left corner and the figure, as large as it can be, the lower right one.</summary>
    private static void LayOut(SymetryFlipController game)
    {
        var room = game.Screen.Board.Size;
        var radius = room.Y / 2 - 10;
        while ((room - new Vector2(radius * (1 + TargetScale))).Length() < radius * (1 + TargetScale) + Gap)
            radius -= 5;
        var targetRadius = radius * TargetScale;
        var spare = room.X - 2 * (radius + targetRadius);
        var inset = MathF.Max(0, spare / 3);

        game.Map.Node.Zoom = radius / FlipTable.Radius;
        game.Map.Node.Anchored = new Vector2(room.X / 2 - radius - inset, radius + 10 - room.Y / 2);
        game.TargetTable.Node.Zoom = targetRadius / FlipTable.Radius;
        game.TargetTable.Node.Anchored = new Vector2(targetRadius + inset - room.X / 2, room.Y / 2 - targetRadius);
        if (spare < 0)
            return;

        var air = Make.Box(game.Screen.Board, "air", Vector2.Zero, new Vector2(game.TargetTable.Node.X, -315));
        air.OutlivesQuestions = true;
        air.Angle = 12;
        air.ScaleXTo(0.8f, 0.9f).Ease(Ease.InOutSine).Loop(Loops.Yoyo).InSteps();
        air.MoveYTo(-285, 2.1f).Ease(Ease.InOutSine).Loop(Loops.Yoyo).InSteps();
        game.Buddy.ShareFeelingsWith(new Onlooker(game, air, "butterfly", FriendSize, Vector2.Zero));
    }
}
