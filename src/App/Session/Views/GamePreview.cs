namespace Core;

/// <summary>Shows in a small picture what a game is about, with a finger that plays. It runs on real time, so it lives during a pause.</summary>
public static class GamePreview
{
    public static Picture? Thumbnail(string qtype) => GameTemplate.Find(qtype) is { } game ? Pictures.Find(game.Folder + "/art/thumbnail") : null;

    public static void Create(Node parent, string qtype)
    {
        var size = MathF.Min(parent.Size.X, parent.Size.Y);
        Make.Picture(parent, Thumbnail(qtype), "thumbnail", new Vector2(size)).CatchesPointer = false;
        var finger = Make.Picture(parent, "icons/finger", new Vector2(size * 0.3f), new Vector2(size * 0.2f, -size * 0.25f));
        finger.CatchesPointer = false;
        finger.Node.Pivot = new Vector2(0.2f, 0.82f);
        Tween.Sequence(finger.Node).Append(finger.Node.ScaleTo(0.75f, 0.5f)).Append(finger.Node.ScaleTo(1, 0.3f)).Wait(0.6f).Loop().RealTime();
    }
}
