/*
 * Builds the stamp game's screen under a given root: first the drag area and landscape, then, in
 * the callback that sets up the controller, the island, drag, buttons, buddy and pet picture that
 * it works with.
 */
using Games.Rolling;

namespace Games.Stamp;

public sealed class StampTemplate : GameTemplate
{
    private const float PetSize = 280;

    public override string Qtype => "stamp";

    protected override AbstractGameController Build(Node root)
    {
        Make.Cover(root, "drag area").Add<HitArea>();
        var screen = GameScreen.Create(root);
        screen.AddLandscape(Colour.Hex("#bfe6ff"), Pictures.Get($"{Folder}/art/sky"));
        return root.Add<StampController>(game =>
        {
            // Looks art up through the controller, so it can serve only inside this callback; the
            // sky above is fetched by its folder path instead.
            Picture Art(string name) => GameArt.Get(game, name);
            var corner = screen.Board.Size / 2;
            Make.Picture(screen.Board, Art("turn"), "turn", new Vector2(150), corner * new Vector2(1, -1) + new Vector2(-70, 66));
            var meadow = new IslandLook(
                Colour.Hex("#9be88f"),
                Colour.Hex("#e0a86a"),
                [Art("flower"), Art("grass"), Art("mushroom"), Art("grass")]
            );
            game.Island = PathIsland.Create(screen.Board, meadow);
            game.Drag = root.Add(new StampBoardDrag { Board = game.Island.Turntable });
            Make.RoundButton(screen.Board, "blue", "undo", 96, new Vector2(56) - corner, game.OnClickTurnBack).Node.Name =
                "turn back";
            game.Buddy = Buddy.Create(screen.Side);
            // Sits 30 units in from the edge: on a side 1000 high, y is (280 - 1000) / 2 + 30 =
            // -330.
            var seat = Make.Box(
                screen.Side,
                "pet",
                new Vector2(PetSize),
                new Vector2(0, (PetSize - screen.Side.Size.Y) / 2 + 30)
            );
            game.PetPicture = Make.Picture(seat, null, "picture", seat.Size);
        });
    }
}
