/*
 * Lays out the star map game: a backdrop, a clipped window over the board, an example card and a
 * buddy. The controller receives them in the action passed to Add, and its field hangs inside the
 * window, so whatever flies past the edge is cut off. The example is built by hand from the same
 * rocket and tile types as the game.
 */
namespace Games.SpaceExploration;

public sealed class SpaceExplorationTemplate : GameTemplate
{
    public override string Qtype => "spaceexploration";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddLandscape(Colour.Hex("#5fc9d8"), Pictures.Get($"{Folder}/art/space"));
        // Rockets that miss leave through the frame.
        var window = Make.Box(screen.Board, "window", screen.Board.Size + new Vector2(24));
        window.Add<ClipBox>();
        window.Add<Layer>();
        ShowExample(screen);
        return root.Add<SpaceExplorationController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            game.FieldRect = new Node("field", window);
        });
    }

    /// <summary>The way leads over a rock, which stops no rocket.</summary>
    private static void ShowExample(GameScreen screen)
    {
        var cells = new CellField(3, 3, 180);
        var example = ExampleCard.Create(screen, "panel_night", cells.Size + new Vector2(80));
        example.Add<Layer>();
        SpaceExplorationRocket.Create(example, cells.At(0, 2) + new Vector2(24), RocketDirection.TopRight, 0);
        SpaceExplorationTile.Create(example, new Vector2(30), TileTypes.DummyPlanet).Node.Zoom = 0.7f;
        // Dots 30 apart on the rising diagonal that joins the rocket's corner to the goal's.
        foreach (var step in (float[])[-30, 0, 30, 60, 90])
            SpaceExplorationTile.Create(example, new Vector2(step), TileTypes.Empty);
        SpaceExplorationTile.Create(example, cells.At(2, 0), TileTypes.Goal);
    }
}
