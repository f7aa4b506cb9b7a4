using Games.Kit.Solids;

namespace Games.ShadowBox;

public sealed class ShadowBoxRules : ChoiceRules
{
    private static readonly Vector3 ToViewer = Sight.ToViewer(ShadowRoom.CameraAngles);

    public override string Qtype => "shadowbox";

    public override bool IsShuffled => true;

    public static bool CanBeShown(CubeFigure figure) => figure.CanBeMadeOut(ToViewer);

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var shadows = ShadowBoxPuzzle.Read(question).Shadows;
        return
        [
            .. ShadowBoxPuzzle.Keys.Zip(
                shadows,
                (key, shadow) =>
                    new Offer(key, shadow.IsLike(shadows[0]) && shadow.Low == shadows[0].Low).MadeOf(shadow.AtCorner().Cells)
            ),
        ];
    }

    public override string Form(JsonMap question)
    {
        var (figure, lamp, _) = ShadowBoxPuzzle.Read(question);
        return CubeForms.SeenFrom(figure, lamp);
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var (figure, _, shadows) = ShadowBoxPuzzle.Read(question);
        if (shadows[0].IsLike(shadows[1]) || shadows[0].IsLike(shadows[2]) || shadows[1].IsLike(shadows[2]))
            yield return "has two shadows that are alike";
        if (figure.Min.Y != 0 || !figure.IsConnected())
            yield return "has blocks that float";
        if (!CanBeShown(figure))
            yield return "hides a block";
    }

    /// <summary>Hardest are many blocks, and wrong shadows that differ in a square or two.</summary>
    protected override double Effort(JsonMap question)
    {
        var (figure, _, shadows) = ShadowBoxPuzzle.Read(question);
        return figure.Cubes.Count + shadows.Skip(1).Sum(fake => 3.0 / Math.Max(1, fake.Difference(shadows[0])));
    }
}
