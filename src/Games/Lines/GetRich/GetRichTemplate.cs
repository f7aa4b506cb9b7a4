/*
 * Builds the coin game's screen and hands its parts to the controller. The field goes on the
 * board, while the buddy, the piggy bank and the go button share the side, and the button calls
 * the controller when it is pressed.
 */
namespace Games.GetRich;

public sealed class GetRichTemplate : GameTemplate
{
    public override string Qtype => "getrich";

    public override int PreviewNumber => 15;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddScenery(Folder);
        return root.Add<GetRichController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side, small: true);
            game.Field = new Node("field", screen.Board);
            game.Bank = PiggyBank.Create(screen.Side, new Vector2(0, -110));
            game.SubmitButton = AnswerPads.Go(screen.Side, game.OnClickSubmitButton, textKey: "ゲーム/getrich/しゅっぱつ");
            game.SubmitButton.submit = null;
        });
    }
}
