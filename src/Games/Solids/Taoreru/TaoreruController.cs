/*
 * Asks whether a tower will fall and then plays out what really happens. Both buttons end in
 * Answer, which commits the choice, adds the knocking sounds to the tower and starts the outcome;
 * the rest of the round comes from TowerGame.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;
using Games.Towers;

namespace Games.Taoreru;

/// <summary>Will it fall? Whatever the child says, the tower then shows the truth.</summary>
[Game("taoreru")]
public sealed class TaoreruController : TowerGame
{
    private static readonly Colour[] Colours =
    [
        CubeColours.Blue,
        CubeColours.Yellow,
        CubeColours.Pink,
        CubeColours.Violet,
        Colour.Hex("#ffab66"),
        Colour.White,
        Colour.Hex("#5fdcc6"),
        Colour.Hex("#d9b48a"),
    ];

    public override TowerRules Rules { get; } = new TaoreruRules();

    protected override Colour Shade => Colour.Hex("#6cba7b");

    protected override float FinalTurn => 225;

    public override void Furnish() => Furnish(Colour.Hex("#c9eeff"), "park", "squirrel", "falls", "stands", OnAnswer);

    /// <summary>The first tower has turned in behind the countdown.</summary>
    public override void OnStartedGame()
    {
        base.OnStartedGame();
        DisableButtonUntilRotateFinished();
    }

    public void OnClickTaoreruButton() => Answer(TaoreruRules.Falls);

    public void OnClickTaorenaiButton() => Answer(TaoreruRules.Stands);

    /// <summary>
    /// Colours repeat after eight pieces: piece 8 is blue again, like piece 0.
    /// </summary>
    protected override void Dress(int piece, MeshView view) => view.Colour = Colours[piece % Colours.Length];

    private void OnAnswer(bool falls)
    {
        if (falls)
            OnClickTaoreruButton();
        else
            OnClickTaorenaiButton();
    }

    private void Answer(string choice)
    {
        // When Commit refuses, nothing may start, or a second listener and outcome would run.
        if (!Commit())
            return;
        // Added before the outcome starts, so that its count of landed pieces begins at 0.
        Block!.Node.Add(new CollideSETaoreruController { Tower = Block, GameController = this });
        // The question's "ans" decides the fall, not the choice: with "ans" true the tower falls
        // even after "stands".
        Run(() => ShowOutcome(choice, falls: Rules.Answer(nextQuestion) == TaoreruRules.Falls));
    }
}
