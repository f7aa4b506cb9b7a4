namespace Games.HorseLabyrinth;

public sealed class HorseLabyrinthTemplate : GameTemplate
{
    public override string Qtype => "horselabyrinth";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddLandscape(Colour.Hex("#ffc9de"), Pictures.Get($"{Folder}/art/sky"));
        Make.Picture(screen.Side, Pictures.Get($"{Folder}/art/guide"), "guide", new Vector2(290), new Vector2(0, -108));
        return root.Add<HorseLabyrinthController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side, small: true);
            game.UndoButton = GamePads.Undo(screen, game.Undo);
        });
    }
}
