using Brelvox.Engine.Space;

namespace Games.Kit.Solids;

/// <summary>A number that pops up over a thing in space while the game counts along with the child.</summary>
public static class CountTag
{
    private const float Size = 76,
        PopSeconds = 0.18f;

    private const int SpreadingRounds = 20;

    /// <param name="tags">A box over the space; empty it for the next question.</param>
    public static Node Show(Node tags, Node thing, int number) => Show(tags, PlaceOf(tags, thing), number);

    /// <summary>Numbers all at once, from left to right. Tags that would cover each other move apart.</summary>
    public static void ShowAll(Node tags, IEnumerable<Node> things)
    {
        var places = things.Select(thing => PlaceOf(tags, thing)).ToArray();
        for (var round = 0; round < SpreadingRounds; round++)
            MoveApart(places);
        foreach (var (counted, place) in places.OrderBy(place => place.X).Index())
            Show(tags, place, counted + 1);
    }

    private static void MoveApart(Vector2[] places)
    {
        for (var one = 0; one < places.Length; one++)
        for (var other = 0; other < one; other++)
        {
            var gap = places[one] - places[other];
            var way = gap == Vector2.Zero ? Vector2.UnitX : Vector2.Normalize(gap);
            var push = way * MathF.Max(0, Size - gap.Length()) / 2;
            places[one] += push;
            places[other] -= push;
        }
    }

    private static Vector2 PlaceOf(Node tags, Node thing) =>
        tags.ToLocal(thing.GetAbove<Diorama>()!.ToCanvas(thing.WorldPosition));

    private static Node Show(Node tags, Vector2 place, int number)
    {
        var tag = Make.Ornament(tags, "panels/round_white", Size, place).Node;
        Make.Text(tag, $"{number}", Size * 0.56f, tag.Size, new Vector2(0, 5), Make.Ink).OneLine();
        tag.ScaleTo(1, PopSeconds).From(0).Ease(Ease.OutBack);
        return tag;
    }
}
