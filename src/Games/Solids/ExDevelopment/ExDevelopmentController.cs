/*
 * Plays the net-folding game with split faces, using its own rules, onlooker and colours. Folding,
 * hints and the reveal come from the base class. A tap hides the button that was not chosen, and
 * Build shows both again for the next question.
 */
using Games.Development;
using Games.Nets;

namespace Games.ExDevelopment;

/// <summary>The same question for nets in which some sides of the box come in two pieces.</summary>
[Game("exdevelopment")]
public sealed class ExDevelopmentController : DevelopmentController
{
    private static readonly ColourBands<(string Square, string Base, string Prism, string Cutout, string SmallPrism)> Colours =
        new(
            (0, ("#fff0cf", "#f5c98a", "#ffb347", "#9be884", "#5fd068")),
            (20, ("#fff6c2", "#f5d86e", "#ff9fc6", "#8fe8d0", "#45cfae")),
            (40, ("#ffe6dc", "#f7bba5", "#8fe88f", "#ffd75e", "#ffb020")),
            (60, ("#eef7ff", "#b8d8f5", "#ffd75e", "#ffb0d4", "#ff80bb")),
            (80, ("#f3eaff", "#cdb6f5", "#7fe6c8", "#ffc48a", "#ff9d42"))
        );

    protected override DevelopmentRules Rules => new ExDevelopmentRules();

    public override void Furnish() => Furnish("beaver", rim: Colour.Hex("#e0a25e"), shade: Colour.Hex("#2559a8"));

    public override void MyClick(bool isMaru)
    {
        // Tested before anything else, since a tap that comes when the game isn't ready would
        // otherwise still hide a button.
        if (!IsReady)
            return;
        base.MyClick(isMaru);
        ChangeColor(isMaru);
    }

    protected override void Build(JsonMap question)
    {
        // Undoes what ChangeColor did after the last answer; otherwise the hidden button would be
        // missing from this question.
        foreach (var button in (TrueFalseButton[])[Maru, Batsu])
        {
            button.Node.SetActive(true);
            button.Reset();
        }
        base.Build(question);
    }

    protected override Colour ColourOf(NetFace face, int sortingnum)
    {
        var (band, shape) = (Colours[sortingnum], face.Shape);
        // Comes before the tests of shape, so that the base keeps its own colour whatever its
        // shape is.
        if (face.Parent is null)
            return Colour.Hex(band.Base);
        if (shape == PlaneType.SmallPrism)
            return Colour.Hex(band.SmallPrism);
        if (shape == PlaneType.PrismLeft || shape == PlaneType.PrismRight)
            return Colour.Hex(band.Prism);
        var isCutOut = shape == PlaneType.CutOutNormal || shape == PlaneType.CutOutLeft || shape == PlaneType.CutOutRight;
        // Whole faces that are not cut, squares and rectangles alike, share the Square colour.
        return Colour.Hex(isCutOut ? band.Cutout : band.Square);
    }

    /// <summary>Only the tapped button stays.</summary>
    private void ChangeColor(bool isMaru) => (isMaru ? Batsu : Maru).Node.SetActive(false);
}
