/*
 * Reads the notation for nets with split faces: each row is one text with commas between its
 * codes, and the solid is a box. Growing the net and checking it stay with the base class, which
 * calls these overrides.
 */
using Games.Development;
using Games.Nets;

namespace Games.ExDevelopment;

public sealed class ExDevelopmentRules : DevelopmentRules
{
    public override string Qtype => "exdevelopment";

    public override bool HasFewQuestions => false;

    protected override List<string[]> Rows(JsonMap question) =>
        question
            .List("schema")
            .ConvertAll(row =>
                row is string text ? text.Split(',') : throw new FormatException("\"schema\" must be a list of texts.")
            );

    protected override Shape ShapeOf(JsonMap question) => Shape.Cube;

    protected override FaceShape? BaseOf(string code) => code == "BE" ? null : base.BaseOf(code);

    /// <summary>
    /// The order of the cases counts: "VN" and "VL" must be tried before the bare V, which takes
    /// every other V code as the right-hand cut; P works likewise. Null for a dot makes Cells treat
    /// it as empty.
    /// </summary>
    protected override FaceShape? FaceOf(string code) =>
        code switch
        {
            ['.', ..] => null,
            ['V', 'N', ..] => PlaneType.CutOutNormal,
            ['V', 'L', ..] => PlaneType.CutOutLeft,
            ['V', ..] => PlaneType.CutOutRight,
            ['P', 'L', ..] => PlaneType.PrismLeft,
            ['P', ..] => PlaneType.PrismRight,
            ['C', ..] => PlaneType.SmallPrism,
            _ => base.FaceOf(code),
        };

    /// <summary>
    /// Codes can be longer than two characters here, so the mark is sought at the end: "PLW" is
    /// marked.
    /// </summary>
    protected override bool IsWrong(string code) => code.EndsWith('W');
}
