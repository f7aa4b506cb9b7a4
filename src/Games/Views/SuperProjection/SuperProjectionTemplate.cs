/*
 * Lays out the scene and hands its pieces to the controller. The screen's shape is chosen once
 * from the aspect, and that choice also decides where the partner's onlooker floats. The court,
 * the blocks and the touch panel depend on one another, so they are made in that order.
 */
namespace Games.SuperProjection;

public sealed class SuperProjectionTemplate : GameTemplate
{
    private const float NarrowAspect = 1.65f;

    /// <summary>The partner moves up by this to let the balloon float below it.</summary>
    private const float PartnerLift = 150;

    public override string Qtype => "superprojection";

    protected override AbstractGameController Build(Node root)
    {
        // The scene is half as wide again as high: the partner stands wherever that leaves room.
        var isNarrow = World.Current.Aspect < NarrowAspect;
        var screen = isNarrow ? GameScreen.CreateWide(root) : GameScreen.CreateWhole(root);
        var sky = screen.AddLandscape(Colour.Hex("#fff3dc"), Pictures.Get($"{Folder}/art/cloud_sea")).AddGround();
        if (!isNarrow)
            screen.Side.Y += PartnerLift;
        var touch = Make.Cover(root, "touch panel");
        touch.Add<HitArea>();
        return root.Add<SuperProjectionController>(game =>
        {
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            game.Court = new WallCourt(screen, GameArt.Get(game, "lane_arrow"));
            game.Sky = sky;
            // On the side, PartnerLift is taken off again because the side itself was raised by
            // it, so the balloon keeps its height while the partner goes up.
            game.Buddy.ShareFeelingsWith(
                isNarrow
                    ? new Onlooker(game, screen.Board, "llama", 190, new Vector2(70, -10) - screen.Board.Size / 2)
                    : new Onlooker(game, screen.Side, "llama", 300, new Vector2(0, -screen.Board.Size.Y / 2 - PartnerLift))
            );
            game.Blocks = SuperProjectionBlocksMove.Create(game.Court);
            // The panel moves the blocks itself while the finger pulls, and leaves a push to
            // OnMovedAnswer.
            game.TouchPanel = touch.Add(new SuperProjectionTouchPanel { Blocks = game.Blocks, OnPushed = game.OnMovedAnswer });
        });
    }
}
