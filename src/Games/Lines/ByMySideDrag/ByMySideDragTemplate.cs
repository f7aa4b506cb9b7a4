namespace Games.ByMySide;

public sealed class ByMySideDragTemplate : GameTemplate
{
    public override string Qtype => "bymysidedrag";

    /// <summary>It shares the namespace and the pictures of the walked garden, but has texts and questions of its own.</summary>
    public override string Folder => base.Folder + "Drag";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddScenery(base.Folder);
        return root.Add<ByMySideDragController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            game.mapGrid = new Node("grid", screen.Board);
            game.mapGrid.Add<Layer>();
            var marker = Make.Picture(game.mapGrid, GameArt.Get(game, "gardener_down"), "marker", new Vector2(150));
            marker.CatchesPointer = false;
            game.player = marker.Node;
        });
    }
}
