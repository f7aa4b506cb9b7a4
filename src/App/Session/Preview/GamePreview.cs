namespace Core;

/// <summary>
/// Shows what a game is about: the game itself, in a world aside, where a finger solves its first question again and again.
/// It is silent, takes no taps, lives during a pause and leaves the paused play alone.
/// </summary>
public sealed class GamePreview : Component
{
    /// <summary>Building a game can take longer than a frame, so it waits until the window around it has opened and nothing moves.</summary>
    private const int FramesBeforeStart = 7;

    /// <summary>Games lay themselves out most tightly on the narrowest screen.</summary>
    private const float Aspect = 4f / 3;

    /// <summary>That screen without its margins and the bar for time and score.</summary>
    private static readonly Area Shown = new(new Vector2(-700, -525), new Vector2(705, 405));

    private string qtype = "";
    private int frames;
    private PreviewPlay? play;

    /// <summary>Asked by a game: it is being shown as a preview, not played.</summary>
    public static bool IsRunning => World.IsAside;

    /// <summary>How often the question has been answered rightly.</summary>
    public int Rounds => play?.Rounds ?? 0;

    public static Picture? Thumbnail(string qtype) =>
        KnownGame.Find(qtype) is { } game ? Pictures.Find(game.Folder + "/art/thumbnail") : null;

    /// <summary>A frame, and the place behind it for <see cref="Create"/>. Three units wide for two high suits the games best.</summary>
    public static (Node Place, Image Frame) Window(Node parent, Vector2 size, Vector2 at)
    {
        // Both reach a little under the rim, which hides their corners.
        var (inside, middle) = (size - new Vector2(30, 40), at + new Vector2(0, 5));
        Make.Box(parent, "preview ground", inside, middle).Add<Fill>().Colour = PreviewPlay.Ground;
        return (Make.Box(parent, "preview", inside, middle), Make.Picture(parent, "panels/frame_free", size, at));
    }

    /// <summary>Fills the parent until it is destroyed. Switched off, it stands still.</summary>
    /// <returns>Null for a game that is not there; the place stays empty.</returns>
    public static GamePreview? Create(Node parent, string qtype)
    {
        if (!KnownGame.Exists(qtype))
        {
            Log.WarnOnce($"WARNING: {qtype}animation のアドレスが存在しません！");
            return null;
        }
        var node = Make.Cover(parent, "game preview");
        node.Group().CatchesPointer = false;
        node.Add<ClipBox>();
        return node.Add<GamePreview>(preview => preview.qtype = qtype);
    }

    protected override void OnFrame()
    {
        if (++frames < FramesBeforeStart)
            return;
        Enabled = false;
        if (Const.Qtypes.IsMixGame(qtype) || !Begin())
            Make.Picture(Node, Thumbnail(qtype), "thumbnail", new Vector2(MathF.Min(Node.Size.X, Node.Size.Y)));
    }

    private bool Begin()
    {
        if (ShippedQuestions.ForPreview(qtype) is not { } question)
            return false;
        var world = World.CreateAside(Aspect);
        using (world.Visit())
            play = PreviewPlay.Start(qtype, question);
        if (play is null)
            world.End();
        else
            Node.Add(new WorldView(world, Shown));
        return play is not null;
    }
}
