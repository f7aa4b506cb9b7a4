using Games.FindSquare;

namespace Games.FindTriangle;

/// <summary>Three of the dewdrops are equally far apart: between them the spider spins its web.</summary>
public sealed class FindtriangleController() : DotShapeGame(DotLattice.Triangles, "spider")
{
    protected override Colour LineColour => Colour.White;

    protected override IReadOnlyList<int> Around => answerList;

    protected override bool SoundsOnDeselect => true;

    protected override int[] DrawHintedDots() => [answerList[Chance.Below(answerList.Count)]];
}
