/*
 * Draws a comet's row: picture and days at the left, medal slots at the right. The number of slots
 * is fixed for the whole list and sets the row's width through SizeFor and each slot's place
 * through SlotX, which the page also uses for its heads. OnCreated builds the slots, and Show
 * fills them from CellData, hiding those without a medal. A tap reports the row's data and the
 * slot's index, and the mark comes back through SelectIndex at the next Show.
 */
using Brelvox.UI.Challenge;

namespace Brelvox.UI.PlayerGrades;

/// <summary>One comet: its picture, its days, and a medal for each step. A light sweeps over those that are won.</summary>
internal sealed class PlayerGradesVizodiruCellView(int slots, Action<PlayerGradesVizodiruCellView.CellData, int> onClickMedal)
    : PlayerGradesGridCellView<PlayerGradesVizodiruCellView.CellData>
{
    private const float SlotStep = 164,
        BesideSlots = 584;

    private Image imageThumbnail = null!;
    private Label textDate = null!;
    private MedalViewInfo[] medalViewInfos = [];

    /// <summary>
    /// Three slots give 584 + 3 * 164 = 1076, four give 1240.
    /// </summary>
    public static Vector2 SizeFor(int slots) => new(BesideSlots + slots * SlotStep, 190);

    /// <summary>From the row's middle.</summary>
    public static float SlotX(int slot, int slots) => SizeFor(slots).X / 2 - 30 - (slots - slot - 0.5f) * SlotStep;

    protected override void OnCreated()
    {
        // The row's left edge, counted from its middle: -538 for three slots, which puts the
        // thumbnail at -414.
        var left = -Node.Size.X / 2;
        Make.Picture(Node, "panels/panel_white", Node.Size).BorderScale = 0.7f;
        imageThumbnail = Make.Picture(Node, null, "thumbnail", new Vector2(186, 140), new Vector2(left + 124, 4));
        Make.Picture(imageThumbnail.Node, RecordsLook.Art("picture_mount"), "mount", imageThumbnail.Node.Size * 1.1f);
        textDate = Make.Text(Node, "", 44, new Vector2(300, 70), new Vector2(left + 390, 4), Make.Ink).OneLine();
        // A slot's place in this array is also its index in Medals and in SelectIndex.
        medalViewInfos = [.. Enumerable.Range(0, slots).Select(AddSlot)];
    }

    protected override void Show(CellData data)
    {
        imageThumbnail.Picture = data.Thumbnail;
        textDate.Text = data.Period;
        foreach (var (index, slot) in medalViewInfos.Index())
        {
            // Past the end of Medals this gives no picture and not won. The slot is hidden, but
            // Show still runs on it and so takes away an earlier shine and mark.
            var (picture, isWon) = data.Medals.ElementAtOrDefault(index);
            slot.Node.SetActive(index < data.Medals.Length);
            slot.Show(picture, isWon, index == data.SelectIndex);
        }
    }

    private MedalViewInfo AddSlot(int index)
    {
        // With three slots the medals stand at 98, 262 and 426 from the row's middle.
        var slot = new MedalViewInfo(Make.Box(Node, $"medal {index + 1}", new Vector2(140), new Vector2(SlotX(index, slots), 4)));
        ReportTaps(slot.Node, row => onClickMedal(row, index));
        return slot;
    }

    /// <param name="Medals">A picture is null when it did not arrive.</param>
    public sealed record CellData(Picture? Thumbnail, string Period, (Picture? Picture, bool IsWon)[] Medals)
    {
        /// <summary>
        /// Below the first index, so it matches no slot.
        /// </summary>
        public const int NoMedal = -1;

        /// <summary>
        /// The page changes this after the cell was filled; the row has to be shown again before it
        /// can be seen.
        /// </summary>
        public int SelectIndex { get; set; } = NoMedal;
    }

    private sealed class MedalViewInfo
    {
        private readonly Image imageMedal;
        private readonly MedalShine imageShine;
        private readonly Node imageSelect;

        public MedalViewInfo(Node node)
        {
            Node = node;
            imageSelect = Make.Picture(node, "panels/frame_selected", node.Size + new Vector2(24)).Node;
            imageMedal = Make.Picture(node, null, "medal", node.Size);
            imageShine = MedalShine.Create(imageMedal.Node);
        }

        public Node Node { get; }

        public void Show(Picture? picture, bool isWon, bool isSelected)
        {
            imageMedal.Picture = picture;
            imageSelect.SetActive(isSelected);
            // Both branches act, because the slot may still carry the shine of the data it showed
            // before.
            if (isWon)
                imageShine.Show(pause: 3);
            else
                imageShine.Hide();
        }
    }
}
