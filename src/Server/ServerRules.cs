namespace Brelvox.Server;

/// <summary>The rules the server plays by. docs/server.md tells them in words.</summary>
public static class ServerRules
{
    // --- Accounts ---

    /// <summary>Children an account has room for.</summary>
    public const int ChildrenPerAccount = 8;

    /// <summary>Sign-ins of one account that stay valid side by side, one for each device in use.</summary>
    public const int SessionsPerAccount = 10;

    /// <summary>How long an e-mailed code or link works, and how often a code may be typed.</summary>
    public static readonly TimeSpan MailCodeLife = TimeSpan.FromMinutes(30);
    public const int MailCodeTriesPerHour = 5;

    // --- Lives ---

    /// <summary>Plays a day, or a week for a child under the weekly limit. A week starts on Monday.</summary>
    public const int LivesPerDay = 3;
    public const int LivesPerWeek = 21;

    /// <summary>Every so many plays, on whichever days, the partner leaves on an expedition.</summary>
    public const int PlaysPerExpedition = 3;

    /// <summary>What the expeditions bring, in turn. In place of a tower that can't be found yet comes a game, and after the last game a riddle.</summary>
    public static readonly Find[] Finds = [Find.Game, Find.Riddle, Find.Tower, Find.Game, Find.Game, Find.Riddle, Find.Game];

    // --- Planets: what they hold ---

    public const int GamesAtStart = 3;
    public const int GamesByChoice = 8;
    public const int PremiumGamesAtStart = 2;
    public const int PremiumGamesByChoice = 4;
    public const int Candidates = 6;

    /// <summary>With the premium planet open, every so many games that an expedition finds lie there.</summary>
    public const int PremiumFindEvery = 3;

    /// <summary>The games a new planet starts with: quick to grasp, and different from one another.</summary>
    public static readonly string[] FirstGames =
    [
        "rivermaze",
        "findsquare",
        "onestroke",
        "puzzle",
        "piping",
        "twinmaze",
        "leftballoon",
        "shadowbox",
        "crocodile",
        "count",
    ];

    /// <summary>Games for two players, for the junior class of the schools, and for the launcher only: they are not played on the planets.</summary>
    public static readonly HashSet<string> NotOnPlanets =
    [
        "coinmazebattle",
        "blackwhitetictactoe",
        "bymysidedrag",
        "peachhunter",
        "fruitdelivery",
        "yubitabi",
        "spaceexploration",
        "jrmoaimaze",
        "jronestroke",
        "jrpiping",
        "jrrotatemaze",
        "fashionshow",
        "jrtobiorimaze",
        "hideandseek",
        "findshape",
        "jellyshape",
    ];

    /// <summary>Plays of three games of the day in turn. They lie on no planet: they are played freely, or by developers.</summary>
    public static readonly HashSet<string> Mixes = ["mix", "boss", "tutorial", "tutorial2"];

    /// <summary>Games without the fourth, hidden stage.</summary>
    public static readonly HashSet<string> ThreeStages = ["taoreru", "unbalance", "keymaze"];

    /// <summary>Stars at which a child finds each planet. The game flies to the main planet and to the comets at any time.</summary>
    public static readonly Dictionary<int, int> StarsToFind = new()
    {
        [Planets.Dungeon] = 10,
        [Planets.Premium] = 20,
        [Planets.Contests] = 30,
        [Planets.Weekly] = 60,
    };

    // --- Stages, scores and stars ---

    /// <summary>Stars of a stage; all of them open the next stage.</summary>
    public const int StarsPerStage = 3;

    /// <summary>
    /// The four stages: the difficulty numbers their questions come from, the scores from which the rating rises, and the points of a right answer
    /// in a game whose questions take <see cref="UsualSeconds"/>. Three stars need 8, 10, 12 and 14 right answers.
    /// The difficulty numbers begin where the session's LevelTable begins, and end above what a very good play reaches.
    /// </summary>
    public static readonly StageRule[] Stages =
    [
        new("easy", 1, 39, [20, 40, 60, 80], 5),
        new("normal", 15, 65, [75, 150, 195, 240], 15),
        new("hard", 35, 90, [150, 300, 350, 400], 25),
        new("veryhard", 55, 100, [350, 700, 750, 800], 50),
    ];

    /// <summary>Seconds a child needs for a usual question. A game whose `questions.json` names other "seconds" gives points in proportion.</summary>
    public const double UsualSeconds = 15;

    /// <summary>Part of the points that is left after a hint, and part that a wrong answer costs where guessing is no danger.</summary>
    public const double HintPart = 0.6;
    public const double WrongPart = 0.2;

    /// <summary>A child who answers wrong twice in a row gets a bonus question this often, and so many times the points for it.</summary>
    public const double BonusRate = 0.5;
    public const int BonusTimes = 2;

    /// <summary>Seconds of a play, and the tunes of which one lies under it.</summary>
    public const int PlaySeconds = 180;
    public static readonly string[] PlayMusic = ["2d_problem", "think_garden", "think_clouds", "think_stroll"];

