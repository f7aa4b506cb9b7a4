namespace Games.PictureDetective;

/// <summary>A character on a stack of blocks.</summary>
/// <param name="IsEmpty">Who it is can't be seen.</param>
public readonly record struct CharaBlock(int BlockHeight, int CharaId, bool IsEmpty)
{
    public const int Characters = 8;

    /// <exception cref="FormatException">It is not "height-character", with a third part for a hidden one.</exception>
    public static CharaBlock Read(string code) =>
        code.Split('-') is [var stack, var chara, .. var rest]
        && short.TryParse(stack, out var height)
        && short.TryParse(chara, out var id)
            ? new(height, Known(id), rest.Length == 1)
            : throw new FormatException($"\"{code}\" is no place.");

    /// <exception cref="FormatException">Nobody has this number.</exception>
    public static int Known(int id) =>
        id is >= 0 and < Characters ? id : throw new FormatException($"There is no character {id}.");

    public override string ToString() => $"{BlockHeight}-{CharaId}{(IsEmpty ? "-x" : "")}";
}

/// <summary>One of the choices is let go over a place, or over none.</summary>
public readonly record struct CharaDrop(int Choice, int? Place);

/// <summary>A row of places, some of them hidden, and the characters on offer for those.</summary>
public sealed class PictureDetectiveBoard : Board<CharaDrop>
{
    /// <summary>For each choice its place.</summary>
    private int?[] placed;
    private bool hasMoved;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public PictureDetectiveBoard(JsonMap question)
    {
        CharaBlockData = question.Texts("charas").ConvertAll(CharaBlock.Read);
        ChoiceData = question.Ints("choices").ConvertAll(CharaBlock.Known);
        if (CharaBlockData.Count == 0 || ChoiceData.Count == 0)
            throw new FormatException("The question needs \"charas\" and \"choices\".");
        Hidden = [.. Enumerable.Range(0, CharaBlockData.Count).Where(place => CharaBlockData[place].IsEmpty)];
        placed = new int?[ChoiceData.Count];
    }

    public IReadOnlyList<CharaBlock> CharaBlockData { get; }

    /// <summary>The ids of the characters on offer.</summary>
    public IReadOnlyList<int> ChoiceData { get; }

    public IReadOnlyList<int> Hidden { get; }

    public bool IsFull => Hidden.All(place => ChoiceOn(place) is not null);

    /// <summary>A row is only looked at after a drag, even one that hides nobody.</summary>
    public override bool IsSolved =>
        hasMoved && Hidden.All(place => ChoiceOn(place) is { } choice && ChoiceData[choice] == CharaBlockData[place].CharaId);

    public override string Key => string.Join(',', placed);

    public int? PlaceOf(int choice) => placed[choice];

    public int? ChoiceOn(int place) => Array.IndexOf(placed, place) is var choice and >= 0 ? choice : null;

    public override IEnumerable<CharaDrop> Moves() =>
        from place in Hidden
        from choice in Enumerable.Range(0, ChoiceData.Count)
        select new CharaDrop(choice, place);

    /// <summary>Every release counts, since the row is judged after each. Who stood on the place goes home.</summary>
    public override bool Apply(CharaDrop move)
    {
        if (move.Place is { } place)
        {
            if (!CharaBlockData[place].IsEmpty)
                return false;
            if (ChoiceOn(place) is { } earlier)
                placed[earlier] = null;
        }
        placed[move.Choice] = move.Place;
        hasMoved = true;
        return true;
    }

    public override Board<CharaDrop> Copy()
    {
        var copy = (PictureDetectiveBoard)MemberwiseClone();
        copy.placed = [.. placed];
        return copy;
    }
}
