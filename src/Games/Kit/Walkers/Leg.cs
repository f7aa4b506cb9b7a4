namespace Games.Kit;

/// <summary>A pad held for so many cells, written "Right3": a solver's move in a maze whose walker moves freely.</summary>
public readonly record struct Leg(Direction Way, int Cells)
{
    public static Leg Parse(string text)
    {
        var way = Ways.All.First(way => text.StartsWith(way.ToString(), StringComparison.Ordinal));
        return new Leg(way, int.Parse(text[way.ToString().Length..]));
    }

    public override string ToString() => $"{Way}{Cells}";
}
