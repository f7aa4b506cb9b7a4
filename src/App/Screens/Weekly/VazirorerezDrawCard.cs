namespace Brelvox.UI.Vazirorerez;

/// <summary>One card of the weekly draw. It lies face down until it is turned.</summary>
internal sealed class VazirorerezDrawCard
{
    public static readonly Vector2 Size = new(300, 380);

    /// <summary>The side that is seen when the card has turned half round.</summary>
    private readonly Node back;
    private readonly Image contentThumbnail;
    private readonly Label contentName;

    public VazirorerezDrawCard(Node parent, string name, Action onClicked)
    {
        Node = FaceDown(parent, name, default);
        Node.Press(onClicked);
        back = Make.Picture(Node, "panels/card_premium", Size).Node;
        // Mirrored, so that the half turn makes it readable.
        back.Scale = new Vector3(-1, 1, 1);
        contentThumbnail = Make.Picture(back, null, "thumbnail", new Vector2(236), new Vector2(0, 42));
        contentName = Make.Text(back, "", 34, new Vector2(256, 80), new Vector2(0, -120), Make.Ink);
        back.SetActive(false);
    }

    public Node Node { get; }

    public static Node FaceDown(Node parent, string name, Vector2 at) =>
        Make.Picture(parent, VazirorerezScenery.Art("card_pattern"), name, Size, at).Node;

    public void Initialize(string qtype)
    {
        contentName.Text = GameTexts.NameOf(qtype);
        contentThumbnail.Picture = GamePreview.Thumbnail(qtype.ToLowerInvariant());
    }

    /// <summary>Quarter turns about the upright axis, each of its own length. The side changes whenever the card is seen edge on.</summary>
    public Sequence Flip(float[] quarterSeconds, bool withSound)
    {
        var flip = Tween.Sequence(Node);
        foreach (var (index, seconds) in quarterSeconds.Index())
        {
            var degrees = (index + 1) * 90 % 360;
            flip.Append(Node.TurnTo(new Vector3(0, degrees, 0), seconds).Ease(Ease.Linear));
            if (degrees is not (90 or 270))
                continue;
            flip.Call(() => back.SetActive(degrees == 90));
            if (withSound)
                flip.PlaySound(AudioName.SE_BACKVIEW_SHUTSUGEN);
        }
        return flip;
    }
}
