namespace Games.Kit;

/// <summary>One picture that fills the whole panel behind a game.</summary>
public static class Landscape
{
    private static readonly Vector2 Rim = new(20, 22);

    /// <summary>Draw it for the widest screen (2260 x 740 on a wide panel): narrower ones show its middle.</summary>
    public static Image AddLandscape(this GameScreen screen, Picture? picture = null)
    {
        var window = Make.Picture(screen.Panel, "panels/panel_tint", screen.Panel.Size - Rim, new Vector2(0, 1));
        window.Node.MoveFirst();
        window.Node.Add<ClipShape>();
        var view = Make.Picture(window.Node, picture, "landscape", picture?.Size ?? Vector2.Zero);
        window.CatchesPointer = view.CatchesPointer = false;
        return view;
    }
}
