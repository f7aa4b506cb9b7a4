using Games.Kit.Solids;

namespace Games.ShadowBox;

/// <summary>A little ghost is about to light a figure from one side. Which shadow will fall on the screen?</summary>
[Game("shadowbox")]
public sealed class ShadowBoxController : CardGame
{
    private const float LightSeconds = 0.5f;

    private ShadowRoom room = null!;
    private ShadowBoxPuzzle? puzzle;
    private LookFrom? previousSide;
    private bool isDealt;

    /// <summary>The ghost has not yet finished its first entrance.</summary>
    private bool firstAnim = true;

    /// <summary>It has not yet changed sides.</summary>
    private bool firstChangingPos = true;

    public LampGhost Player { get; private set; } = null!;

    protected override string RightAnswer => ShadowBoxPuzzle.Keys[0];

    private bool PlayerAnimIsPlaying => firstAnim || Player.IsPoppingUp;

    public override void Furnish()
    {
        Furnish(GameScreen.CreateWithCards(Node));
        Screen.AddLandscape(Colour.Hex("#8f8ae0"), Art("attic"));
        var board = Screen.Board;
        Make.Picture(board, Art("rug"), "rug", board.Size * new Vector2(1, 0.68f), new Vector2(0, -board.Size.Y * 0.17f));
        room = new ShadowRoom(board);
        Player = LampGhost.Create(board);
        Cards = new AnswerCards(Screen.Cards!, ShadowBoxPuzzle.Keys.Count, Pick) { IsOpen = false };
    }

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
        room.Clear();
        puzzle = ShadowBoxPuzzle.Read(question);
        room.SetUp(puzzle, CubeColours.OfDifficulty(this.question.sortingnum));
        Player.Stand(room.LampOnCanvas, facesLeft: puzzle.Lamp == LookFrom.Right, room.UnitOnCanvas);
        Run(WaitAndSet);
    }

    protected override async Task Reveal(string answer)
    {
        Player.HoldStill();
        room.ShowLightAnim();
        await Wait.Seconds(LightSeconds);
        if (answer == RightAnswer)
        {
            Player.Smile();
            return;
        }
        Player.FadeOut();
        await room.TurnToViewer();
    }

    protected override void OnFrame() => OpenCards();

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
        OpenCards();
    }

    private async Task FirstLightUpAnimation()
    {
        Player.Hide();
        if (!gameReady)
            await Wait.Until(() => gameReady);
        await Player.FirstPopUp();
        MainCubePopUpAnim();
        firstAnim = false;
    }

    private void MainCubePopUpAnim()
    {
        Play("boxAppear");
        room.PopUpFigure();
    }

    private void ShuffleChoice()
    {
        Deal(ShadowBoxPuzzle.Keys, (card, i) => ShadowCards.Draw(card, puzzle!.Shadows[i], puzzle.Shadows));
        isDealt = true;
    }

    private void OpenCards() => Cards.IsOpen = isDealt && !PlayerAnimIsPlaying;
}
