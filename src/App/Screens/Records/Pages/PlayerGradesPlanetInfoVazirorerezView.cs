/*
 * Fills the board with a scrolling grid of cards, one for each game, in the order of the array.
 * The base class draws the board and, for an empty array, the notice. The grid creates cells
 * through the given lambda, which passes on the page's onClick, and each cell turns its entry into
 * a picture and a name.
 */
namespace Brelvox.UI.PlayerGrades;

/// <summary>The weekly games that the child has played.</summary>
internal sealed class PlayerGradesPlanetInfoVazirorerezView : PlayerGradesPlanetInfoViewBase
{
    public PlayerGradesPlanetInfoVazirorerezView(
        Node page,
        ZuvaruvideResponse.Content[] games,
        Action<ZuvaruvideResponse.Content> onClick
    )
        : base(page, games.Length == 0) =>
        new PlayerGradesScrollerController<ZuvaruvideResponse.Content>(
            Room(),
            PlayerGradesVazirorerezCellView.Size,
            () => new PlayerGradesVazirorerezCellView(onClick)
        ).SetGridCellDataList(games);
}

/// <summary>
/// The fields are null until OnCreated has built the parts, so Show may only run after it; Show
/// then replaces just the picture and the title.
/// </summary>
internal sealed class PlayerGradesVazirorerezCellView(Action<ZuvaruvideResponse.Content> onClick)
    : PlayerGradesGridCellView<ZuvaruvideResponse.Content>
{
    public static readonly Vector2 Size = new(310, 320);

    private Image thumbnail = null!;
    private Label title = null!;

    protected override void OnCreated()
    {
        var card = Make.Picture(Node, "panels/card_premium", Size).Node;
        thumbnail = Make.Picture(card, null, "thumbnail", new Vector2(216), new Vector2(0, 32));
        title = Make.Text(card, "", 34, new Vector2(266, 50), new Vector2(0, -105), Make.Ink).OneLine();
        ReportTaps(card, onClick);
    }

    protected override void Show(ZuvaruvideResponse.Content data)
    {
        thumbnail.Picture = RecordsLook.Thumbnail(data.q_type);
        title.Text = GameTexts.NameOf(data.q_type);
    }
}
