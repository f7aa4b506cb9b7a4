namespace Games.Kit.Dragging;

/// <summary>A board game that is played on a <see cref="DragTable"/>.</summary>
public interface IHasTable
{
    DragTable Table { get; set; }
    Node Field { get; set; }
}

/// <summary>The screen of such a game: board and tray side by side, and the partner below them.</summary>
/// <param name="frame">The game's picture below the cells.</param>
/// <param name="tray">Its picture below the waiting pieces.</param>
/// <param name="buttonsHeight">What the tray leaves free for <see cref="AddButtons"/>.</param>
public abstract class TableTemplate<TGame>(Colour ground, string frame, string tray, float buttonsHeight = 0) : GameTemplate
    where TGame : MiniGame, IHasTable, new()
{
    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        screen.Tint(ground);
        screen.AddScenery(Folder);
        var table = new DragTable(screen, Art(frame), Art(tray), buttonsHeight);
        var game = new TGame
        {
            useRestart = true,
            Screen = screen,
            Table = table,
            Field = table.Field,
            Buddy = Buddy.Create(screen.Side),
        };
        AddButtons(game, table.Buttons);
        return root.Add(game);
    }

    protected virtual void AddButtons(TGame game, Node room) { }

    protected Picture Art(string name) => Pictures.Get($"{Folder}/art/{name}");
}
