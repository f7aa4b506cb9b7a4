namespace Games.DisappearMaze;

public sealed class DisappearMazeTemplate : PadMazeTemplate<DisappearMazeController, DisappearMazeBoard>
{
    private const float ConsoleWidth = 200,
        ButtonSize = 170,
        ButtonStep = 195;

    public override string Qtype => "disappearmaze";

    protected override bool HasUndo => false;

    protected override AbstractGameController Build(Node root)
    {
        var game = (DisappearMazeController)base.Build(root);
        var screen = game.Screen;
        screen.AddLandscape(Colour.Hex("#9c86e8"), Pictures.Get($"{Folder}/art/cave"));
        var at = new Vector2((screen.Board.Size.X - ConsoleWidth) / 2 + 10, -60);
        game.Console = Make.Picture(
            screen.Panel,
            Pictures.Get($"{Folder}/art/console"),
            "console",
            new Vector2(ConsoleWidth, 640),
            at
        ).Node;
        screen.Board.Size -= new Vector2(ConsoleWidth, 0);
        screen.Board.X -= ConsoleWidth / 2;
        game.Triggers = [Button(game, buttonA: true), Button(game, buttonA: false)];
        return game;
    }

    private static DisappearMazeButton Button(DisappearMazeController game, bool buttonA) =>
        Make.Box(game.Console, buttonA ? "xray_a" : "xray_b", new Vector2(ButtonSize), new Vector2(0, buttonA ? 0 : -ButtonStep))
            .Add(new DisappearMazeButton(game, buttonA));
}
