namespace Games.SuperProjection;

public sealed class SuperProjectionTemplate : GameTemplate
{
    private const float NarrowAspect = 1.65f;

    /// <summary>As shares of the way to the panel's corner. None lies behind a hole, whose outline it would blur.</summary>
    private static readonly (string Art, Vector2 Place, float Width)[] Clouds =
    [
        ("cloud_1", new(-0.86f, -0.84f), 190),
        ("cloud_2", new(0.8f, -0.8f), 240),
        ("cloud_2", new(-0.86f, 0.86f), 130),
        ("cloud_1", new(0.84f, 0.82f), 170),
    ];

    public override string Qtype => "superprojection";

    protected override AbstractGameController Build(Node root)
    {
        // The scene is half as wide again as high: the partner stands wherever that leaves room.
        var screen = World.Current.Aspect < NarrowAspect ? GameScreen.CreateWide(root) : GameScreen.CreateWhole(root);
        foreach (var (i, (art, place, width)) in Clouds.Index())
        {
            var cloud = Make.Picture(screen.Panel, "scenery/" + art, new Vector2(width), place * screen.Panel.Size / 2);
            cloud.Node.MoveFirst();
            cloud.KeepsAspect = true;
            cloud.CatchesPointer = false;
            cloud.Node.OutlivesQuestions = true;
            cloud.Node.MoveXTo(cloud.Node.X - 24 * place.X, 3 + i * 0.6f).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
        }
        var touch = Make.Cover(root, "touch panel");
        touch.Add<HitArea>();
        return root.Add<SuperProjectionController>(game =>
        {
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            game.Court = new WallCourt(screen, GameArt.Get(game, "lane_arrow"));
            game.Blocks = SuperProjectionBlocksMove.Create(game.Court);
            game.TouchPanel = touch.Add(new SuperProjectionTouchPanel { Blocks = game.Blocks, OnPushed = game.OnMovedAnswer });
        });
    }
}
