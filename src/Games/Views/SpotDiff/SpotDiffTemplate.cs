/*
 * Builds the hall of the odd-one-out game and fills the controller's Screen, Buddy and Stands.
 * Room for the guard is taken off the width first, and the stands share the rest equally. Each
 * stand reports its press and its pick to the controller, the pick with its own index. The guard
 * comes last, because he shares the feelings of a Buddy that must already be there.
 */
namespace Games.SpotDiff;

public sealed class SpotDiffTemplate : GameTemplate
{
    /// <summary>What the guard takes of the hall's width.</summary>
    private const float GuardRoom = 230,
        GuardSize = 370;

    public override string Qtype => "spotdiff";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        screen.AddLandscape(Colour.Hex("#ffd27a"), Pictures.Get($"{Folder}/art/museum"));
        // Zero on a narrow screen, which also moves the stands back to the middle, since they are
        // shifted by half of it.
        var room = GameScreen.HasRoomForWhole ? GuardRoom : 0;
        var size = (screen.Board.Size - new Vector2(room, 0)) / new Vector2(SpotDiffController.Figures, 1);
        return root.Add<SpotDiffController>(game =>
        {
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            game.Stands =
            [
                .. Enumerable
                    .Range(0, SpotDiffController.Figures)
                    .Select(i =>
                        SpotDiffStand.Create(
                            screen.Board,
                            size,
                            new Vector2((i - 1) * size.X + room / 2, 0),
                            game.OnPointerDown,
                            () => game.OnClickChoice(i)
                        )
                    ),
            ];
            game.Buddy.ShareFeelingsWith(PostGuard(game, screen));
        });
    }

    /// <summary>On a narrow screen the figures need the whole hall, and the guard waits below it.</summary>
    private static Onlooker PostGuard(Component game, GameScreen screen)
    {
        var (hall, strip) = (screen.Board.Size, screen.Side.Size);
        if (!GameScreen.HasRoomForWhole)
            return new Onlooker(game, screen.Side, "meerkat", strip.Y, new Vector2(strip.X / 2 - 30, -strip.Y / 2));
        // The middle of the strip at the left edge: in a hall 1430 wide it is -600, halfway
        // between -715 and -485.
        var x = (GuardRoom - hall.X) / 2;
        Make.Picture(
            screen.Board,
            GameArt.Get(game, "painting"),
            "painting",
            new Vector2(GuardRoom),
            new Vector2(x, hall.Y / 4)
        ).CatchesPointer = false;
        return new Onlooker(game, screen.Board, "meerkat", GuardSize, new Vector2(x, -hall.Y / 2));
    }
}
