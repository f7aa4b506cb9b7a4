namespace Games.GravityMaze;

/// <summary>Left and right with undo between them, the gravity button above, and the game's art/landscape behind the board.</summary>
public abstract class GravityTemplate<TGame, TPlayer>(string frame) : GameTemplate
    where TGame : GravityGame<TPlayer>, new()
    where TPlayer : GravityMazePlayer, new()
{
    private const float PadsSize = 500,
        TapSeconds = 0.3f;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddLandscape(Colour.Hex(frame), Pictures.Get(Folder + "/art/landscape"));
        return root.Add<TGame>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side, small: true);
            var pads = Make.Box(screen.Side, "pads", new Vector2(PadsSize), new Vector2(0, -Buddy.SmallHeight / 2));
            pads.Zoom = MathF.Min(1, (screen.Side.Size.X - 10) / PadsSize);
            foreach (var way in (Direction[])[Direction.Left, Direction.Right])
                Pad(game, pads, way, "pad_blue", 180, CellField.Way(way) * 160 + new Vector2(0, -115)).onRelease +=
                    game.OnRelease;
            AddGravityButton(game, pads);
            game.UndoButton = GamePads.UndoAmid(pads, game.Undo);
            game.UndoButton.Node.Y = -115;
        });
    }

    private static LongPressButton Pad(TGame game, Node pads, Direction way, string look, float size, Vector2 at)
    {
        var pad = GamePads.Hold(pads, look, "arrow_" + way.ToString().ToLowerInvariant(), size, at, () => game.Move(way));
        pad.fixableButtonSize = pad.fixableButtonPosition = false;
        pad.LeastHold = TapSeconds;
        pad.Key = Enum.Parse<Key>(way.ToString());
        pad.Node.Tag = PlayAssist.TagOf(GamePads.PadOf(way));
        return pad;
    }

    private void AddGravityButton(TGame game, Node pads)
    {
        var button = Pad(game, pads, GravityBoard.Reverse, "button_pink", 210, new Vector2(0, 105));
        button.LeastHold = float.PositiveInfinity;
        button.Node.Children[0].Get<Image>()!.Picture = Pictures.Get(GameFolders.Of(typeof(GravityBoard)) + "/art/reverse");
        button.Node.Add(new SecondKey(button, Key.Down));
    }
}
