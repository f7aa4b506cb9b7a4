/*
 * Builds the screen, the clipped map window, the work area and the editor and hands them to the
 * controller, which must exist first because the work area is given its methods to call.
 */
namespace Games.OneStrokeProgramming;

public sealed class OneStrokeProgrammingTemplate : GameTemplate
{
    public override string Qtype => "onestrokeprogramming";

    /// <summary>It has a loop, and an arrow to put after or before it.</summary>
    public override int PreviewNumber => 6;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddLandscape(Colour.Hex("#e0935a"), Pictures.Get($"{Folder}/art/playroom"));
        // The window overhangs the board by 10 at the left, right and top, and its lower edge lies
        // BarHeight - 10 above the board's.
        var room = screen.Board.Size - new Vector2(-20, WorkArea.BarHeight - 20);
        var window = Make.Box(screen.Board, "map window", room, new Vector2(0, WorkArea.BarHeight / 2));
        // The robot may walk off the map.
        window.Add<ClipBox>();
        window.Add<Layer>();
        return root.Add<OneStrokeProgrammingController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side, small: true);
            game.MapWindow = window;
            game.WorkArea = WorkArea.Create(screen, game.OnPressedGoButton, game.StopPlaying);
            game.Editor = new ProgramEditor(game.WorkArea, new Node("dragged pieces", root));
        });
    }
}
