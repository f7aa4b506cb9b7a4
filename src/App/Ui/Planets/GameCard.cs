namespace Brelvox.UI;

/// <summary>What both windows that present a game have in common: its name, its rule and its preview, on the colour of its kind.</summary>
public sealed class GameCard
{
    private static readonly string[] Frames = ["frame_free", "frame_standard", "frame_premium"];

    private readonly Fill background;
    private readonly Image frame;
    private readonly Label name, info;
    private readonly Node preview;

    public GameCard(Node content)
    {
        background = Make.Cover(content, "background").Add<Fill>();
        Make.Cover(content, "stars").Add<Image>(image => (image.Picture, image.Tiled, image.Alpha) = (Make.Art("scenery/stars_near"), true, 0.6f));
        var wide = MathF.Min(content.Size.X, 1920);
        name = Make.Text(content, "", 84, new Vector2(wide - 360, 120), new Vector2(0, 450));
        var at = new Vector2(-wide * 0.22f, 175);
        Make.Picture(content, "panels/panel_cream", new Vector2(640, 400), at);
        preview = Make.Box(content, "preview", new Vector2(600, 370), at);
        frame = Make.Picture(content, "panels/frame_free", new Vector2(670, 430), at);
        frame.CatchesPointer = false;
        var rules = Make.Picture(content, "panels/panel_white", new Vector2(wide * 0.4f, 300), new Vector2(wide * 0.23f, 190));
        info = Make.Text(rules.Node, "", 46, rules.Node.Size - new Vector2(80, 60), new Vector2(0, 4), Make.Ink);
    }

    public void Set(string qtype, int kindIndex)
    {
        var key = qtype.ToLowerInvariant();
        name.Text = LocalText.Get("コンテンツ/名前/" + key);
        info.Text = LocalText.Get("コンテンツ/ルール/" + key);
        frame.Picture = Make.Art("panels/" + Frames[Math.Clamp(kindIndex, 0, 2)]);
        background.Colour = BaseColors.STAGESELECT_BACKGROUNDS[Math.Clamp(kindIndex, 0, 3)];
    }

    public void ShowPreview(string qtype)
    {
        HidePreview();
        GamePreview.Create(preview, qtype.ToLowerInvariant());
    }

    public void HidePreview() => preview.DestroyChildren();
}
