namespace Games.PictureDetective;

/// <summary>A clue: some neighbouring places of the row. A leaf may cover a character, but never a stack.</summary>
public sealed record Photo(IReadOnlyList<CharaBlock> Places)
{
    /// <summary>The photos that go with a question's name.</summary>
    /// <exception cref="FormatException">There are none of this name.</exception>
    public static List<Photo> Of(JsonMap question) =>
        [
            .. Recipes
                .Of(question, typeof(Photo))
                .Texts("pictures")
                .Take(question.Int("picture_count"))
                .Select(photo => new Photo(Array.ConvertAll(photo.Split(','), CharaBlock.Read))),
        ];

    /// <summary>At how many spots of a row it could have been taken. A hidden place could hold anybody who is not seen elsewhere.</summary>
    public int SpotsIn(IReadOnlyList<CharaBlock> row)
    {
        bool Agrees(CharaBlock shown, CharaBlock place) =>
            shown.BlockHeight == place.BlockHeight
            && (
                shown.IsEmpty
                || (
                    place.IsEmpty
                        ? !row.Any(other => !other.IsEmpty && other.CharaId == shown.CharaId)
                        : shown.CharaId == place.CharaId
                )
            );
        return Enumerable
            .Range(0, Math.Max(0, row.Count - Places.Count + 1))
            .Count(left => Places.Zip(row.Skip(left), Agrees).All(agrees => agrees));
    }

    public override string ToString() => string.Join(',', Places);
}
