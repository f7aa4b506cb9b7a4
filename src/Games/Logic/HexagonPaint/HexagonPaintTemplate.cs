/*
 * Assembles the hexagon game under a root node: first the screen with its scenery, then the
 * controller, whose field, buddy and example card all hang on that screen.
 */
namespace Games.HexagonPaint;

public sealed class HexagonPaintTemplate : GameTemplate
{
    public override string Qtype => "hexagonpaint";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddScenery(Folder);
        return root.Add<HexagonPaintController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side);
            ExampleCard.Create(screen, "panel_green", HoneyExample.Size).Add<HoneyExample>();
        });
    }
}
