using Games.Kit.Towers;

namespace Games.Taoreru;

public sealed class TaoreruTemplate : GameTemplate
{
    public override string Qtype => "taoreru";

    protected override AbstractGameController Build(Node root) =>
        TowerScreen.Build<TaoreruController>(
            root,
            "falls",
            "stands",
            (game, falls) =>
            {
                if (falls)
                    game.OnClickTaoreruButton();
                else
                    game.OnClickTaorenaiButton();
            }
        );
}
