using Games.FindSquare;

namespace Games.FindTriangle;

/// <summary>Three of the dewdrops are equally far apart: between them the spider spins its web.</summary>
[Game("findtriangle")]
public sealed class FindtriangleController() : DotShapeGame(DotLattice.Triangles, "spider")
{
    protected override Colour LineColour => Colour.White;

    protected override IReadOnlyList<int> Around => answerList;

    protected override bool SoundsOnDeselect => true;

    public override void Furnish()
    {
        useHint = true;
        Furnish(Colour.Hex("#8f8ce8"), "panel_night", "dot", "dot");
    }

    protected override int[] DrawHintedDots() => [answerList[Chance.Below(answerList.Count)]];
}
