namespace Games.Kit;

/// <summary>One picture that fills the whole panel behind a game.</summary>
public static class Landscape
{
    /// <summary>What the frame hides of it, corners and all.</summary>
    public static readonly Vector2 Rim = new(30, 42);

    /// <summary>
    /// Draw it for the widest screen (2260 x 740 on a wide panel): narrower ones show its middle.
    /// On the usual panel a 4:3 window shows 878 units of it, a 16:9 one 1214: a present or a planet lies across neither edge,
    /// or stands beside the picture as <see cref="GameScreen.AddScenery">scenery</see>.
    /// </summary>
    /// <param name="frame">The colour of the panel's rim.</param>
    public static Image AddLandscape(this GameScreen screen, Colour frame, Picture? picture = null)
    {
        screen.Tint(frame);
        if (picture?.Name.Split("/art/") is [var folder, _])
            screen.AddScenery(folder);
        return screen.Panel.AddLandscape(frame, picture);
    }

    /// <summary>The same for a "panels/panel_tint" of this colour without a <see cref="GameScreen"/>.</summary>
    public static Image AddLandscape(this Node panel, Colour frame, Picture? picture)
    {
        // Its middle is covered, and need not be painted.
        panel.Get<Image>()!.IsHollow = true;
        var window = Make.Box(panel, "window", panel.Size - Rim, new Vector2(0, 6));
        window.Add<ClipBox>();
        var view = Make.Picture(window, picture, "landscape", picture?.Size ?? Vector2.Zero);
        var rim = Make.Picture(panel, "panels/frame_tint", panel.Size);
        rim.Colour = frame;
        rim.IsHollow = true;
        rim.CatchesPointer = view.CatchesPointer = false;
        rim.Node.MoveFirst();
        window.MoveFirst();
        return view;
    }

    /// <summary>For a landscape without a ground of its own, so that a question can choose its colour.</summary>
    public static Fill AddGround(this Image landscape)
    {
        var ground = Make.Box(landscape.Node.Parent!, "ground", landscape.Node.Size);
        ground.MoveFirst();
        var fill = ground.Add(new Fill { CatchesPointer = false });
        if (landscape.Picture is DrawnPicture picture)
            landscape.Picture = new GroundedPicture(picture, fill);
        return fill;
    }
}
