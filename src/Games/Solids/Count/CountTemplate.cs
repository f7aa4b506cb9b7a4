/*
 * Puts the counting game on a screen: it creates the screen, then hands the controller its buddy,
 * hippo, turntable, tags, touch area and counter within the callback of root.Add.
 */
using Games.Kit.Solids;

namespace Games.Count;

public sealed class CountTemplate : GameTemplate
{
    private const float HippoSize = 250,
        TableEdge = 70;

    /// <summary>The space reaches the rim of the panel, so that cubes fly out of sight behind it.</summary>
    private const float SkyAbove = 30;

    public override string Qtype => "count";

    public override int PreviewNumber => 8;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        return root.Add<CountController>(game =>
        {
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            screen.AddLandscape(Colour.Hex("#ffb3c7"), GameArt.Get(game, "tea_party"));
            var room = screen.Board.Size;
            // Half its own width in from the left edge: in a room 1000 wide the middle of the
            // hippo is at -375.
            game.Hippo = new Onlooker(game, screen.Board, "hippo", HippoSize, new((HippoSize - room.X) / 2, TableEdge));
            game.Plate = new Turntable(
                screen.Board,
                room + new Vector2(0, SkyAbove),
                Vector2.Zero,
                Colour.White,
                Colour.Hex("#6fa8ff")
            );
            game.Tags = Make.Box(screen.Board, "tags", room);
            var surface = Make.Box(screen.Board, "touch area", room);
            surface.Add<HitArea>();
            // Dragging anywhere on the surface turns the plate's root, so the plate has to be made
            // before this.
            game.Turning = surface.Add(new DragTurn { Target = game.Plate.Root });
            Turntable.AddSign(surface);
            // The counter goes up to the same limit that CountRules.Check sets for a stack.
            game.Counter = AnswerPads.Counter(screen.Side, CountRules.MostCount, game.Enter);
        });
    }
}
