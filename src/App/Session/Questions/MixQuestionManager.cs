/*
 * Holds the games of a mix in parallel lists, where one index means the same game in each.
 * AddQuestion fills them, PlayStart.Connect hands the qtypes to the controller and the points to
 * the model, and the pointer picks the game whose levels are given out.
 */
namespace Core;

/// <summary>A play made of several games, each with its own questions and points.</summary>
public sealed class MixQuestionManager : IQuestionManager
{
    private const int PointKinds = 5;

    private readonly List<string> qtypes = [];
    private readonly List<int[]> points = [];
    private readonly List<IQuestionManager> questionManagers = [];
    /// <summary>
    /// Must be an index of an added game; reading levels throws otherwise.
    /// </summary>
    private int gamePointer;

    /// <summary>Adds one game: an entry with "q_type", "points" and a list "questions".</summary>
    public void AddQuestion(Question question)
    {
        var entry = question.question;
        var manager = QuestionLists.Fill(new QuestionManager(), Required<List<object?>>(entry, "questions"));
        if (manager.NumberOfLevels() == 0)
            throw new FormatException("A game of the mix has no questions.");
        var given = Required<List<object?>>(entry, "points");
        if (given.Count > PointKinds)
            throw new FormatException($"A game of the mix has {given.Count} points; {PointKinds} are known.");
        // Points left out at the end stay 0, so [10, 5] becomes [10, 5, 0, 0, 0]. The order is
        // that of PlayStart.PointsOf.
        var row = new int[PointKinds];
        for (var i = 0; i < given.Count; i++)
            row[i] = checked((short)Question.ParseInt(given[i]));
        questionManagers.Add(manager);
        qtypes.Add(Required<string>(entry, "q_type"));
        points.Add(row);
    }

    public int NumberOfLevels() => questionManagers[gamePointer].NumberOfLevels();

    public IQuestionLevel GetLevel(int levelNum) => questionManagers[gamePointer].GetLevel(levelNum);

    /// <summary>A name belongs to the first game whose qtype it contains.</summary>
    public void SetQuestionAnsweredData(IEnumerable<string> answeredQuestionNames)
    {
        // Names that match no game fall under -1, which the loop never reads; a game without names
        // gets an empty sequence.
        var names = answeredQuestionNames.ToLookup(name => qtypes.FindIndex(name.Contains));
        for (var i = 0; i < questionManagers.Count; i++)
            questionManagers[i].SetQuestionAnsweredData(names[i]);
    }

    public void SetPointer(int pointer) => gamePointer = pointer;

    public string[] Qtypes() => [.. qtypes];

    public int[][] Points() => [.. points];

    /// <summary>
    /// The cast turns a value of the wrong type into null, so it fails like a missing key.
    /// </summary>
    private static T Required<T>(JsonMap entry, string key)
        where T : class => entry.GetValueOrDefault(key) as T ?? throw new FormatException($"A game of the mix has no \"{key}\".");
}
