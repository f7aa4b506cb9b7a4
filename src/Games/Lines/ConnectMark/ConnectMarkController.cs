/*
 * Runs a round of joining mittens with wool. Build makes the question, the dot map and the canvas,
 * then hooks up the pen: steps of a stroke and taps both go through Switch, which changes the
 * canvas. SeikaiJudge passes the canvas's lines to the question and calls Win when they are right.
 * The canvas holds the one record of laid wool, so taps and judging both read its Lines.
 */
using Games.Kit.Dots;

namespace Games.ConnectMark;

/// <summary>Tying each mitten to its mate. A stroke lays wool, a tap lays or takes one piece; the board is judged after either.</summary>
[Game("connectmark", Preview = 12)]
public sealed class ConnectMarkController : DotGame
{
    private const float Rim = 116,
        MostZoom = 1.3f,
        TapReach = 0.25f;

    private static readonly ColourBands<Colour> Skies = new(
        (1, Colour.Hex("#b9e2ff")),
        (20, Colour.Hex("#b5ecec")),
        (40, Colour.Hex("#c3d3ff")),
        (60, Colour.Hex("#f3cdeb")),
        (80, Colour.Hex("#b4aef0"))
    );

    private ConnectMarkQuestion currentQuestion = null!;

    public ConnectMarkCanvasController DrawCanvasPanel { get; private set; } = null!;

    public override void Furnish()
    {
        var card = FurnishWithCard("panel_white", "panel_blue");
        Screen.AddScenery(Folder);
        ShowExample(card);
    }

    protected override void Build(JsonMap question)
    {
        currentQuestion = new ConnectMarkQuestion(question);
        var map = DotMap.Grid(currentQuestion.yokoSize, currentQuestion.tateSize, ConnectMarkCanvasController.NodeInterval);
        var pieces = Spread(map, Rim, MostZoom, ConnectMarkCanvasController.WoolWidth * 0.7f, ConnectMarkCanvasController.Wool);
        DrawCanvasPanel = Make.Cover(pieces, "DrawPanel").Add<ConnectMarkCanvasController>();
        DrawCanvasPanel.Init(currentQuestion, map);
        Screen.Tint(Skies[question.Int("sortingnum")]);
        Screen.FitScenery(Pen!.Node);
        Pen.StartsAtNearest = true;
        // A step is allowed just where the map joins two dots, which keeps Switch to lines that
        // have a thread on the canvas.
        Pen.MayStep = map.Joins;
        // A stroke only lays wool; going back over a line leaves it on.
        Pen.Stepped += (from, to) => Switch(new DotLine(from, to), true);
        Pen.Lifted += SeikaiJudge;
        Pen.Tapped += OnTap;
        Guide(this, () => Pen.Tip is not null);
    }

    /// <summary>Two pairs whose threads keep apart.</summary>
    private static void ShowExample(Node card)
    {
        var cells = new CellField(3, 2, ConnectMarkCanvasController.NodeInterval);
        var example = ExampleCard.Frame(card, cells.Size).Add<ConnectMarkCanvasController>();
        var map = DotMap.Grid(cells.Columns, cells.Rows, cells.Cell);
        example.Init(new ConnectMarkQuestion(CellCodes.ByCharacters(["120", "012"])), map);
        // Zipping a stroke with itself moved on by one gives its lines: 0,0>0,1>1,1 becomes 0,0 to
        // 0,1 and 0,1 to 1,1. SetActive is called directly, so the example makes no sound.
        foreach (var stroke in Array.ConvertAll(["0,0>0,1>1,1", "1,0>2,0>2,1"], Stroke.Parse))
        foreach (var (from, to) in stroke.Zip(stroke.Skip(1)))
            example.SetActive(new DotLine(from, to), true);
    }

    private void OnTap(Vector2 point)
    {
        // A tap on a blank dot still counts and toggles the line found there; near a mitten it
        // changes nothing.
        if (!IsOnMitten(point) && Map.LineAt(point, TapReach) is { } line)
            Switch(line, !DrawCanvasPanel.Lines.Contains(line));
        SeikaiJudge();
    }

    /// <summary>There, none of its lines is meant more than another.</summary>
    private bool IsOnMitten(Vector2 point) =>
        Map.DotAt(point, TapReach) is { } dot && currentQuestion.mark[dot] != ConnectMarkQuestion.Blank;

    private void Switch(DotLine line, bool isOn)
    {
        // The order matters: answering blocks any change, and SetActive must run before isOn is
        // tested, or a tap could not take wool away. Sound comes only with wool newly laid.
        if (!answering && DrawCanvasPanel.SetActive(line, isOn) && isOn)
            PlayAudio(GameSounds.Get(this, "connect"));
    }

    private void SeikaiJudge()
    {
        // Once answering is set, later lifts and taps can't win again.
        if (answering || !currentQuestion.Judgement(DrawCanvasPanel.Lines))
            return;
        Pen!.IsLocked = true;
        Win(() =>
        {
            DrawCanvasPanel.PlayCorrectAnimation();
            return Task.CompletedTask;
        });
    }
}
