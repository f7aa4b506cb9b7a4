/*
 * Lays out and animates the card shared by finds that belong to a game. Build creates the parts
 * empty, a subclass puts in names and pictures through Fill, and Show then plays the entrance, so
 * Fill has to come before Show.
 */
namespace Brelvox.UI.Menu;

/// <summary>A find that belongs to a game: its picture in a frame, its name above, and below it where it can be played.</summary>
public abstract class ReturnCardPopup : ReturnPopup
{
    private const float HeaderHeight = 410;

    private Image frame = null!,
        imageGameIcon = null!;
    private Label textHeader = null!,
        textDescription = null!;
    private Node rectHeader = null!;

    /// <summary>
    /// Open to subclasses, so that what they add to the card grows together with it.
    /// </summary>
    protected Node rectContent { get; private set; } = null!;

    public override void Show()
    {
        // The starting values are set while the node is still inactive, so the finished card does
        // not flash up before the sequence.
        rectContent.Zoom = 0;
        rectHeader.Group().Alpha = 0;
        // The header starts in the middle and rises to 410 while it fades in.
        rectHeader.Anchored = Vector2.Zero;
        textDescription.Node.Group().Alpha = 0;
        closeButton.Zoom = 0;
        Node.SetActive(true);
        // The steps add up to 2.7 seconds: card until 0.2, header from 0.4 to 0.6, description
        // from 1.6 to 2.0, and the button from 2.5 on. Until then its zoom of 0 keeps the popup
        // from being closed.
        Tween
            .Sequence(this)
            .OnStart(() => AudioManager.Instance?.PlaySE(AudioName.SE_RENEW_TAKARA_OPEN_OO_ATARI))
            .Append(rectContent.ScaleTo(1.3f, 0.2f).Ease(Ease.Linear))
            .Wait(0.2f)
            .Append(rectHeader.AnchoredYTo(HeaderHeight, 0.2f))
            .Join(rectHeader.FadeTo(1, 0.2f))
            .Wait(1)
            .Append(textDescription.Node.FadeTo(1, 0.4f))
            .Wait(0.5f)
            .Append(closeButton.ScaleTo(1, 0.2f).Ease(Ease.OutBack));
    }

    /// <param name="frameKind">free, standard, premium or dungeon.</param>
    protected void Fill(string qtype, string name, string frameKind, SpaceResponse.Planets.Planet planet)
    {
        frame.Picture = Make.Art("panels/frame_" + frameKind);
        imageGameIcon.Picture = GamePreview.Thumbnail(qtype.ToLowerInvariant());
        textHeader.Text = LocalText.Get("探索帰還/結果_問題名", name);
        // The planet's enum number is part of the text key, so renumbering Planet would change
        // which name is shown.
        textDescription.Text = LocalText.Get("探索帰還/結果_当たり説明_星名あり", name, LocalText.Get($"星/{(int)planet}"));
    }

    protected override void Build()
    {
        rectHeader = Make.Picture(Node, "panels/panel_cream", new Vector2(1100, 140)).Node;
        textHeader = Make.Text(rectHeader, "", 60, new Vector2(1000, 90), new Vector2(0, 5), Make.Brown);
        rectContent = Make.Picture(Node, "panels/panel_white", new Vector2(364, 374), new Vector2(0, 70)).Node;
        frame = Make.Picture(rectContent, null, "frame", new Vector2(370, 380));
        imageGameIcon = Make.Picture(rectContent, null, "thumbnail", new Vector2(270), new Vector2(0, 14));
        textDescription = Make.Text(Node, "", 48, new Vector2(1300, 150), new Vector2(0, -282));
        textDescription.Outlined(6);
    }
}
