namespace Games.ShapeInDark;

/// <summary>An answer is named by its shape's address.</summary>
public sealed class ShapeInDarkRules : ChoiceRules
{
    public override string Qtype => "shapeindark";

    public override bool IsShuffled => true;

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var data = LevelData.Read(question);
        return
        [
            .. from address in data.choices
            let shape = Silhouette.At(address)
            select new Offer(address, address == data.answer) { Size = shape.Length }.MadeOf(shape.Parts),
        ];
    }

    /// <summary>An imp hides only once, however it is turned; a familiar thing may come again among other choices.</summary>
    public override string Form(JsonMap question)
    {
        var data = LevelData.Read(question);
        if (Silhouette.Things.ContainsKey(data.answer) || data.answer == "")
            return string.Join(' ', data.choices.Order(StringComparer.Ordinal));
        var limbs = data.answer[Silhouette.Imp.Length..];
        return Enumerable.Range(0, limbs.Length).Select(turn => limbs[turn..] + limbs[..turn]).Min(StringComparer.Ordinal)!;
    }

    /// <summary>Grows with the parts that all choices share, for these tell the child nothing.</summary>
    protected override double Effort(JsonMap question)
    {
        var shapes = LevelData.Read(question).choices.Select(Silhouette.At).ToList();
        return shapes[0].Parts.Count + shapes[0].Parts.Count(part => shapes.TrueForAll(shape => shape.Parts.Contains(part)));
    }
}
