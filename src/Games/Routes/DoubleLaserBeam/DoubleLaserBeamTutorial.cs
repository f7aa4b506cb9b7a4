namespace Games.DoubleLaserBeam;

/// <summary>A finger leads the child to two mirrors and then to the button.</summary>
public sealed class DoubleLaserBeamTutorial : Component
{
    public const int Turns = 2;

    private const int ShotStage = Turns + 1,
        DimOrder = 3,
        LitOrder = 4;

    private const float DimSeconds = 1,
        EndSeconds = 0.5f;

    /// <summary>1 and 2 before the turns, 3 before the shot, 0 after it.</summary>
    private int tutorialStage = 1;

    public required BoardGame<DoubleLaserBeamBoard, int> Game { get; init; }

    public bool AllowsShot => tutorialStage != 1;

    /// <summary>A mirror was turned.</summary>
    public void OnClick()
    {
        if (tutorialStage is > 0 and <= ShotStage)
            tutorialStage++;
    }

    public void OnShot()
    {
        if (tutorialStage == ShotStage)
            tutorialStage = 0;
    }

    public async Task Tutorial(IEnumerable<DoubleLaserBeamAnimateController> tutorialWalls, LightPair first)
    {
        var tutorialBackground = Node.Add(new Fill { Colour = Colour.Black.WithAlpha(0.6f), CatchesPointer = false });
        Node.Add<DrawOrder>().Order = DimOrder;
        tutorialBackground.FadeTo(0, DimSeconds);
        first.Lift(LitOrder);
        foreach (var wall in tutorialWalls.Take(Turns))
            await AskForTurn(wall);
        first.Lift(null);
        await MoveGesture(Game.GoButton!);
        await Wait.Seconds(EndSeconds);
        tutorialBackground.Enabled = false;
    }

    private async Task AskForTurn(DoubleLaserBeamAnimateController wall)
    {
        var layer = wall.Node.GetOrAdd<DrawOrder>();
        (layer.Order, wall.IsTutorialInteractive) = (LitOrder, true);
        var wiggle = wall.MoveWall();
        await MoveGesture(wall.Node);
        wiggle.Kill();
        wall.Mount.Angle = 0;
        (layer.Order, wall.IsTutorialInteractive) = (0, false);
    }

    /// <summary>Points until the stage is over. A shot in between takes the finger away, so it comes back after one.</summary>
    private async Task MoveGesture(Node target)
    {
        for (var noted = tutorialStage; tutorialStage == noted; await Wait.Frame())
        {
            if (Game.IsReady && !PlayAssist.IsShown)
                PlayAssist.Tap(Game.Node, Game.Node.ToLocal(target.CanvasCentre));
        }
    }
}
