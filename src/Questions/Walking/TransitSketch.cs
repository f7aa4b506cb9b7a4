using Brelvox.Engine.Storage;
using Games.Transit;

namespace Brelvox.Questions.Walking;

/// <summary>A map in the making. Places lie on every second cell; the journey leads from the upper left corner to the lower right one.</summary>
internal sealed class TransitSketch
{
    private const int Start = 0;

    private readonly TransitRecipe recipe;
    private readonly Random random;
    private readonly int columns,
        rows,
        goal;
    private readonly Dictionary<int, PlaceType> places = [];
    private readonly List<int> visited = [Start];
    private readonly Link[] links;
    private readonly List<(Link Link, RouteType Medium)> laid = [];

    public TransitSketch(TransitRecipe recipe, Random random)
    {
        (this.recipe, this.random) = (recipe, random);
        (columns, rows) = (recipe.Columns * 2 - 1, recipe.Rows * 2 - 1);
        goal = columns * rows - 1;
        var cells = Enumerable.Range(0, goal).Where(cell => cell % columns % 2 == 0 && cell / columns % 2 == 0).ToArray();
        random.Shuffle(cells.AsSpan(1));
        foreach (var cell in cells.SkipLast(recipe.Gaps))
            places[cell] = (PlaceType)random.Next(3);
        places[goal] = PlaceType.Goal;
        links = [.. Enumerable.Range(0, goal).Where(cell => !places.ContainsKey(cell)).SelectMany(LinksOver)];
    }

    /// <returns>False when the walk did not end at the goal after its number of trips.</returns>
    public bool LayJourney()
    {
        while (visited.Count <= recipe.Trips)
        {
            var (here, isLast) = (visited[^1], visited.Count == recipe.Trips);
            random.Shuffle(links);
            bool Leads(Link link) => link.Beyond(here) is { } next && !visited.Contains(next) && next == goal == isLast;
            if (Array.Find(links, link => Leads(link) && TryLay(link, here)) is not { } taken)
                return false;
            var next = taken.Beyond(here)!.Value;
            if (!isLast)
                places[next] = OtherThan(places[here]);
            visited.Add(next);
        }
        return true;
    }

    /// <summary>Leads on from the journey to the places beside it, and from these to others: a wrong turn should look right for a while.</summary>
    public void AddWrongTurns()
    {
        var open = new Stack<int>(visited.SkipLast(1).Shuffled(random));
        while (open.TryPop(out var here))
        {
            random.Shuffle(links);
            bool Leads(Link link) => link.Beyond(here) is { } next && !visited.Contains(next);
            if (Array.Find(links, link => Leads(link) && TryLay(link, here))?.Beyond(here) is not { } next)
                continue;
            places[next] = OtherThan(places[here]);
            visited.Add(next);
            open.Push(next);
        }
    }

    public void AddDecoys()
    {
        random.Shuffle(links);
        foreach (var link in links.TakeWhile(_ => laid.Count < recipe.Trips + recipe.Decoys))
        {
            var end = random.Next(2) == 0 ? link.From : link.To;
            // A route to the goal is as good as any other when it has the wrong medium.
            if (link.To == goal)
                end = places.Keys.ElementAt(random.Next(places.Count - 1));
            if (TryLay(link, end) && new TransitBoard(ToQuestion()).Solve()!.Count < recipe.Trips)
                laid.RemoveAt(laid.Count - 1);
        }
    }

    public JsonMap ToQuestion()
    {
        var side = Math.Max(columns, rows);
        var (mono, hoko) = (new long[side * side], new long[side * side]);
        int Written(int cell) => cell / columns * side + cell % columns;
        foreach (var (cell, type) in places)
            mono[Written(cell)] = TransitBoard.CodeOf(type, isStart: cell == Start);
        foreach (var (link, medium) in laid)
        {
            mono[Written(link.Cell)] = TransitBoard.CodeOf(medium, link.IsLong);
            hoko[Written(link.Cell)] = link.Rotation;
        }
        return new JsonMap { ["mono"] = mono.Cast<object?>().ToList(), ["hoko"] = hoko.Cast<object?>().ToList() };
    }

    private PlaceType OtherThan(PlaceType vehicle) => (PlaceType)(((int)vehicle + random.Next(1, 3)) % 3);

    private IEnumerable<Link> LinksOver(int cell)
    {
        var (x, y) = (cell % columns, cell / columns);
        var isLong = x % 2 == 0 && y % 2 == 0;
        bool IsPlace(int column, int row) => column >= 0 && column < columns && places.ContainsKey(row * columns + column);
        for (var rotation = 0; rotation < (isLong ? 2 : recipe.Directions); rotation++)
        {
            var (dx, dy) = TransitBoard.Reaches[rotation];
            if (isLong)
                (dx, dy) = (dx * 2, dy * 2);
            var reach = dy * columns + dx;
            if (IsPlace(x - dx, y - dy) && IsPlace(x + dx, y + dy))
                yield return new Link(cell, rotation, isLong, cell - reach, cell + reach);
        }
    }

    /// <summary>Lays a route for the vehicle of a place. Routes that would cross have the same middle, so only the first of them is laid.</summary>
    private bool TryLay(Link link, int place)
    {
        if (laid.Exists(other => other.Link.Cell == link.Cell))
            return false;
        laid.Add((link, TransitBoard.MediumOf(places[place])!.Value));
        return true;
    }

    /// <summary>Where a route could lie.</summary>
    private sealed record Link(int Cell, int Rotation, bool IsLong, int From, int To)
    {
        public int? Beyond(int place) =>
            place == From ? To
            : place == To ? From
            : null;
    }
}
