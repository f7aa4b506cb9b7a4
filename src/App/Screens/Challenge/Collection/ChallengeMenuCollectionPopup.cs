/*
 * Lists the comets with their medals in recycled rows and describes the marked medal below them.
 * Setup takes the medals and fits the widths and column titles, then Show picks the medal to
 * describe and loads the rows, so Setup has to come first. The rows ask for their data through
 * IRowSource. A tap travels from the row to OnClickedMedal here, which updates the description and
 * lets the rows redraw their marks from the id they share.
 */
namespace Brelvox.UI.Challenge;

/// <summary>All medals of the child, one row for each comet. A tap on one tells about it.</summary>
public sealed class ChallengeMenuCollectionPopup : Popup, IRowSource
{
    public const float RowHeight = 221;

    /// <summary>
    /// The widths follow SlotX and the slot size of 204: the third slot ends at 865 + 102 = 967,
    /// the fourth at 1085 + 102 = 1187. The two widths differ by 220, the distance between slots.
    /// </summary>
    private const float ThreeItemsLayoutPreferredWidth = 1000,
        FourItemsLayoutPreferredWidth = 1220,
        Rim = 55;

    private RowList recyclingList = null!;
    private Node header = null!;
    private ChallengeMenuCollectionMedalDescriptionPopup popupDescription = null!;
    private CometQuestion[] pastQuestions = [];
    /// <summary>
    /// Once true it stays true for this popup, because Setup only ever adds to it.
    /// </summary>
    private bool showVeryHardColumn;

    int IRowSource.RowCount => pastQuestions.Length;

    protected override bool WaitsUntilOpen => true;

    private int Columns => showVeryHardColumn ? 4 : 3;

    /// <summary>
    /// Looked up on each use, since the list makes rows as it needs them. Inactive ones are
    /// included so that a row that is out of use is treated as well.
    /// </summary>
    private IEnumerable<ChallengeMenuCollectionQuestionMedalsItem> listMedalItem =>
        recyclingList.Node.AllBelow<ChallengeMenuCollectionQuestionMedalsItem>(alsoInactive: true);

    /// <param name="onClose">What its close button does.</param>
    public static ChallengeMenuCollectionPopup Create(Node parent, Action onClose) =>
        Create<ChallengeMenuCollectionPopup>(
            parent,
            new Vector2(0, 1000),
            (popup, panel) =>
            {
                Make.Text(
                    panel,
                    LocalText.Get("raveru/コレクション/タイトル"),
                    54,
                    new Vector2(800, 80),
                    new Vector2(0, 425),
                    Make.Ink
                );
                popup.header = Make.Box(panel, "columns", new Vector2(0, 50), new Vector2(0, 350));
                var list = Make.Box(panel, "medal list", new Vector2(FourItemsLayoutPreferredWidth, 540), new Vector2(0, 52));
                popup.recyclingList = list.Add<RowList>(rows => rows.Source = popup);
                popup.popupDescription = ChallengeMenuCollectionMedalDescriptionPopup.Create(panel, new Vector2(0, -335));
                Make.CloseButton(panel, onClose, SEType.None);
            }
        );

    /// <summary>
    /// Without a medal response it works on an empty one, which gives no rows and an empty
    /// description.
    /// </summary>
    public void Setup(ChallengeMenuResponse response)
    {
        var medals = response.UserCometMedalResponse ?? new();
        showVeryHardColumn |= medals.very_hard_challenged;
        pastQuestions = medals.questions;
        var width = showVeryHardColumn ? FourItemsLayoutPreferredWidth : ThreeItemsLayoutPreferredWidth;
        // The panel is wider than its content by a rim on both sides: 1000 becomes 1110, and 1220
        // becomes 1330.
        rectPopupPanel.Size = rectPopupPanel.Size with { X = width + 2 * Rim };
        foreach (var part in (Node[])[header, recyclingList.Node, popupDescription.Node])
            part.Size = part.Size with { X = width };
        // The titles are made anew at each Setup; without this a second opening would lay them
        // over the old ones.
        header.DestroyChildren();
        for (var column = 0; column < Columns; column++)
        {
            // SlotX counts from the row's left edge, the header from its middle, hence the half
            // width. With three columns the titles stand at -75, 145 and 365.
            var at = new Vector2(ChallengeMenuCollectionQuestionMedalsItem.SlotX(column) - width / 2, 0);
            Make.Text(header, Props.NameOf((QuestionDifficulty)column), 32, new Vector2(210, 50), at, Make.Ink).OneLine();
        }
    }

    public override void Show()
    {
        base.Show();
        popupBackground.Show(0.65f);
        // The medal that was tapped last may have been won meanwhile.
        var medals = pastQuestions.SelectMany(question => question.comet_medals).ToList();
        // Looks for the id in the present medals, so the description shows the current state and
        // not the object tapped earlier. If the id isn't found, the first medal is described, and
        // null if there is none.
        var marked = medals.Find(medal => medal.id == ChallengeMenuCollectionQuestionMedalsItem.LastSelectedId);
        SetUpMedalDescription(marked ?? medals.FirstOrDefault());
        recyclingList.Reload();
    }

    /// <summary>
    /// The callback is stored before the popup closes, so that it is in place when the closing
    /// ends. Sparkles and gleams are stopped in the rows and in the description alike.
    /// </summary>
    public void Hide(Action? callback)
    {
        onPopupClosed = callback;
        popupDescription.Hide();
        foreach (var row in listMedalItem)
            row.Hide();
        Hide();
    }

    public void SetUpMedalDescription(CometMedal? medal) => popupDescription.Setup(medal);

    float IRowSource.RowSize(int row) => RowHeight;

    /// <summary>
    /// A row gets its slots once, when it is made, so the column count serves as its kind and a row
    /// with three slots isn't taken where four are needed. The last row goes without a separator.
    /// </summary>
    void IRowSource.ShowRow(RowList list, int row) =>
        list.Take(parent => ChallengeMenuCollectionQuestionMedalsItem.Create(parent, Columns).Node, kind: $"{Columns}")
            .Get<ChallengeMenuCollectionQuestionMedalsItem>()!
            .Setup(pastQuestions[row], OnClickedMedal, separatorEnabled: row < pastQuestions.Length - 1, isFirst: row == 0);

    private void OnClickedMedal(CometMedal medal)
    {
        Props.Play(AudioName.SE_GETRICH_COIN_PLUS);
        SetUpMedalDescription(medal);
        // The row has already stored the new id before calling this method, so it is enough to let
        // the rows compare again: the old mark goes and the new one appears.
        foreach (var row in listMedalItem)
            row.ShowMark();
    }
}
