using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Games.FillShape;

/// <summary>Lays the copies of the shape over all fixed bubbles, none touching another. It stops at the second way that it finds.</summary>
public sealed class CopySearch
{
    private readonly HashSet<Dot> fixedBubbles;
    private readonly List<Polyomino> laid = [];
    private readonly int wanted,
        limit;

    /// <param name="random">For a maker: the places are tried in its order.</param>
    /// <param name="freedom">With flips it finds also what only looks right.</param>
    public CopySearch(FillShapeBoard board, int limit = int.MaxValue, Random? random = null, Freedom freedom = Freedom.Turns)
    {
        (wanted, this.limit) = (board.CurrentAnswerShape.answerBlockNum, limit);
        fixedBubbles = [.. Polyomino.SquaresOf(board.Grid, board.IsFixed)];
        var room = Polyomino.SquaresOf(board.Grid, cell => !board.IsEmpty(cell)).ToHashSet();
        var places = board
            .CurrentAnswerShape.AnswerShapeGroup[0]
            .Placements(room, freedom)
            .Where(place => !fixedBubbles.Overlaps(Around(place).Except(place.Squares)))
            .ToArray();
        random?.Shuffle(places);
        LayFrom(places);
    }

    public List<Polyomino[]> Ways { get; } = [];
    public int Positions { get; private set; }

    private static HashSet<Dot> Around(Polyomino place) => [.. place.Squares, .. place.Squares.SelectMany(Polyomino.Neighbours)];

    private void LayFrom(Polyomino[] places)
    {
        var open = fixedBubbles.Except(laid.SelectMany(place => place.Squares)).Order().Take(1).ToList();
        if (laid.Count == wanted)
        {
            if (open.Count == 0)
                Ways.Add([.. laid]);
            return;
        }
        foreach (var (index, place) in places.Index().Where(place => open.TrueForAll(place.Item.Squares.Contains)))
        {
            if (Ways.Count > 1 || ++Positions > limit)
                return;
            var taken = Around(place);
            // Copies without a fixed bubble take their places in rising order, so that no way comes twice.
            var later = open.Count == 0 ? places.Skip(index) : places;
            laid.Add(place);
            LayFrom([.. later.Where(other => !taken.Overlaps(other.Squares))]);
            laid.RemoveAt(laid.Count - 1);
        }
    }
}
