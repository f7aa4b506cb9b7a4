using System.Text.Json.Nodes;
using Brelvox.Server.Data;
using Brelvox.Server.Games;
using Brelvox.Server.Web;

namespace Brelvox.Server.Children;

/// <summary>One of the two game planets of a child, with the games that live on it. A game lives on one planet only.</summary>
public sealed class GamePlanet
{
    private readonly Call call;
    private readonly Child child;
    private readonly int number;

    public GamePlanet(Call call, Child child, int number)
    {
        this.call = call;
        this.child = child;
        this.number = number;
    }

    private int GamesAtStart => number == Planets.Main ? ServerRules.GamesAtStart : ServerRules.PremiumGamesAtStart;

    private int GamesByChoice => number == Planets.Main ? ServerRules.GamesByChoice : ServerRules.PremiumGamesByChoice;

    private bool HasChosenToday =>
        call.Store.Number(
            $"select count(*) from planet_game where child = {child.Id} and planet = {number} and is_chosen and since = {call.Today}"
        ) > 0;

    /// <summary>The planet a game lives on for this child, or nothing.</summary>
    public static GamePlanet? Of(Call call, Child child, string qtype) =>
        call.Store.Number($"select planet from planet_game where child = {child.Id} and q_type = {qtype}") is > 0 and var number
            ? new GamePlanet(call, child, (int)number)
            : null;

    /// <summary>Puts the first games on a planet that has fewer. The main planet's are "free" ones: the tutorial points at such a game.</summary>
    public void Settle()
    {
        string kind = number == Planets.Main ? "free" : "premium";
        foreach (string qtype in Undiscovered().OrderBy(PlaceAmongFirst).Take(GamesAtStart - Games().Count))
            Add(qtype, kind, chosen: false);
    }

    /// <summary>The games that came last are the first.</summary>
    public List<JsonObject> Contents() => Games().Select(game => GameRecord.Of(call, child, game.QType, game.Kind)).ToList();

    /// <summary>This planet's share of the games still to be found, as the expeditions deal them out.</summary>
    public int GamesToCome()
    {
        int left = Undiscovered().Count();
        int premium = left / ServerRules.PremiumFindEvery;
        return number == Planets.Main ? left - premium : premium;
    }

    /// <summary>The games a child may choose from today. They stay, asleep, when today's choice is made.</summary>
    public List<JsonObject> CandidateContents()
    {
        if (Games().Count >= GamesByChoice)
            return [];
        bool canChoose = !HasChosenToday;
        return Candidates()
            .Select(qtype =>
            {
                var game = GameRecord.Of(call, child, qtype, number == Planets.Main ? "standard" : "premium");
                game["can_play"] = canChoose;
                return game;
            })
            .ToList();
    }

    /// <summary>Whether the child may put the game on this planet today.</summary>
    public bool Offers(string qtype) => Games().Count < GamesByChoice && !HasChosenToday && Candidates().Contains(qtype);

    public void Choose(string qtype) => Add(qtype, number == Planets.Main ? "standard" : "premium", chosen: true);

    /// <summary>A game nobody has chosen, found by an expedition; null when the child knows them all.</summary>
    public (string QType, string Kind)? Find()
    {
        string? qtype = Seeds.Shuffled(Undiscovered(), $"find {child.Id} ").FirstOrDefault();
        if (qtype == null)
            return null;
        string kind = number == Planets.Main ? "standard" : "premium";
        Add(qtype, kind, chosen: false);
        return (qtype, kind);
    }

    private static int PlaceAmongFirst(string qtype) =>
        Array.IndexOf(ServerRules.FirstGames, qtype) is >= 0 and var place ? place : int.MaxValue;

    private List<(string QType, string Kind)> Games() =>
        call
            .Store.Rows(
                $"select q_type, kind from planet_game where child = {child.Id} and planet = {number} order by since desc, rowid",
                row => (row.Get<string>("q_type"), row.Get<string>("kind"))
            )
            .Where(game => call.Games.Has(game.Item1))
            .ToList();

    /// <summary>
    /// The main planet offers the first games of the day's order, the premium planet the next ones: a choice names only the game, not the planet.
    /// A game chosen today keeps its place in the order, so that the others stay where they are.
    /// </summary>
    private List<string> Candidates()
    {
        var chosen = call.Store.Rows(
            $"select q_type from planet_game where child = {child.Id} and is_chosen and since = {call.Today}",
            row => row.GetString(0)
        );
        return Seeds
            .Shuffled(Undiscovered().Concat(chosen), $"choice {child.Id} {call.Today:yyyyMMdd} ")
            .Skip(number == Planets.Main ? 0 : ServerRules.Candidates)
            .Take(ServerRules.Candidates)
            .Except(chosen)
            .ToList();
    }

    private IEnumerable<string> Undiscovered()
    {
        var known = call
            .Store.Rows($"select q_type from planet_game where child = {child.Id}", row => row.GetString(0))
            .ToHashSet();
        return call.Games.ForPlanets.Where(qtype => !known.Contains(qtype));
    }

    private void Add(string qtype, string kind, bool chosen) =>
        call.Store.Run(
            $"""
            insert into planet_game (child, planet, q_type, kind, since, is_chosen)
            values ({child.Id}, {number}, {qtype}, {kind}, {call.Today}, {chosen})
            """
        );
}
