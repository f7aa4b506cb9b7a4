using Brelvox.UI.InGame;

namespace Core;

/// <summary>
/// Shows in a small picture what a game is about: its thumbnail, and the guiding finger doing what the child will do.
/// It runs on real time, so it lives during a pause.
/// </summary>
public static class GamePreview
{
    /// <summary>A preview is laid out in a square of this size around the origin, and scaled to its window.</summary>
    public const float Size = 400;

    public static Picture? Thumbnail(string qtype) =>
        GameTemplate.Find(qtype) is { } game ? Pictures.Find(game.Folder + "/art/thumbnail") : null;

    /// <summary>Leaves the place empty for a game that is not there.</summary>
    public static void Create(Node parent, string qtype)
    {
        if (GameTemplate.Find(qtype) is not { } game)
            return;
        var preview = Make.Box(parent, "game preview", new Vector2(Size));
        preview.Zoom = MathF.Min(parent.Size.X, parent.Size.Y) / Size;
        preview.Group().CatchesPointer = false;
        // The finger would come up above the windows that open over this one.
        preview.Add<Layer>();
        Make.Picture(preview, Thumbnail(qtype), "thumbnail", preview.Size);
        game.BuildPreview(preview);
    }

    /// <param name="dragTo">Without it the finger taps.</param>
    public static void AddFinger(Node preview, Vector2 at, Vector2? dragTo = null)
    {
        var finger = TapAssistFinger.Create(preview);
        finger.SetAnchoredPosition(at);
        if (dragTo is { } end)
            finger.SetMove(end);
        finger.DoAnimation().RealTime();
    }
}
