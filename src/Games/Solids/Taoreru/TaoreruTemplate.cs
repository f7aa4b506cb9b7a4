using Games.Kit.Towers;

namespace Games.Taoreru;

public sealed class TaoreruTemplate : GameTemplate
{
    private const float LawnShare = 0.42f;

    public override string Qtype => "taoreru";

    protected override AbstractGameController Build(Node root) =>
        TowerScreen.Build<TaoreruController>(
            root,
            LayMeadow,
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

    private void LayMeadow(GameScreen screen)
    {
        screen.Tint(Colour.Hex("#c9eeff"));
        screen.AddScenery(Folder);
        var size = screen.Panel.Size * new Vector2(1, LawnShare);
        var lawn = Make.Picture(screen.Panel, "panels/panel_tint", size, new Vector2(0, (size.Y - screen.Panel.Size.Y) / 2));
        lawn.Colour = Colour.Hex("#a5e896");
        lawn.CatchesPointer = false;
        lawn.Node.MoveFirst();
    }
}
