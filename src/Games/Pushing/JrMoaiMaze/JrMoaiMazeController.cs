using Games.MoaiMaze;

namespace Games.JrMoaiMaze;

/// <summary>A piglet nudges sleepy garden statues aside to get at an apple: the statue maze, slow and small.</summary>
[Game("jrmoaimaze")]
public sealed class JrMoaiMazeController : MoaiMazeController
{
    private static readonly Heartbeat Pulse = new(new Vector2(1.2f), 0.15f, 2, 0.5f, Ease.OutQuad);

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#a9e57f", "#fff6d6", "#ff9d6b")),
        (9, new("#8fe0a8", "#fff3e0", "#f5b53f")),
        (17, new("#c5e56f", "#fffadf", "#6fbcf0"))
    );

    /// <summary>The pads are smaller than in other games, or their beat would reach over the partner's bubble.</summary>
    private const float PadsZoom = 0.91f;

    private Tween? sequence;
    private Node buttonArea = null!;

    protected override Direction? Finger => null;

    protected override MazeColours Colours => Bands[question.sortingnum];

    protected override string Prize => "apple";

    protected override (string Shore, string Surf) Rim => ("#62c462", "#f3ffc9");

    protected override float BaseSpeed => 0.3f;

    public override void Furnish()
    {
        base.Furnish();
        var pads = UndoButton!.Node.Parent!;
        // Their lower edge stays where it is.
        pads.Y -= pads.Size.Y * pads.Zoom * (1 - PadsZoom) / 2;
        pads.Zoom *= PadsZoom;
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        if (isFirstQuestion && sequence is null)
            Emits();
    }

    protected override MoaiMazePlayer CreatePlayer(int number, float size) =>
        MazeWalker.Create<JrMoaiMazePlayer>(Field, "piglet", size);

    protected override MoaiMazeMoai CreateMoai() => CreateMoai<JrMoaiMazeBlock>();

    protected override Task Animate(MoaiMazeBoard before, Direction way)
    {
        KillEmits();
        return base.Animate(before, way);
    }

    protected override Task Bump(Direction way)
    {
        KillEmits();
        return base.Bump(way);
    }

    protected override void PlayStrain() => Tween.Sequence(Player).Wait(BaseSpeed / 2).Call(base.PlayStrain);

    protected override void PlayJoy() => Play("goal");

    /// <summary>The pads beat until the first of them is pressed, in whichever question that is.</summary>
    private void Emits()
    {
        var pads = UndoButton!.Node.Parent!;
        // The pads' own scale fits them to the screen, so the beat needs an object of its own.
        buttonArea = new Node("button area", pads.Parent) { Anchored = pads.Anchored, OutlivesQuestions = true };
        pads.SetParent(buttonArea);
        sequence = Pulse.Start(buttonArea);
    }

    private void KillEmits() => Heartbeat.Calm(sequence, buttonArea);
}
