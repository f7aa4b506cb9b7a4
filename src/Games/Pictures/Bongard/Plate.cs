namespace Games.Bongard;

/// <summary>The picture on a panel. Its code is its recipe: the number of the motif, then one digit for each dial.</summary>
public sealed record Plate(Motif Motif, int[] Dials)
{
    public string Code => $"{Motif.All.Index().First(motif => motif.Item == Motif).Index + 1}{string.Concat(Dials)}";

    /// <exception cref="FormatException">No picture has this code.</exception>
    public static Plate Of(string code)
    {
        int[] digits = [.. code.Select(digit => digit - '0')];
        if (
            digits is [var number, .. var dials]
            && Motif.All.ElementAtOrDefault(number - 1) is { } motif
            && dials.Length == motif.Dials.Length
            && dials.Zip(motif.Dials).All(dial => dial.First >= 0 && dial.First < dial.Second)
        )
            return new Plate(motif, dials);
        throw new FormatException($"There is no picture \"bongard_{code.PadLeft(3, '0')}\".");
    }

    /// <summary>The plainest picture of the motif and the one most like it that differs in this trait.</summary>
    public static (Plate One, Plate Other) Examples(Motif motif, Trait trait)
    {
        var plain = motif.Plates.First();
        var other = motif
            .Plates.Where(plate => trait.Of(plate.Dials) != trait.Of(plain.Dials))
            .MinBy(plate => motif.Traits.Count(any => any.Of(plate.Dials) != any.Of(plain.Dials)))!;
        return (plain, other);
    }
}
