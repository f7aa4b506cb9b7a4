using Games.Kit.Towers;

namespace Games.Unbalance;

public sealed class UnbalanceTemplate : GameTemplate
{
    public override string Qtype => "unbalance";

    protected override AbstractGameController Build(Node root) =>
        TowerScreen.Build<UnbalanceController>(
            root,
            "red",
            "blue",
            (game, isRed) =>
            {
                if (isRed)
                    game.OnClickRedButton();
                else
                    game.OnClickBlueButton();
            }
        );
}
