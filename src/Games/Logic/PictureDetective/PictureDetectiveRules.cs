/*
 * Reads, solves, names and checks questions without a screen. Fillings searches from the photos
 * and never looks at the stored answers of hidden places, which lets Check compare its result with
 * them. Solve goes the other way: it plays the stored answers on a board and uses the photos only
 * for the second number of its Solution.
 */
namespace Games.PictureDetective;

public sealed class PictureDetectiveRules : BoardRules<CharaDrop>
{
    public override string Qtype => "picturedetective";

    /// <summary>Every way to fill the row that agrees with all these photos.</summary>
    public static IEnumerable<CharaBlock[]> Fillings(
        IReadOnlyList<CharaBlock> row,
        IReadOnlyList<int> choices,
        IReadOnlyList<Photo> photos
    )
    {
        // Ends a branch early and is also the last test of a full row. SpotsIn lets a hidden place
        // be only an animal not seen elsewhere, so this relies on each animal standing in the row
        // once.
        if (photos.Any(photo => photo.SpotsIn(row) == 0))
            return [];
        // The index of the first hidden place, or the length of the row if none is left.
        var open = row.TakeWhile(place => !place.IsEmpty).Count();
        if (open == row.Count)
            return
            [
                [.. row],
            ];
        // Fills from the left and uses up each id: choices 3 and 5 for two places give 3,5 and
        // 5,3. Too few choices give no filling. The search is lazy, so a caller that takes two
        // stops it there.
        return choices.SelectMany(id =>
        {
            var filled = row.ToArray();
            filled[open] = new CharaBlock(row[open].BlockHeight, id, IsEmpty: false);
            return Fillings(filled, [.. choices.Where(other => other != id)], photos);
        });
    }

    public override Board<CharaDrop> Read(JsonMap question) => new PictureDetectiveBoard(question);

    /// <summary>Photos that could have been taken at several spots have to be held against each other.</summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = new PictureDetectiveBoard(question);
        var spots = Photo.Of(question).Sum(photo => photo.SpotsIn(board.CharaBlockData));
        var moves = new List<string>();
        foreach (var place in board.Hidden)
        {
            // A place without a fitting free choice adds no move, which leaves the board unsolved
            // and the result null. So does a question that hides nobody, since IsSolved needs a
            // move.
            var drop = board
                .Moves()
                .Where(move => move.Place == place && board.PlaceOf(move.Choice) is null)
                .Where(move => board.ChoiceData[move.Choice] == board.CharaBlockData[place].CharaId)
                .Take(1)
                .ToList();
            moves.AddRange(drop.Where(board.Apply).Select(move => $"{move}"));
        }
        // Two moves and three photos with 1, 1 and 2 spots give 2 + 4 = 6.
        return board.IsSolved ? new(moves, moves.Count + spots) : null;
    }

    /// <summary>Other animals make no other puzzle, so each is named by its place; nor does a mirror.</summary>
    public override string Form(JsonMap question)
    {
        var row = new PictureDetectiveBoard(question).CharaBlockData;
        string Write(Func<IEnumerable<CharaBlock>, IEnumerable<CharaBlock>> turn)
        {
            // An animal becomes the index of its first place in the row, and a hidden one 0, so
            // that the answer doesn't show. The row 1-5,2-3-x,1-7 is written 1-0,2-0-x,1-2.
            var ids = turn(row).Select(place => place.CharaId).ToList();
            string Line(IEnumerable<CharaBlock> places) =>
                string.Join(
                    ',',
                    turn(places).Select(place => place with { CharaId = place.IsEmpty ? 0 : ids.IndexOf(place.CharaId) })
                );
            // Sorting makes the order of the photos irrelevant.
            return string.Join(
                ' ',
                Photo.Of(question).Select(photo => Line(photo.Places)).Order(StringComparer.Ordinal).Prepend(Line(row))
            );
        }
        // Both directions are written and the lesser text is kept, so a puzzle and its mirror
        // image get the same form.
        return new[] { Write(places => places), Write(Enumerable.Reverse) }.Min(StringComparer.Ordinal)!;
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = new PictureDetectiveBoard(question);
        // Two are enough to tell none, one and several apart.
        var fillings = Fillings(board.CharaBlockData, board.ChoiceData, Photo.Of(question)).Take(2).ToList();
        if (fillings is not [var only])
            yield return fillings.Count == 0
                ? "has photos that no filling agrees with"
                : "has photos that leave more than one filling";
        else if (!only.Select(place => place.CharaId).SequenceEqual(board.CharaBlockData.Select(place => place.CharaId)))
            yield return "has photos that tell another filling than the stored one";
    }
}
