using System.Text.Json.Nodes;
using Brelvox.Server.Games;
using Brelvox.Server.Web;

namespace Brelvox.Server.Children;

/// <summary>A tower of the dungeon with the rooms a child has cleared: in this climb, and at most.</summary>
public sealed record Tower(string QType, int Number, bool IsNew, int Cleared, int Best)
{
    /// <summary>The ways into the ten rooms of a floor. Most are short, since a child waits three times as long on the others.</summary>
    private static readonly string[] Corridors =
    [
        "stairs",
        "short",
        "short",
        "rightcorner",
        "short",
        "long",
        "short",
        "leftcorner",
        "short",
        "short",
    ];

    public bool IsCleared => Cleared == ServerRules.RoomsPerTower;

    /// <summary>The towers a child has found, and a new one when each of them was cleared once. That one is kept, whatever games come later.</summary>
    public static List<Tower> OpenTo(Call call, Child child)
    {
        var open = call
            .Store.Rows(
                $"""
                select q_type, number, cleared, best, best = 0 and not exists (
                    select * from play
                    where play.child = tower.child and area = {PlayArea.Dungeon} and play.q_type = tower.q_type
                    and stage = tower.number and state = 'finished'
                )
                from tower where child = {child.Id} order by rowid
                """,
                row => new Tower(row.GetString(0), row.GetInt32(1), IsNew: row.GetBoolean(4), row.GetInt32(2), row.GetInt32(3))
            )
            .Where(tower => call.Games.Has(tower.QType))
            .ToList();
        var others = Others(call, open);
        if (call.EverythingOpen)
            open.AddRange(others);
        else if (open.TrueForAll(tower => tower.Best == ServerRules.RoomsPerTower) && others.FirstOrDefault() is { } next)
        {
            next.Keep(call, child, cleared: 0);
            open.Add(next);
        }
        return open;
    }

    public static Tower? Find(Call call, Child child, string qtype, int number) =>
        OpenTo(call, child).Find(tower => tower.QType == qtype && tower.Number == number)
        ?? (
            call.EverythingOpen && call.Games.Has(qtype) && number >= 1 && number <= ServerRules.Towers.Length
                ? new Tower(qtype, number, IsNew: true, 0, 0)
                : null
        );

    /// <summary>The first tower of one more game, found while others are still being climbed; null when each game's is known.</summary>
    public static Tower? FindAnother(Call call, Child child)
    {
        var another = Others(call, OpenTo(call, child)).FirstOrDefault(tower => tower.Number == 1);
        another?.Keep(call, child, cleared: 0);
        return another;
    }

    /// <summary>One question for each room, rising in difficulty. They never change, since the climb takes several days.</summary>
    public JsonArray Rooms(GameQuestions game)
    {
        var rooms = new JsonArray();
        foreach (
            var question in QuestionPicker.Steps(
                game,
                ServerRules.Towers[Number - 1].From,
                ServerRules.Towers[Number - 1].To,
                ServerRules.RoomsPerTower
            )
        )
        {
            // The walls change their colour only on stairs, and the last room has a colour of its own.
            question["dungeon_room"] =
                rooms.Count == ServerRules.RoomsPerTower - 1 ? "stairs" : Corridors[rooms.Count % Corridors.Length];
            rooms.Add((JsonNode)question);
        }
        return rooms;
    }

    /// <summary>The rooms behind the child after a play: up to the last one that was answered right. Questions of other towers don't count.</summary>
    public int ClearedWith(GameQuestions game, List<Answer> answers)
    {
        var names = Rooms(game).Select(room => room!["name"]!.GetValue<string>()).ToList();
        return answers.Where(answer => answer.IsCorrect).Select(answer => names.IndexOf(answer.Name) + 1).Append(Cleared).Max();
    }

    public void Keep(Call call, Child child, int cleared) =>
        call.Store.Run(
            $"""
            insert into tower (child, q_type, number, cleared, best) values ({child.Id}, {QType}, {Number}, {cleared}, {cleared})
            on conflict do update set cleared = {cleared}, best = max(best, {cleared})
            """
        );

    private static IEnumerable<Tower> Others(Call call, List<Tower> found) =>
        All(call, found)
            .Where(other => !found.Exists(tower => tower.QType == other.QType && tower.Number == other.Number))
            .Select(other => new Tower(other.QType, other.Number, IsNew: true, 0, 0));

    /// <summary>Every tower in the order they are found: the first towers of all games, then the harder ones. The child's own games stay among them.</summary>
    private static IEnumerable<(string QType, int Number)> All(Call call, List<Tower> found)
    {
        var games = found
            .Select(tower => tower.QType)
            .Concat(ServerRules.FirstGames.Where(call.Games.Has))
            .Concat(call.Games.ForPlanets)
            .Distinct()
            .Take(ServerRules.TowerGames)
            .ToList();
        return Enumerable.Range(1, ServerRules.Towers.Length).SelectMany(number => games.Select(game => (game, number)));
    }
}
