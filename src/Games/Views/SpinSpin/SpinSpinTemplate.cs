/*
 * Lays out the spinning game: a stage with motor and stand on the left, three answer cards in the
 * rest. Build makes the stage and the cards' box first and then fills the controller's fields,
 * because the cards report to game.Pick.
 */
using Games.SimplePuzzle;

namespace Games.SpinSpin;

public sealed class SpinSpinTemplate : GameTemplate
{
    private const float StageShare = 0.34f,
        Gap = 24;

    private static readonly Vector2 MotorSize = new(280, 140);

    public override string Qtype => "spinspin";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root, "panel_cream");
        var room = screen.Board.Size;
        var size = room with { X = room.X * StageShare };
        var stage = Make.Picture(
            screen.Board,
            Pictures.Get($"{Folder}/art/stage"),
            "stage",
            size,
            new Vector2((size.X - room.X) / 2, 0)
        ).Node;
        // In a room 1000 wide the stage takes 340 around -330 and the cards 636 around 182, which
        // leaves the gap from -160 to -136.
        var cards = Make.Box(screen.Board, "cards", room - new Vector2(size.X + Gap, 0), new Vector2((size.X + Gap) / 2, 0));
        return root.Add<SpinSpinController>(game =>
        {
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            game.Motor = Make.Box(stage, "motor", MotorSize, new Vector2(0, (MotorSize.Y - size.Y) / 2 + 6)).Add<SpinMotor>();
            game.Stand = Make.Box(stage, "stand", new Vector2(size.X * 0.74f, size.Y - 180), new Vector2(0, 34));
            game.Cards = new AnswerCards(cards, 3, game.Pick, columns: 3);
        });
    }
}
