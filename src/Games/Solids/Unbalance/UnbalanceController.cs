using Brelvox.Engine.Space;
using Games.Towers;

namespace Games.Unbalance;

/// <summary>Which piece can go, the red or the blue one? The chosen one is taken out, and the rest stands or falls.</summary>
[Game("unbalance")]
public sealed class UnbalanceController : TowerGame
{
    private const int Red = 0,
        Blue = 1;

    /// <summary>Unlike each other, and none of them like red or blue.</summary>
    private static readonly Colour[] Plain = Array.ConvertAll(
        ["#ffe9a8", "#f6f4fa", "#d9b48a", "#d2ec8c", "#ffcb52", "#b9b6c8"],
        hex => Colour.Hex(hex)
    );

    public override TowerRules Rules { get; } = new UnbalanceRules();

    protected override Colour Shade => Colour.Hex("#7a4a4c");

    protected override float FinalTurn => 240;

    public override void Furnish() => Furnish(Colour.Hex("#ffc9d6"), "terrace", "red_panda", "red", "blue", OnAnswer);

    public void OnClickRedButton() => OnClickAnswerButton(Red);

    public void OnClickBlueButton() => OnClickAnswerButton(Blue);

    protected override void Dress(int piece, MeshView view)
    {
        if (piece is Red or Blue)
            view.Texture = GameArt.Get(this, "face_" + UnbalanceRules.Colours[piece]);
        else
            view.Colour = Plain[(piece - UnbalanceRules.Colours.Count) % Plain.Length];
    }

    private void OnAnswer(bool isRed)
    {
        if (isRed)
            OnClickRedButton();
        else
            OnClickBlueButton();
    }

    private void OnClickAnswerButton(int piece)
    {
        if (!Commit())
            return;
        var colour = UnbalanceRules.Colours[piece];
        ButtonOf(UnbalanceRules.Colours[piece == Red ? Blue : Red]).SetActive(false);
        Block!.Remove(piece);
        Run(() => ShowOutcome(colour, falls: colour != Rules.Answer(nextQuestion)));
    }
}
