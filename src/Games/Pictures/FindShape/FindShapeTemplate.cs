/*
 * Sets up the stage for the questions: screen, buddy, a clipped window, the canvas in it and the
 * lens with its sample holder. They are handed to the FindShapeController, in whose canvasObject
 * and SampleHolder FindShapePicture then builds. The room on the screen decides whether the lens
 * sits in the side column or inside the window.
 */
namespace Games.FindShape;

public sealed class FindShapeTemplate : GameTemplate
{
    private const float LensSize = 350,
        NarrowLensSize = 250,
        Rim = 16;

    public override string Qtype => "findshape";

    protected override AbstractGameController Build(Node root)
    {
        // On a narrow screen the picture takes the whole width, and the lens lies beside it.
        var isWide = GameScreen.HasRoomForWhole;
        var screen = isWide ? GameScreen.Create(root, "panel_cream") : GameScreen.CreateWide(root, "panel_cream");
        screen.Tint(Colour.Hex("#ffc978"));
        return root.Add<FindShapeController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            // Pictures come and go behind the panel's rim.
            var window = Make.Box(screen.Panel, "window", screen.Panel.Size - new Vector2(24, 36), new Vector2(0, 6));
            window.Add<ClipBox>();
            var (lensHolder, lensSize) = isWide ? (screen.Side, LensSize) : (window, NarrowLensSize);
            var taken = isWide ? Rim : lensSize + Rim;
            var scale = (window.Size - new Vector2(taken, 0)) / FindShapePicture.Size;
            // On a narrow screen 250 + 16 is taken, so the canvas moves 125 to the left and frees
            // the right edge for the lens; on a wide one the shift is 0.
            game.canvasObject = Make.Box(window, "canvas", FindShapePicture.Size, new Vector2((Rim - taken) / 2, 0));
            game.canvasObject.Add<Layer>();
            game.canvasObject.Zoom = MathF.Min(1, MathF.Min(scale.X, scale.Y));
            var place = (lensHolder.Size - new Vector2(lensSize)) / 2 * (isWide ? -Vector2.UnitY : Vector2.UnitX);
            var lens = Make.Picture(lensHolder, GameArt.Get(game, "lens"), "lens", new Vector2(LensSize), place).Node;
            // Zooming the lens instead of sizing it shrinks the sample inside as well: 250 / 350
            // turns its 180 into about 129.
            lens.Zoom = lensSize / LensSize;
            game.SampleHolder = Make.Box(lens, "sample holder", Vector2.Zero, new Vector2(-0.04f, 0.04f) * LensSize);
        });
    }
}
