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

    public static Vector2 SizeFor(int slots) => new(BesideSlots + slots * SlotStep, 190);

    /// <summary>From the row's middle.</summary>
    public static float SlotX(int slot, int slots) => SizeFor(slots).X / 2 - 30 - (slots - slot - 0.5f) * SlotStep;

    protected override void OnCreated()
    {
        var left = -Node.Size.X / 2;
        Make.Picture(Node, "panels/panel_white", Node.Size).BorderScale = 0.7f;
        imageThumbnail = RoundPicture(Node, "thumbnail", new Vector2(194, 146), new Vector2(left + 122, 4));
        textDate = Make.Text(Node, "", 44, new Vector2(300, 70), new Vector2(left + 390, 4), Make.Ink).OneLine();
        medalViewInfos = [.. Enumerable.Range(0, slots).Select(AddSlot)];
    }

    protected override void Show(CellData data)
    {
        imageThumbnail.Picture = data.Thumbnail;
        textDate.Text = data.Period;
        foreach (var (index, slot) in medalViewInfos.Index())
        {
            var (picture, isWon) = data.Medals.ElementAtOrDefault(index);
            slot.Node.SetActive(index < data.Medals.Length);
            slot.Show(picture, isWon, index == data.SelectIndex);
        }
    }

    /// <summary>The server's pictures have sharp corners; their window has none.</summary>
    private static Image RoundPicture(Node parent, string name, Vector2 size, Vector2 at)
    {
        var window = Make.Box(parent, "window", size, at);
        window.Add(new RoundBox { Radius = 28, Colour = PlayLook.Mist });
        window.Add<ClipShape>();
        var image = Make.Picture(window, null, name, size);
        image.KeepsAspect = true;
        return image;
    }

    private MedalViewInfo AddSlot(int index)
    {
        var slot = new MedalViewInfo(Make.Box(Node, $"medal {index + 1}", new Vector2(146), new Vector2(SlotX(index, slots), 4)));
        ReportTaps(slot.Node, row => onClickMedal(row, index));
        return slot;
    }

    /// <param name="Medals">A picture is null when it did not arrive.</param>
    public sealed record CellData(Picture? Thumbnail, string Period, (Picture? Picture, bool IsWon)[] Medals)
    {
        public const int NoMedal = -1;

        public int SelectIndex { get; set; } = NoMedal;
    }

    private sealed class MedalViewInfo
    {
        private static readonly Vector2 ShineFrom = new(-180, 180);

        private readonly Image imageMedal;
        private readonly Node imageShine,
            imageSelect;

        public MedalViewInfo(Node node)
        {
            Node = node;
            imageMedal = RoundPicture(node, "medal", node.Size, default);
            var window = imageMedal.Node.Parent!;
            imageShine = Make.Picture(window, RecordsLook.Art("medal_shine"), "shine", node.Size * 1.5f).Node;
            imageSelect = Make.Picture(node, "panels/frame_selected", node.Size + new Vector2(18)).Node;
        }

        public Node Node { get; }

        public void Show(Picture? picture, bool isWon, bool isSelected)
        {
            imageMedal.Picture = picture;
            // One that is still to be won must not pass for silver.
            imageMedal.Alpha = isWon ? 1 : 0.25f;
            imageSelect.SetActive(isSelected);
            imageShine.KillTweens();
            imageShine.Anchored = ShineFrom;
            imageShine.SetActive(isWon);
            if (isWon)
                Tween.Sequence(imageShine).Wait(3).Append(imageShine.AnchoredTo(-ShineFrom, 1)).Loop();
        }
    }
}
