/*
 * Sets out the screen on which a mouse runs through a maze by instruction cards. Build cuts a
 * strip for the cards off the top of the board and adds an example card. It then hands screen,
 * strip and buddy to MissionMazeController, with a field as large as what is left of the board.
 */
namespace Game.MissionMaze;

public sealed class MissionMazeTemplate : GameTemplate
{
    private const float StripHeight = 150;

    public override string Qtype => "missionmaze";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddLandscape(Colour.Hex("#e9a85c"), Art("picnic"));
        var stripSize = screen.Board.Size with { Y = StripHeight };
        var rail = Make.Box(
            screen.Panel,
            "rail",
            stripSize,
            new Vector2(0, screen.Board.Y + (screen.Board.Size.Y - StripHeight) / 2)
        );
        // The strip was placed by the full height, so the board shrinks only now. From a height of
        // 800 around 0, the strip lies around 325 and the board keeps 650 around -75.
        screen.Board.Size -= new Vector2(0, StripHeight);
        screen.Board.Y -= StripHeight / 2;
        AddExample(screen);
        return root.Add<MissionMazeController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Strip = Make.Box(rail, "instructions", stripSize);
            game.Buddy = Buddy.Create(screen.Side);
        });
    }

    /// <summary>A mouse that runs towards the child and turns to its own right, which is the child's left.</summary>
    private void AddExample(GameScreen screen)
    {
        var size = new Vector2(400, 300);
        var example = ExampleCard.Create(screen, "panel_cream", size);
        Make.Picture(example, Art("example"), "example", size);
    }

    private Picture Art(string name) => Pictures.Get($"{Folder}/art/{name}");
}
