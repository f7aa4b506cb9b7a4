/*
 * Draws a contest as a card with its month, title and score, and decides from the present time how
 * much of it to tell. OnCreated builds the parts; Show reads the clock once and asks CellData
 * whether the card is active and what the score may say. Those answers rest on the first day, the
 * last day, the day of the results and the result status.
 */
namespace Brelvox.UI.PlayerGrades;

/// <summary>A contest with its month and the child's score. It is dimmed while there is nothing to tell of it.</summary>
internal sealed class PlayerGradesRivozoraCellView(Action<PlayerGradesRivozoraCellView.CellData> onClick)
    : PlayerGradesGridCellView<PlayerGradesRivozoraCellView.CellData>
{
    public static readonly Vector2 Size = new(560, 190);

    private Image mouthBg = null!;
    private Label year = null!,
        month = null!,
        gameTitle = null!,
        score = null!;
    private Node worldCupIcon = null!,
        card = null!;

    protected override void OnCreated()
    {
        var panel = Make.Picture(Node, Make.Art("panels/panel_white"), "contest", Size);
        panel.BorderScale = 0.7f;
        card = panel.Node;
        mouthBg = Make.Picture(card, "panels/tile_tint", new Vector2(156, 150), new Vector2(-182, 2));
        mouthBg.BorderScale = 0.6f;
        year = Make.Text(mouthBg.Node, "", 26, new Vector2(130, 40), new Vector2(0, 42), Make.Ink);
        month = Make.Text(mouthBg.Node, "", 54, new Vector2(136, 80), new Vector2(0, -10), Make.Ink).OneLine();
        gameTitle = Make.Text(card, "", 34, new Vector2(340, 54), new Vector2(85, 46), Make.Ink).OneLine();
        // Stands at the same spot as gameTitle. They do not collide, as Show fills the title only
        // for a monthly contest and turns this on only for a world cup.
        worldCupIcon = new Node("world cup", card) { Anchored = new Vector2(85, 46) };
        Make.Ornament(worldCupIcon, "icons/trophy", 68, new Vector2(-132, 0));
        Make.Text(worldCupIcon, LocalText.Get("プレイ/ワールドカップ"), 34, new Vector2(260, 54), new Vector2(36, 0), Make.Brown)
            .OneLine();
        var plate = PlayLook.Pill(card, PlayLook.Night, new Vector2(330, 72), new Vector2(85, -30)).Node;
        Make.Text(plate, LocalText.Get("プレイ/スコア"), 28, new Vector2(110, 44), new Vector2(-90, 0), PlayLook.Pale);
        score = Make.Text(plate, "", 50, new Vector2(170, 74), new Vector2(55, 2), PlayLook.Gold).OneLine();
        ReportTaps(card, onClick);
    }

    protected override void Show(CellData data)
    {
        // One reading of the clock serves the whole method, so score and dimming cannot disagree
        // at a change of day.
        var (taikai, now) = (data.Taikai, GameTime.LocalNow);
        var isMonthly = taikai.type == RivozoraResponse.Taikai.Type.Monthly;
        worldCupIcon.SetActive(taikai.type == RivozoraResponse.Taikai.Type.WorldCup);
        mouthBg.Colour = isMonthly ? Colour.Hex("#ffb3cc") : PlayLook.Gold;
        card.Name = $"contest {data.Start:yyyy-MM}";
        year.Text = $"{data.Start.Year}";
        month.Text = Converter.ConvertMonthFormat(data.Start.Month, isShort: true);
        gameTitle.Text = isMonthly ? taikai.subtitle : "";
        score.Text = data.ScoreText(now);
        // The card must carry a PressEffect by now, or this throws.
        card.Get<PressEffect>()!.Interactable(data.IsActive(now), opacity: 0.6f);
    }

    /// <param name="End">The beginning of its last day.</param>
    public sealed record CellData(RivozoraResponse.Taikai Taikai, DateTime Start, DateTime End)
    {
        private static readonly TimeSpan Day = TimeSpan.FromDays(1);

        /// <summary>
        /// Once this is true, the score is no longer hidden and the card stays active, whatever the
        /// days say.
        /// </summary>
        private bool HasResults => Taikai.result_status > 0;

        /// <returns>Null when its days cannot be read.</returns>
        public static CellData? Of(RivozoraResponse.Taikai taikai) =>
            (RecordsLook.ReadDate(taikai.start_date), RecordsLook.ReadDate(taikai.end_date)) is ({ } start, { } end)
                ? new CellData(taikai, start, end)
                : null;

        /// <summary>
        /// End is the start of the last day, so a day is allowed after it: a contest that ends on
        /// the 10th still runs at 23:59 that day and is over at 0:00 on the 11th.
        /// </summary>
        public bool IsRunning(DateTime now) => Start <= now && now - End < Day;

        /// <summary>
        /// Before the start, now - Start is negative and thus below a day, so contests still to
        /// come are active too. What remains dimmed is a contest that is over and has no results.
        /// </summary>
        public bool IsActive(DateTime now) => now - Start < Day || IsRunning(now) || HasResults;

        /// <summary>A score is a secret until the results are out.</summary>
        public string ScoreText(DateTime now) =>
            !HasResults && (IsRunning(now) || IsWaiting(now)) ? "???" : PlayLook.BestText(Taikai.results?.result);

        /// <summary>
        /// Comparing with a null date gives false, so a contest whose result date cannot be read is
        /// not waiting. On the last day this overlaps with IsRunning, which does no harm, as either
        /// one hides the score.
        /// </summary>
        private bool IsWaiting(DateTime now) => End <= now && now < RecordsLook.ReadDate(Taikai.result_date);
    }
}
