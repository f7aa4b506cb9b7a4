namespace Games.OddEvenMushroom;

public sealed class OddEvenMushroomRules : ChoiceRules
{
    public override string Qtype => "oddevenmushroom";

    /// <summary>"True" says that the total is odd.</summary>
    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var isOdd = new MushroomField(question).IsOdd;
        return [new(bool.TrueString, isOdd), new(bool.FalseString, !isOdd)];
    }

    public override string Form(JsonMap question) =>
        Forms.OfCells(
            new MushroomField(question).Mushrooms.Select(mushroom =>
                ((int)(2 * mushroom.Place.X), (int)(2 * mushroom.Place.Y), $"{mushroom.Value}")
            )
        );

    public override IEnumerable<string> Check(JsonMap question)
    {
        var field = new MushroomField(question);
        var pairs = field.Passes().SelectMany(pass => pass).ToList();
        var odd = field.OddMushroom;
        int Left(Mushroom mushroom) =>
            mushroom.Value - pairs.Count(pair => pair.Small == mushroom) - pairs.Count(pair => pair.Big == mushroom);
        if (field.Mushrooms.Any(mushroom => Left(mushroom) != (mushroom == odd ? 1 : 0)))
            yield return "leaves others standing after the hugs than the odd one";
        if (pairs.Any(pair => pair.Small == pair.Big))
            yield return "lets a mushroom hug itself";
        if (field.Mushrooms.Any(mushroom => mushroom.isDouble && !mushroom.isHugger))
            yield return "has a double that hugs nobody";
    }

    protected override double Effort(JsonMap question) => new MushroomField(question).Mushrooms.Count;
}
