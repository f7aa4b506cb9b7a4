using Games.Kit.Solids;

namespace Games.ShadowBox;

/// <summary>A little ghost is about to light a figure from one side. Which shadow will fall on the screen?</summary>
public sealed class ShadowBoxController : CardGame
{
    private const float LightSeconds = 0.5f;

    private ShadowBoxPuzzle? puzzle;
    private LookFrom? previousSide;
    private bool isDealt;

    /// <summary>The ghost has not yet finished its first entrance.</summary>
    private bool firstAnim = true;

    /// <summary>It has not yet changed sides.</summary>
    private bool firstChangingPos = true;

    public ShadowRoom Room { get; set; } = null!;
    public LampGhost Player { get; set; } = null!;

    protected override string RightAnswer => ShadowBoxPuzzle.Keys[0];

    private bool PlayerAnimIsPlaying => firstAnim || Player.IsPoppingUp;

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        Node.Add<BeautifulGraphics>();
    }

    protected override void Build(JsonMap question)
    {
        isDealt = Cards.IsOpen = false;
        puzzle = null;
        Cards.Clear(ShadowBoxPuzzle.Keys.Count);
        Room.Clear();
        puzzle = ShadowBoxPuzzle.Read(question);
        Room.SetUp(puzzle, CubeColours.OfDifficulty(this.question.sortingnum));
        Player.Stand(Room.LampOnCanvas, facesLeft: puzzle.Lamp == LookFrom.Right, Room.UnitOnCanvas);
        Run(WaitAndSet);
    }

    protected override async Task Reveal(string answer)
    {
        Player.HoldStill();
        Room.ShowLightAnim();
        await Wait.Seconds(LightSeconds);
        if (answer == RightAnswer)
        {
            Player.Smile();
            return;
        }
        Player.FadeOut();
        await Room.TurnToViewer();
    }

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
        Play("boxAppear");
        Room.PopUpFigure();
    }

    private void ShuffleChoice()
    {
        Deal(ShadowBoxPuzzle.Keys, (card, i) => ShadowCards.Draw(card, puzzle!.Shadows[i], puzzle.Shadows));
        isDealt = true;
    }
}
