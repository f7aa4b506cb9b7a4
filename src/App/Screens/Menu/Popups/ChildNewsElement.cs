/*
 * Builds one row of the news list on a cream panel that starts with no height. SetValues writes
 * date and body through Write, uses the measured text height to size the panel, and then starts
 * Download if there is a picture address. The picture's room is reserved beforehand, so the row
 * keeps its height when the picture arrives.
 */
using Brelvox.Engine.Net;

namespace Brelvox.UI.Menu;

/// <summary>One piece of news: its day, its text, perhaps a picture. It is as high as its text needs.</summary>
public sealed class ChildNewsElement : Component
{
    public const float Width = 1150;
    private const float Margin = 44,
        DateHeight = 50;
    private static readonly Vector2 PictureSize = new(280, 200);

    private PixelPicture? picture;

    public static ChildNewsElement Create(Node parent) =>
        Make.Picture(parent, "panels/panel_cream", new Vector2(Width, 0)).Node.Add<ChildNewsElement>();

    public void SetValues(string imageUrl, string date, string body, bool isNew)
    {
        var hasPicture = !string.IsNullOrEmpty(imageUrl);
        // With a picture the text starts at 44 + 280 + 22 = 346, without one at 44.
        var left = Margin + (hasPicture ? PictureSize.X + Margin / 2 : 0);
        Write(Converter.ShowDate(date, isChild: true, isShort: false), 32, Make.Brown, left, Margin * 0.7f);
        var bodyHeight = Write(body, 40, Make.Ink, left, Margin * 0.7f + DateHeight);
        // A body 100 high beside a picture gives max(150, 200) + 74.8 = 274.8. This size must be
        // set before the "new" sign is placed, as its position is reckoned from it.
        Node.Size = new Vector2(Width, MathF.Max(DateHeight + bodyHeight, hasPicture ? PictureSize.Y : 0) + 1.7f * Margin);
        if (isNew)
            Make.Picture(Node, "icons/new", new Vector2(70), Node.Size / 2 - new Vector2(52, 46));
        if (hasPicture)
            Run(() => Download(imageUrl));
    }

    protected override void OnDestroyed() => picture?.Release();

    /// <returns>The height of the text.</returns>
    private float Write(string text, float size, Colour colour, float left, float top)
    {
        var label = Make.Text(Node, text, size, new Vector2(Width - left - Margin, DateHeight), colour: colour);
        label.Style = label.Style with { AlignX = AlignX.Left, AlignY = AlignY.Top, MinSize = 0 };
        // Anchor and pivot are both the top left corner, so left counts to the right and top
        // counts downwards, hence the minus sign below.
        label.Node.Anchor = Vector2.UnitY;
        label.Node.Pivot = Vector2.UnitY;
        label.Node.Anchored = new Vector2(left, -top);
        return label.TextSize.Y;
    }

    /// <summary>A picture that doesn't come is no reason for a dialog: the news' own sign stands in for it.</summary>
    private async Task Download(string url)
    {
        // Measured from the row's centre: 44 + (280 - 1150) / 2 = -391, which leaves the margin of
        // 44 to the left of the picture.
        var at = new Vector2(Margin + (PictureSize.X - Width) / 2, 4);
        var spinner = Make.Picture(Node, "effects/spinner", new Vector2(90), at);
        spinner.Colour = Make.Brown;
        spinner.Node.KeepTurning(4);
        var reply = await Http.Send(new HttpCall(url));
        spinner.Node.Destroy();
        picture = reply.Outcome == HttpOutcome.Answered ? PixelPicture.Read(reply.Body) : null;
        var thumbnail = Make.Picture(Node, picture ?? Make.Art("icons/news"), "thumbnail", PictureSize, at);
        thumbnail.KeepsAspect = true;
        thumbnail.Node.FadeTo(1, 0.2f).From(0).Ease(Ease.Linear);
    }
}
