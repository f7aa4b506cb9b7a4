/*
 * Builds the block maze's screen with its scenery, then adds the controller, which gets its look
 * before it is furnished with that screen.
 */
namespace Games.Rittai;

public class RittaiTemplate : GameTemplate
{
    public override string Qtype => "rittai";

    protected virtual RittaiLook NewLook() => new CakeLook();

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root, "panel_cream");
        screen.AddScenery(Folder);
        return root.Add<RittaiWarpController>(game =>
        {
            game.Look = root.Add(NewLook());
            game.Furnish(screen);
        });
    }
}
