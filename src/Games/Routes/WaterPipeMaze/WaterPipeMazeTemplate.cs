/*
 * Sets up the screen of the pipe maze: scenery, garden, a small solved example, and the controller
 * with the nodes it plays on.
 */
namespace Games.WaterPipeMaze;

public sealed class WaterPipeMazeTemplate : GameTemplate
{
    public override string Qtype => "waterpipemaze";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddScenery(Folder);
        var garden = screen.AddLandscape(Colour.Hex("#5fbf6e"), Art("garden"));
        ShowExample(screen);
        return root.Add(
            new WaterPipeMazeController
            {
                useRestart = true,
                Screen = screen,
                Lawn = garden.AddGround(),
                Field = new Node("field", screen.Board),
                Buddy = Buddy.Create(screen.Side),
            }
        );
    }

    private Picture Art(string name) => Pictures.Get($"{Folder}/art/{name}");

    /// <summary>
    /// The example is a finished maze of 3 by 2 cells. Water leaves the tank at (0, 0) to the
    /// right, passes the corners at (1, 0) and (1, 1), and enters the flower at (2, 1) from its
    /// left.
    /// </summary>
    private void ShowExample(GameScreen screen)
    {
        var cells = new CellField(3, 2, CellField.UsualCell);
        var size = new Vector2(cells.Cell);
        var example = ExampleCard.Create(screen, "panel_green", cells.Size);
        // The corners are half a turn apart: the first joins the left side to the other row, the
        // second joins that row to the right side.
        foreach (var (row, angle) in new[] { (0, 180), (1, 0) })
        {
            var tile = Make.Box(example, "tile", size, cells.At(1, row));
            CellBlob.Create(tile, [(0, 0)], cells.Cell, Colour.Hex("#ffc94d"));
            Make.Picture(tile, Art("corner_water"), "pipe", size).Node.Angle = angle;
        }
        // IsWatered makes the outlets come up with a wet stub and an open flower, so nobody has to
        // call Fill or DoFlowerBlooming here.
        void AddOutlet(Vector2 at, Direction inwards, Colour? petals) =>
            Make.Box(example, "outlet", size, at)
                .Add(
                    new WaterPipeMazeOutlet
                    {
                        Inwards = inwards,
                        Petals = petals,
                        IsWatered = true,
                    }
                );
        AddOutlet(cells.At(0, 0), Direction.Right, null);
        AddOutlet(cells.At(2, 1), Direction.Left, Colour.Hex("#ff8fb8"));
    }
}
