namespace Games.SpotDiff;

public sealed class SpotDiffTemplate : GameTemplate
{
    public override string Qtype => "spotdiff";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root, "panel_cream");
        var size = screen.Board.Size / new Vector2(SpotDiffController.Figures, 1);
        return root.Add<SpotDiffController>(game =>
        {
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            game.Stands =
            [
                .. Enumerable
                    .Range(0, SpotDiffController.Figures)
                    .Select(i =>
                        SpotDiffStand.Create(
                            screen.Board,
                            size,
                            new Vector2((i - 1) * size.X, 0),
                            game.OnPointerDown,
                            () => game.OnClickChoice(i)
                        )
                    ),
            ];
        });
    }
}
