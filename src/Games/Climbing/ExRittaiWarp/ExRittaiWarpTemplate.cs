/*
 * Lays out the screen for mazes that are viewed one at a time: a clipped board in the middle and
 * an arrow on either side. The board is narrowed first, because the arrows are placed by its final
 * width.
 */
namespace Games.ExRittaiWarp;

public sealed class ExRittaiWarpTemplate : GameTemplate
{
    private static readonly Vector2 ArrowSize = new(104, 156);

    public override string Qtype => "exrittaiwarp";

    protected override AbstractGameController Build(Node root)
    {
        const float Margin = 16;
        var screen = GameScreen.Create(root, "panel_cream");
        screen.AddScenery(Folder);
        // The mazes slide through a window between the arrows.
        screen.Board.Size = screen.Board.Size with
        {
            X = screen.Panel.Size.X - 2 * (ArrowSize.X + Margin),
        };
        screen.Board.Add<ClipBox>();
        return root.Add<ExRittaiWarpController>(game =>
        {
            // On a panel 1000 wide the board gets 760 and an arrow's centre lies at 432, so its
            // outer edge at 484 leaves the margin of 16.
            ExRittaiWarpArrowButton Button(Arrow direction, int side) =>
                Make.Box(
                        screen.Panel,
                        $"view {direction}",
                        ArrowSize,
                        new Vector2(side * (screen.Board.Size.X + ArrowSize.X) / 2, 0)
                    )
                    .Add(new ExRittaiWarpArrowButton { Direction = direction, Controller = game });
            game.Look = root.Add(new GardenLook());
            game.Furnish(screen);
            // The controller indexes this array by Arrow, so left must come first.
            game.ArrowButtons = [Button(Arrow.Left, -1), Button(Arrow.Right, 1)];
            game.FirstAnimation = game.ArrowButtons[^1].Node.Add<ExRittaiWarpFirstAnimation>();
        });
    }
}
