using Games.RotateDice;

namespace Games.RotateProjection;

public sealed class RotateProjectionTemplate : GameTemplate
{
    /// <summary>As shares of the way to the board's corner. None lies behind the hole, whose outline it would blur.</summary>
    private static readonly Vector2[] Stars =
    [
        new(-0.4f, 0.85f),
        new(-0.55f, 0.55f),
        new(-0.92f, 0.3f),
        new(0.92f, 0.85f),
        new(0.45f, -0.88f),
        new(0.93f, -0.3f),
    ];

    public override string Qtype => "rotateprojection";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.Tint(Colour.Hex("#4f62c4"));
        var corner = screen.Board.Size / 2;
        Make.Picture(screen.Board, "planets/moon", new Vector2(150), new Vector2(110 - corner.X, corner.Y - 95));
        Make.Picture(screen.Board, "planets/planet_small_pink", new Vector2(130), new Vector2(corner.X - 110, 90 - corner.Y));
        foreach (var (i, place) in Stars.Index())
        {
            var star = Make.Picture(screen.Board, "effects/sparkle", new Vector2(56), corner * place).Node;
            star.OutlivesQuestions = true;
            star.ScaleTo(0.5f, 0.9f + i * 0.17f).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
        }
        var road = new SkyRoad(screen.Board);
        return root.Add<RotateProjectionController>(game =>
        {
            game.Screen = screen;
            game.Road = road;
            game.Hold(new FlyingFigure(road.Space, Pictures.Get($"{Folder}/art/touched")));
            game.DecideButton = AnswerPads.Go(screen.Side, game.OnClickDecide);
            game.Buddy = Buddy.Create(screen.Side);
        });
    }
}
