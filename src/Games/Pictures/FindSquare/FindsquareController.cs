namespace Games.FindSquare;

/// <summary>Four of the posts in the meadow make a square pen for the lamb. A question's first and fourth dot lie opposite.</summary>
[Game("findsquare")]
public sealed class FindsquareController() : DotShapeGame(DotLattice.Squares, "lamb")
{
    protected override Colour LineColour { get; } = Colour.Hex("#b8702e");

    protected override IReadOnlyList<int> Around => [answerList[0], answerList[1], answerList[3], answerList[2]];

    protected override bool SoundsOnDeselect => false;

    public override void Furnish()
    {
        useHint = true;
        Furnish(Colour.Hex("#f0c070"), "panel_green", "dot", "dot");
    }

    protected override int[] DrawHintedDots() => [answerList[Chance.Below(2)], answerList[2 + Chance.Below(2)]];
}
