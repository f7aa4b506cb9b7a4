using Brelvox.Server.Data;
using Brelvox.Server.Games;
using Brelvox.Server.Web;

namespace Brelvox.Server.Children;

/// <summary>A child's best in one stage of a contest. `Points` tells how well each game of the stage went, from 0 to 10.</summary>
public sealed record ContestResult(
    long Child,
    string Nickname,
    string Birthday,
    bool ShowRanking,
    int Stage,
    int Score,
    int Rating,
    int Answers,
    double Seconds,
    int[] Points
);

/// <summary>The contest of one month. Its games are drawn when somebody first asks, and stay.</summary>
public sealed class Contest
{
    private static readonly int[] Courses = [20, 21, 22],
        Challenges = [10, 11, 12];

    private readonly Lazy<string[]> games;
    private readonly DateOnly today;

    private Contest(Call call, DateOnly firstDay)
    {
        FirstDay = firstDay;
        today = call.Today;
        games = new(() => KeptGames(call));
    }

    public DateOnly FirstDay { get; }

    public DateOnly LastDay => FirstDay.AddDays(ServerRules.LastContestDay - 1);

    public DateOnly ResultDay => LastDay.AddDays(1);

    public bool IsOver => today > LastDay;

    public bool IsWorldCup => FirstDay.Month % ServerRules.WorldCupEvery == 0;

    public string QType => IsWorldCup ? "worldcup" : "monthly";

    public int[] Stages => IsWorldCup ? Challenges : Courses;

    private string Month => FirstDay.ToString("yyyyMM");

    public static Contest Of(Call call, DateOnly day) => new(call, new DateOnly(day.Year, day.Month, 1));

    /// <summary>
    /// Whether the scored play was made: each challenge of a world cup has one, a monthly contest has one a day.
    /// While a world cup runs, a result may be there that was made when the clock was ahead.
    /// </summary>
    public bool IsPlayed(Call call, Child child, int stage) =>
        !IsWorldCup ? PlayReport.FinishedToday(call, child, PlayArea.Contests) != null
        : IsOver ? Results(call).Exists(result => result.Child == child.Id && result.Stage == stage)
        : call.Store.Number(
            $"""
            select count(*) from play where child = {child.Id} and day between {FirstDay} and {LastDay}
            and area = {PlayArea.Contests} and stage = {stage} and state = 'finished'
            """
        ) > 0;

    /// <summary>A play that is still open counts too: its result may be kept on the child's device, which tells it at the next visit.</summary>
    public bool IsJoinedBy(Call call, Child child) =>
        Results(call).Exists(result => result.Child == child.Id)
        || call.Store.Number(
            $"""
            select count(*) from play where child = {child.Id} and day between {FirstDay} and {LastDay}
            and area = {PlayArea.Contests} and state = 'open'
            """
        ) > 0;

    public string Title(string language) =>
        string.Format(null, Tables.Text(IsWorldCup ? "contest/world cup" : "contest/monthly", language), FirstDay);

    public string Subtitle(string language) => Tables.Text($"contest/subtitle/{FirstDay.Month}", language);

    /// <summary>All challenges of a world cup; of a monthly contest the course for the child's age, or the one it has begun with.</summary>
    public IEnumerable<int> StagesFor(Child child, List<ContestResult> own)
    {
        if (IsWorldCup)
            return Challenges;
        if (own.Count > 0)
            return [own[0].Stage];
        return
        [
            child.Age(today) switch
            {
                >= ServerRules.UpperCourseAge => 22,
                >= ServerRules.MiddleCourseAge => 21,
                _ => 20,
            },
        ];
    }

    /// <summary>The games of a stage. Longer names come first: the client tells a question's game by the first name it finds in the question's.</summary>
    public IEnumerable<string> GamesOf(int stage) =>
        games
            .Value.Skip(Math.Max(0, Array.IndexOf(Challenges, stage)) * ServerRules.GamesPerCourse)
            .Take(ServerRules.GamesPerCourse)
            .OrderByDescending(game => game.Length);

    public List<ContestResult> Results(Call call) =>
        call.Store.Rows(
            $"select * from contest_result join child on child.id = contest_result.child where month = {Month}",
            row => new ContestResult(
                row.Get<long>("child"),
                row.Get<string>("nickname"),
                row.Get<string>("birthday"),
                row.Get<bool>("show_ranking"),
                row.Get<int>("stage"),
                row.Get<int>("score"),
                row.Get<int>("rating"),
                row.Get<int>("answers"),
                row.Get<double>("seconds"),
                row.Get<string>("points").Split(' ').Select(int.Parse).ToArray()
            )
        );

    public void Keep(Call call, Child child, int stage, int score, int rating, List<Answer> answers)
    {
        var given = answers.Where(answer => answer.IsGiven).ToList();
        var games = GamesOf(stage).ToList();
        var right = given
            .Where(answer => answer.IsCorrect)
            .CountBy(answer => games.Find(answer.Name.Contains) ?? "")
            .ToDictionary();
        var points = games.Select(game => Math.Min(10, 2 * right.GetValueOrDefault(game)));
        double seconds = given.Count == 0 ? 0 : given.Average(answer => answer.Seconds);
        call.Store.Run(
            $"""
            insert or replace into contest_result (child, month, stage, score, rating, answers, seconds, points)
            values ({child.Id}, {Month}, {stage}, {score}, {rating}, {given.Count}, {seconds}, {string.Join(' ', points)})
            """
        );
    }

    private string[] KeptGames(Call call)
    {
        string? kept = call.Store.Row($"select games from contest where month = {Month}", row => row.GetString(0));
        if (kept == null)
        {
            kept = string.Join(' ', Draw(call));
            if (kept.Length > 0)
                call.Store.Run($"insert into contest (month, games) values ({Month}, {kept})");
        }
        return [.. kept.Split(' ').Where(call.Games.Has)];
    }

    private IEnumerable<string> Draw(Call call)
    {
        var before = call.Store.Rows(
            $"select games from contest where month < {Month} order by month desc",
            row => row.GetString(0).Split(' ')
        );
        var drawn = Seeds.Shuffled([.. call.Games.ForPlanets], "contest " + Month, before.SelectMany(games => games)).ToList();
        int wanted = Challenges.Length * ServerRules.GamesPerCourse;
        // With few games, some come again in a later challenge.
        return drawn.Count == 0 ? [] : Enumerable.Range(0, wanted).Select(index => drawn[index % drawn.Count]);
    }
}
