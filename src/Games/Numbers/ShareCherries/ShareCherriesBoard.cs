namespace Games.ShareCherries;

/// <param name="Plate">Null for the tree.</param>
public readonly record struct CherryMove(int Bunch, int? Plate)
{
    public override string ToString() => $"{Bunch}>{Plate?.ToString() ?? "tree"}";
}

/// <summary>Bunches of cherries, and plates that each want an exact number. What stays on the tree doesn't matter.</summary>
public sealed class ShareCherriesBoard : Board<CherryMove>
{
    public const int MostBunches = 9,
        LargestBunch = 6,
        MostPlates = 3,
        BunchesOnAPlate = 4;

    private int?[] plateOf;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public ShareCherriesBoard(JsonMap question)
    {
        Cherries = [.. question.Ints("cherries").Order()];
        Want = question.Ints("want");
        if (Cherries.Count is 0 or > MostBunches || Cherries[0] < 1 || Cherries[^1] > LargestBunch)
            throw new FormatException($"\"cherries\" must be 1 to {MostBunches} bunches of 1 to {LargestBunch}.");
        if (Want.Count is 0 or > MostPlates || Want.Min() < 0)
            throw new FormatException($"\"want\" must be a number for each of 1 to {MostPlates} plates.");
        plateOf = new int?[Cherries.Count];
    }

    /// <summary>The sizes of the bunches, smallest first.</summary>
    public IReadOnlyList<int> Cherries { get; }
    public IReadOnlyList<int> Want { get; }

    public override bool IsSolved => Plates.All(PlateFull);

    /// <summary>Bunches of one size stand in for each other.</summary>
    public override string Key => string.Join('|', Plates.Select(plate => string.Concat(SizesOn(plate))));

    private IEnumerable<int> Plates => Enumerable.Range(0, Want.Count);

    public bool PlateFull(int plate) => SizesOn(plate).Sum() == Want[plate];

    public override IEnumerable<CherryMove> Moves() =>
        from bunch in Enumerable.Range(0, Cherries.Count)
        from plate in Plates.Cast<int?>().Append(null)
        select new CherryMove(bunch, plate);

    public override bool Apply(CherryMove move)
    {
        if (plateOf[move.Bunch] == move.Plate || move.Plate is { } plate && !Takes(plate, Cherries[move.Bunch]))
            return false;
        plateOf[move.Bunch] = move.Plate;
        return true;
    }

    public override Board<CherryMove> Copy()
    {
        var copy = (ShareCherriesBoard)MemberwiseClone();
        copy.plateOf = [.. plateOf];
        return copy;
    }

    private IEnumerable<int> SizesOn(int plate) => Cherries.Where((_, bunch) => plateOf[bunch] == plate);

    private bool Takes(int plate, int size) =>
        SizesOn(plate).Count() < BunchesOnAPlate && SizesOn(plate).Sum() + size <= Want[plate];
}
