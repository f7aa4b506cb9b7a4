using Games.Kit.Solids;

namespace Games.ShadowBox;

/// <summary>A little ghost is about to light a figure from one side. Which shadow will fall on the screen?</summary>
public sealed class ShadowBoxController : SimpleGameController, IPlaysMoves
{
    private const float LightSeconds = 0.5f;

    /// <summary>Which shadow lies on each card.</summary>
    private readonly int[] choices = [0, 1, 2];

    private ShadowBoxPuzzle? puzzle;
    private LookFrom? previousSide;
    private bool isDealt;

    /// <summary>The ghost has not yet finished its first entrance.</summary>
    private bool firstAnim = true;

    /// <summary>It has not yet changed sides.</summary>
    private bool firstChangingPos = true;

    public GameScreen Screen { get; set; } = null!;
    public ShadowRoom Room { get; set; } = null!;
    public LampGhost Player { get; set; } = null!;
    public AnswerCards Cards { get; set; } = null!;
    public Buddy Buddy { get; set; } = null!;

    bool IPlaysMoves.IsReady => !answering && Cards.IsOpen;

    private bool PlayerAnimIsPlaying => firstAnim || Player.IsPoppingUp;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        isDealt = Cards.IsOpen = false;
        puzzle = null;
        foreach (var content in Cards.Contents)
            content.DestroyChildren();
        Room.Clear();
        puzzle = ShadowBoxPuzzle.Read(question);
        Room.SetUp(puzzle, CubeColours.OfDifficulty(this.question.sortingnum));
        Player.Stand(Room.LampOnCanvas, facesLeft: puzzle.Lamp == LookFrom.Right, Room.UnitOnCanvas);
        Run(WaitAndSet);
    }

    public override void SetToLeftHandMode() => Screen.SetToLeftHandMode();

    public void ClickAnswer(int btnIndex)
    {
        if (answering || !isDealt || PlayerAnimIsPlaying)
            return;
        OnClickAnswer();
        Player.HoldStill();
        Room.ShowLightAnim();
        Run(() => SubmitAns(choices[btnIndex] == 0));
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move) =>
        [Cards.Tap(Array.FindIndex(choices, choice => ShadowBoxPuzzle.Keys[choice] == move))];

    protected override void OnFrame() => Cards.IsOpen = isDealt && !PlayerAnimIsPlaying;

    private async Task WaitAndSet()
    {
        await Wait.EndOfFrame();
        var side = puzzle!.Lamp;
        var changesSides = (previousSide ?? side) != side;
        var makesEntrance = firstAnim || changesSides && firstChangingPos;
        previousSide = side;
        firstChangingPos &= !changesSides;
        // In a mix the first cards stay empty until the figure is there.
        if (!(mixController && firstAnim))
            ShuffleChoice();
        if (makesEntrance)
        {
            await FirstLightUpAnimation();
            if (!isDealt)
                ShuffleChoice();
            return;
        }
        MainCubePopUpAnim();
        if (changesSides)
            Player.PopUpOnly();
    }

    private async Task FirstLightUpAnimation()
    {
        Player.Hide();
        await Wait.Until(() => gameReady);
        await Player.FirstPopUp();
        MainCubePopUpAnim();
        firstAnim = false;
    }

    private void MainCubePopUpAnim()
    {
        PlayAudio(GameSounds.Get(this, "boxAppear"));
        Room.PopUpFigure();
    }

    private void ShuffleChoice()
    {
        choices.Shuffle();
        ShadowCards.Draw(Cards.Contents, [.. choices.Select(choice => puzzle!.Shadows[choice])]);
        isDealt = true;
    }

    private async Task SubmitAns(bool correct)
    {
        await Wait.Seconds(LightSeconds);
        if (correct)
        {
            Buddy.Cheer();
            Player.Smile();
        }
        else
        {
            Buddy.Startle();
            Player.FadeOut();
            await Room.TurnToViewer();
        }
        await SubmitAnswer(correct, null);
    }
}