    /// <summary>More than any play can bring.</summary>
    public const int HighestScore = 99_999;

    // --- Questions of a play ---

    /// <summary>
    /// Difficulty numbers at which games change their colours or rules. Questions are grouped into levels, but never across one of these.
    /// </summary>
    public static readonly int[] DifficultySteps = [2, 6, 10, 20, 40, 60, 80];

    /// <summary>A level needs this many questions, so that none comes back at once; thinner ones are joined until they have one to spare.</summary>
    public const int QuestionsPerLevel = 3;

    /// <summary>With this many levels, one of each two neighbours rests until another day.</summary>
    public const int ManyLevels = 16;

    // --- Rockets ---

    /// <summary>Stars that bring each rocket: every 15 at first, then every 30.</summary>
    public static readonly int[] RocketStars = [0, 15, 30, 45, 60, 75, 105, 135, 165, 195];
    public const int RocketColors = 3;

    // --- Contests ---

    /// <summary>A contest begins on the first of each month and can be played until this day; the next day brings the results.</summary>
    public const int LastContestDay = 20;

    /// <summary>Every so many months the contest is a world cup.</summary>
    public const int WorldCupEvery = 3;

    public const int GamesPerCourse = 3;

    /// <summary>The difficulty numbers of the three courses of a monthly contest (up to 6, 7 to 9, from 10 years) and of the world cup's challenges.</summary>
    public static readonly Dictionary<int, (string Name, int From, int To)> ContestStages = new()
    {
        [20] = ("monthly1", 1, 75),
        [21] = ("monthly2", 20, 90),
        [22] = ("monthly3", 40, 100),
        [10] = ("challengex", 1, 100),
        [11] = ("challengey", 1, 100),
        [12] = ("challengez", 1, 100),
    };

    /// <summary>The first ages of the second and third course.</summary>
    public const int MiddleCourseAge = 7;
    public const int UpperCourseAge = 10;

    /// <summary>Points of a right answer in a contest, and the scores from which its rating rises.</summary>
    public static readonly StageRule ContestRule = new("contest", 1, 100, [350, 700, 750, 800], 50);

    /// <summary>The stage whose questions are most like a contest's: a game's pace there tells its points.</summary>
    public const string ContestPace = "hard";

    /// <summary>World cup awards run from 1, the highest, to 26; this many points of the total score make one step.</summary>
    public const int LowestAward = 26;
    public const int PointsPerAward = 100;

    // --- Dungeon ---

    /// <summary>Rooms of a tower, one question each.</summary>
    public const int RoomsPerTower = 50;

    /// <summary>Games that have towers, and towers of each: the second and third are harder.</summary>
    public const int TowerGames = 6;
    public static readonly (int From, int To)[] Towers = [(1, 50), (25, 75), (50, 100)];

    // --- Challenge ---

    /// <summary>Answers a child may give to one step of a comet, and the stars of the medal for solving it at the first.</summary>
    public const int CometAnswers = 3;
    public const int BestMedal = 5;

    /// <summary>Seconds that stand for a time nobody knows, because the clock was set back meanwhile: a day, which wins no place.</summary>
    public const int UnknownThinkingTime = 86_400;

    // --- Weekly content ---

    /// <summary>The first of its four stages; the fourth is played for a score and has no target.</summary>
    public const int FirstWeeklyStage = 101;
    public const int OmegaStage = 104;
    public const int OtherCards = 4;

    // --- Rankings ---

    /// <summary>From this age on, a player is ranked among adults.</summary>
    public const int AdultAge = 18;

    // --- Requests ---

    /// <summary>Bytes; the longest real one, the report of a long play, stays under 200 kB.</summary>
    public const int LargestRequest = 1_000_000;

    /// <summary>How long requests under way may hold up the end.</summary>
    public static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(1);

    /// <summary>What the fault "slow" takes: longer than the client waits.</summary>
    public static readonly TimeSpan SlowReply = TimeSpan.FromSeconds(35);
}

/// <summary>The numbers the game knows the planets by.</summary>
public static class Planets
{
    public const int Main = 1;
    public const int Premium = 2;
    public const int Contests = 3;
    public const int Dungeon = 5;
    public const int Challenge = 6;
    public const int Weekly = 7;
}

/// <summary>The numbers the game knows the finds by.</summary>
public enum Find
{
    Game = 1,
    Riddle = 2,
    Tower = 3,
}

/// <summary>One stage of a game: its name in the play's content, its difficulty numbers, score bands and points.</summary>
public sealed record StageRule(string Name, int From, int To, int[] Bands, int Points)
{
    /// <summary>The score that brings all three stars: where the middle band begins.</summary>
    public int TargetScore => Bands[1];

    /// <summary>1 for the lowest band to 5 for the highest.</summary>
    public int Rating(int score) => 1 + Bands.Count(band => score >= band);

    public int Stars(int score) => score == 0 ? 0 : Math.Min(Rating(score), ServerRules.StarsPerStage);
}
