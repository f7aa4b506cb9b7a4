namespace Games.PaintRoller;

public sealed class PaintRollerTemplate : GameTemplate
{
    public override string Qtype => "paintroller";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.HasRoomForWhole
            ? GameScreen.CreateWhole(root, withCards: true)
            : GameScreen.CreateWithCards(root);
        screen.Tint(Colour.Hex("#b4ea96"));
        screen.AddScenery(Folder);
        var game = new PaintRollerController
        {
            Screen = screen,
            GameArea = new Node("game area", screen.Board),
            Buddy = Buddy.Create(screen.Side),
        };
        game.Cards = new AnswerCards(screen.Cards!, PaintRollerRules.AnswerNames.Count, game.Pick);
        return root.Add(game);
    }
}
