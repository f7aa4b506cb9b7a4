/*
 * Runs a round of the track puzzle around a PipingGameGridController. Furnish builds the screen
 * and subscribes to the grid, and must come before LoadQuestion, which fills that grid. From then
 * on the grid handles the taps itself, and its Completed event starts SubmitAnswer, which sends
 * the train off and reports a right answer.
 */
using Games.InGameEditor;

namespace Games.Piping;

/// <summary>The child turns pieces of track until the train can get home. There is no wrong answer.</summary>
[Game("piping")]
public sealed class PipingController : MiniGame, IPlaysMoves
{
    public static readonly Colour FrameColour = Colour.Hex("#fff0c8");

    private const float CowSize = 360;

    private InGameLevelEditor editor = null!;

    public PipingGameGridController Grid { get; private set; } = null!;

    bool IPlaysMoves.IsReady => !answering;

    public override void Furnish()
    {
        useRestart = true;
        Furnish(GameScreen.Create(Node));
        Screen.AddLandscape(FrameColour, Art("valley"));
        Buddy.ShareFeelingsWith(new Onlooker(this, Screen.Side, "cow", CowSize, new Vector2(0, -Screen.Side.Size.Y / 2)));
        Grid = new Node("grid", Screen.Board).Add<PipingGameGridController>();
        Grid.Turned += PlayAssist.Finish;
        Grid.Completed += OnTrackCompleted;
        editor = InGameLevelEditor.Create(Node);
    }

    /// <summary>There is nothing beside the board to press.</summary>
    public override void SetToLeftHandMode() { }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        PlayAssist.Finish();
        Grid.Load(question);
        if (editor.IsLiveEditing())
            editor.AddButton(nameof(CheckDictionary), nameof(CheckDictionary), CheckDictionary);
        // The list pattern fails on null as well as on an empty list, so a board without a plan
        // gets no hint. The board must be loaded by now.
        if (isSortingNumOne && Grid.Board.Solve() is [var first, ..])
            PlayAssist.Tap(Grid.Panel(first), Vector2.Zero);
    }

    /// <summary>Tells the log how each piece lies.</summary>
    public void CheckDictionary()
    {
        foreach (var id in Grid.Board.Ids)
            Log.Info($"{id}:{Grid.Board[id]}");
    }

    public void OnTrackCompleted() => Run(SubmitAnswer);

    /// <summary>
    /// A move is a panel's id as text, the form in which PipingRules.Solve writes its taps.
    /// </summary>
    IEnumerable<Gesture> IPlaysMoves.Show(string move) => [Gesture.Tap(Grid.Panel(int.Parse(move)).CanvasCentre)];

    private async Task SubmitAnswer()
    {
        OnClickAnswer();
        Buddy.Cheer();
        // Depart returns half a panel's time before the run ends: a tram over 4 panels runs 1.65
        // s, and the wait is 1.5 s.
        await Grid.Depart(Grid.Train.Sound);
        Buddy.Cheer();
        await SubmitAnswer(true, null);
    }
}
