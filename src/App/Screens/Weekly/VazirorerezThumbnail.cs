namespace Brelvox.UI.Vazirorerez;

/// <summary>The card of the week's game, with a crown for each target reached. It shines until it has been played today.</summary>
internal sealed class VazirorerezThumbnail
{
    private const int TargetStages = 3;

    private static readonly Vector2 Size = new(540, 660);

    private readonly Image contentThumbnail;
    private readonly Label contentName;
    private readonly Node shine,
        darkLayer;
    private readonly Node[] crowns;

    public VazirorerezThumbnail(Node parent, Vector2 at, Action onClicked)
    {
        Node = Make.Box(parent, "weekly game", Size, at);
        shine = Make.Rays(Node, 1150).Node;
        var card = Make.Picture(Node, "panels/card_premium", Size);
        card.BorderScale = 1.4f;
        card.Node.Press(onClicked).AnimatedScale = 1.04f;
        contentThumbnail = Make.Picture(card.Node, null, "thumbnail", new Vector2(400), new Vector2(0, 95));
        contentName = Make.Text(card.Node, "", 48, new Vector2(460, 70), new Vector2(0, -148), Make.Ink).OneLine();
        crowns = [.. Enumerable.Range(0, TargetStages).Select(i => AddCrown(card.Node, new Vector2((i - 1) * 130, -232)))];
        darkLayer = Make.Cover(card.Node, "played today");
        var shade = Make.Picture(darkLayer, "panels/card_premium", Size);
        (shade.BorderScale, shade.Flat, shade.Colour) = (card.BorderScale, 1, PlayLook.Night.WithAlpha(0.45f));
        Make.Ornament(darkLayer, "icons/asleep", 200, new Vector2(0, 130));
        var note = PlayLook.Pill(darkLayer, PlayLook.Night, new Vector2(440, 76), new Vector2(0, -30)).Node;
        Make.Text(note, LocalText.Get("ヴァジロレレズ/きょうのけっか"), 38, new Vector2(390, 64)).OneLine();
    }

    public Node Node { get; }

    public void Initialize(string qtype, IReadOnlyList<ZuvaruvideResponse.Stage> stages, bool played)
    {
        darkLayer.SetActive(played);
        shine.SetActive(!played);
        contentName.Text = GameTexts.NameOf(qtype);
        contentThumbnail.Picture = GamePreview.Thumbnail(qtype.ToLowerInvariant());
        foreach (var (i, crown) in crowns.Index())
            crown.SetActive(i < stages.Count && TargetProgress.Of(stages[i]).IsReached);
    }

    private static Node AddCrown(Node card, Vector2 at)
    {
        var socket = Make.Ornament(card, "icons/crown", 96, at);
        (socket.Flat, socket.Colour, socket.Node.Name) = (1, PlayLook.Mist, "crown socket");
        return Make.Ornament(card, "icons/crown", 104, at).Node;
    }
}
