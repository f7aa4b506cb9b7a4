/*
 * Shows one game number in either of two looks: a full tile, or a dark plate with only the number.
 * OnCreated builds both, and Show turns on the one that CellData.Enabled asks for, so the same
 * cell can take other data later. CellData works out its state from the reply's entry and treats a
 * null Game as closed and without stars.
 */
namespace Brelvox.UI.PlayerGrades;

/// <summary>A game's tile with its number and stars; of a game that is missing or closed, only the number.</summary>
internal sealed class PlayerGradesGameCellView(Action<PlayerGradesGameCellView.CellData> onClick)
    : PlayerGradesGridCellView<PlayerGradesGameCellView.CellData>
{
    public static readonly Vector2 Size = new(216, 270);

    private Image enableFrame = null!,
        enableNumberFrame = null!,
        thumbnail = null!,
        starFrame = null!;
    private Label enabledNumber = null!,
        disabledNumber = null!,
        starCount = null!;
    private Node disableObjectRoot = null!;

    protected override void OnCreated()
    {
        disableObjectRoot = Make.Box(Node, "empty tile", Size);
        disableObjectRoot.Add(new RoundBox { Radius = 40, Colour = PlayLook.Night.WithAlpha(0.55f) });
        disabledNumber = Make.Text(disableObjectRoot, "", 60, Size, default, PlayLook.Quiet);

        enableFrame = Make.Picture(Node, null, "tile", Size);
        var tile = enableFrame.Node;
        thumbnail = Make.Picture(tile, null, "thumbnail", new Vector2(176), new Vector2(0, 30));
        enableNumberFrame = PlayLook.Pill(tile, Colour.White, new Vector2(84, 42), new Vector2(-48, -85));
        enabledNumber = Make.Text(enableNumberFrame.Node, "", 30, new Vector2(76, 44), new Vector2(0, 1)).OneLine();
        starFrame = Make.Picture(tile, null, "stars", new Vector2(100, 60), new Vector2(46, -84));
        starCount = Make.Text(starFrame.Node, "", 30, new Vector2(42, 44), new Vector2(20, 0)).OneLine();
        // Taps hang on the tile, which Show hides unless the game can be played. The owner's
        // callback relies on this when it takes Game as not null.
        ReportTaps(tile, onClick);
    }

    protected override void Show(CellData data)
    {
        enableFrame.Node.SetActive(data.Enabled);
        disableObjectRoot.SetActive(!data.Enabled);
        // At least three digits: 7 becomes 007, while 1234 stays as it is.
        enabledNumber.Text = disabledNumber.Text = $"{data.Number:D3}";
        // Leaving here keeps the old picture and stars on the hidden tile. The lines below set
        // them all again before the tile is next in use.
        if (data is not { Enabled: true, Game: { } game })
            return;
        var course = RecordsLook.CourseOf(game.kind);
        var hasAllStars = data.CurrentStar >= data.MaxStar;
        thumbnail.Picture = RecordsLook.Thumbnail(game.q_type);
        enableFrame.Picture = Make.Art("panels/" + course.Card);
        (enableNumberFrame.Colour, enabledNumber.Colour) = (course.Light, course.Dark);
        starFrame.Picture = RecordsLook.Art(hasAllStars ? "star_plate_full" : "star_plate");
        // With 2 of 3 stars the plate says 2; with 3 of 3 the other plate stands without a number.
        starCount.Text = hasAllStars ? "" : $"{data.CurrentStar}";
    }

    /// <param name="Game">Null stands in for a number that the child has not found.</param>
    public sealed record CellData(int Number, ZuvaruvideResponse.Content? Game)
    {
        public bool Enabled => Game?.can_play == true;
        /// <summary>
        /// Entry 0 of star_cnt is what the child has, entry 1 the most there is. An entry that is
        /// absent counts as 0.
        /// </summary>
        public int CurrentStar => Game?.star_cnt.ElementAtOrDefault(0) ?? 0;
        public int MaxStar => Game?.star_cnt.ElementAtOrDefault(1) ?? 0;
    }
}
