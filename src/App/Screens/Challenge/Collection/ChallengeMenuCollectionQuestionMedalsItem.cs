/*
 * Shows one comet with its date and a slot for each step's medal. Create makes a row with a fixed
 * number of slots, and Setup may fill it again and again for other comets. Which medal is marked
 * is kept in the static LastSelectedId, shared by the rows, so a tap stores the id first and then
 * calls back to the popup, which makes the rows run ShowMark.
 */
using Brelvox.Engine.Effects;

namespace Brelvox.UI.Challenge;

/// <summary>One comet of the collection, with a place for the medal of each step.</summary>
public sealed class ChallengeMenuCollectionQuestionMedalsItem : Component
{
    /// <summary>
    /// Comet and slots hang on the middle of the left edge, so their places stay the same when the
    /// row becomes wider for a fourth column.
    /// </summary>
    private static readonly Vector2 LeftEdge = new(0, 0.5f);

    private Image imageThumbnail = null!;
    private Label textDate = null!;
    private Node separator = null!;
    private Slot[] slots = [];
    private CometQuestion question = new();
    private Action<CometMedal>? onClickedMedal;
    private bool isFirst;

    /// <summary>
    /// The parts of one medal place: the node takes the tap, and the others are switched separately
    /// as the medal demands.
    /// </summary>
    private sealed record Slot(Node Node, Node Mark, Image Medal, MedalShine Shine, Particles Sparkles);

    /// <summary>Of the medal that was tapped last, in any row. Until one is, the very first medal is marked.</summary>
    public static string LastSelectedId { get; private set; } = "";

    /// <summary>From the row's left edge.</summary>
    public static float SlotX(int column) => 425 + column * 220;

    public static ChallengeMenuCollectionQuestionMedalsItem Create(Node parent, int columns)
    {
        var row = new Node("comet row", parent).Add<ChallengeMenuCollectionQuestionMedalsItem>();
        var comet = Make.Box(row.Node, "comet", Vector2.Zero, new Vector2(160, 0));
        comet.Anchor = LeftEdge;
        row.imageThumbnail = Props.Photo(comet, "thumbnail", new Vector2(250, 156), new Vector2(0, 22));
        row.textDate = Make.Text(comet, "", 32, new Vector2(280, 46), new Vector2(0, -80), Make.Ink).OneLine();
        row.slots = [.. Enumerable.Range(0, columns).Select(row.CreateSlot)];
        // Stretched along the lower edge and 60 shorter than the row: in a row 1000 wide it is 940
        // long and 4 high.
        row.separator = new Node("separator", row.Node)
        {
            AnchorMin = Vector2.Zero,
            AnchorMax = Vector2.UnitX,
            SizeDelta = new Vector2(-60, 4),
        };
        row.separator.Add<Fill>().Colour = Make.Ink.WithAlpha(0.2f);
        return row;
    }

    public void Setup(CometQuestion question, Action<CometMedal> onClickedMedal, bool separatorEnabled, bool isFirst)
    {
        (this.question, this.onClickedMedal, this.isFirst) = (question, onClickedMedal, isFirst);
        imageThumbnail.Picture = question.thumbnail_image?.CachedSprite;
        textDate.Text = Props.Period(question);
        separator.SetActive(separatorEnabled);
        // The row may have shown another comet before, so its effects are ended before the new
        // medals start theirs.
        Hide();
        foreach (var (column, slot) in slots.Index())
        {
            // A comet with fewer medals than slots gives null here, which leaves the place without
            // picture and input.
            var medal = question.comet_medals.ElementAtOrDefault(column);
            slot.Medal.Picture = medal?.image?.CachedSprite;
            // While the comet is in progress each existing medal can be tapped; afterwards only
            // those that were won.
            slot.Node.TakeInput(medal is not null && (question.in_progress || medal.IsWon));
            // A picture can only have come from a medal in this same pass, so medal isn't null
            // here.
            if (slot.Medal.Picture is not null && medal!.IsWon)
                slot.Shine.Show(pause: 3);
        }
        ShowMark();
        // Works at once in spite of its name. It has to follow Hide, which would switch the
        // sparkles off again.
        DelayedEnableParticle();
    }

    /// <summary>
    /// Before the first tap only the first slot of the first row is marked; after that the id
    /// decides. An empty slot yields null and so doesn't match the id of a tapped medal.
    /// </summary>
    public void ShowMark()
    {
        foreach (var (column, slot) in slots.Index())
            slot.Mark.SetActive(
                LastSelectedId == ""
                    ? isFirst && column == 0
                    : question.comet_medals.ElementAtOrDefault(column)?.id == LastSelectedId
            );
    }

    public void OnClickedMedal(int index)
    {
        if (question.comet_medals.ElementAtOrDefault(index) is not { } medal)
            return;
        // Stored before the callback, because the popup answers by letting the rows compare with
        // this id.
        LastSelectedId = medal.id;
        onClickedMedal?.Invoke(medal);
    }

    /// <summary>Ends all gleaming and sparkling.</summary>
    public void Hide()
    {
        foreach (var slot in slots)
        {
            slot.Shine.Hide();
            slot.Sparkles.Node.SetActive(false);
        }
    }

    /// <summary>
    /// The id is static and would outlive the screen; clearing it lets the next visit begin at the
    /// first medal.
    /// </summary>
    protected override void OnDestroyed() => LastSelectedId = "";

    private void DelayedEnableParticle()
    {
        // Zip ends with the shorter side: with four slots and three medals the fourth isn't
        // touched and stays off, as Hide left it.
        foreach (var (slot, medal) in slots.Zip(question.comet_medals))
            slot.Sparkles.Node.SetActive(medal.is_shining);
    }

    private Slot CreateSlot(int column)
    {
        var node = Make.Box(Node, $"medal {column + 1}", new Vector2(204), new Vector2(SlotX(column), 0));
        node.Anchor = LeftEdge;
        node.Add<HitArea>();
        node.Press(() => OnClickedMedal(column), SEType.None).InvokeTime = 0;
        // Larger than the slot by 6 on each side, so the frame shows around it.
        var mark = Make.Picture(node, "panels/frame_selected", new Vector2(216)).Node;
        var medal = Props.Photo(node, "picture", new Vector2(176));
        return new Slot(node, mark, medal, MedalShine.Create(medal.Node), Effects.Sparkles(medal.Node));
    }
}
