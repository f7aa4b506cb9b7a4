/*
 * Holds one question and converts it between a JsonMap and typed fields. Read refuses a question
 * that lacks answer_count or right_rotation, or whose cube lists have a wrong length. The cubes
 * stay flat lists of numbers, which Write puts back as they are, while Left and Right cut them
 * into cubes on demand.
 */
using Games.Kit.Solids;

namespace Games.CountDifference;

/// <summary>A question, with its fields in the order of the editor's text.</summary>
public sealed record LevelData
{
    /// <summary>The most cubes of one figure.</summary>
    public const int PoolSize = 64;

    public int sortingnum { get; init; }
    public int id { get; init; }
    public string name { get; init; } = "";
    public int level { get; init; }
    public string subtitle { get; init; } = "";
    public bool is_hint { get; init; }
    public bool is_touch_hint { get; init; }
    public int answer_count { get; init; }
    public int right_rotation { get; init; }

    /// <summary>x, y, z of each cube.</summary>
    public int[] cubes_left { get; init; } = [];

    /// <summary>x, y, z of each cube, and of the place where it belongs.</summary>
    public int[] cubes_right { get; init; } = [];

    /// <summary>
    /// Built anew at each access, as Right is. Read makes sure of whole triples; a list set in
    /// another way, with a length that is no multiple of 3, throws here.
    /// </summary>
    public List<Cube> Left => [.. cubes_left.Chunk(3).Select(n => new Cube(n[0], n[1], n[2]))];

    /// <summary>
    /// Six numbers a cube: 0,0,0,1,0,0 is one that stands at (0,0,0) and belongs at (1,0,0).
    /// </summary>
    public List<(Cube Place, Cube Target)> Right =>
        [.. cubes_right.Chunk(6).Select(n => (new Cube(n[0], n[1], n[2]), new Cube(n[3], n[4], n[5])))];

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static LevelData Read(JsonMap question) =>
        new()
        {
            sortingnum = question.Int("sortingnum"),
            id = question.Int("id"),
            name = question.Text("name"),
            level = question.Int("level"),
            subtitle = question.Text("subtitle"),
            is_hint = question.Flag("is_hint"),
            is_touch_hint = question.Flag("is_touch_hint"),
            answer_count = Number(question, "answer_count"),
            right_rotation = Number(question, "right_rotation"),
            cubes_left = Cubes(question, "cubes_left", 3),
            cubes_right = Cubes(question, "cubes_right", 6),
        };

    public JsonMap Write()
    {
        var question = QuestionKeys.Begin(sortingnum, id, name, level, subtitle, is_hint, is_touch_hint);
        question["answer_count"] = answer_count;
        question["right_rotation"] = right_rotation;
        // Cast to a list of objects because Cubes accepts no other list type; a list of int would
        // be refused if this map were read again.
        question["cubes_left"] = cubes_left.Cast<object?>().ToList();
        question["cubes_right"] = cubes_right.Cast<object?>().ToList();
        return question;
    }

    private static int Number(JsonMap question, string key) =>
        question.ContainsKey(key) ? question.Int(key) : throw new FormatException($"\"{key}\" is missing.");

    /// <summary>
    /// An empty list passes, a missing key doesn't. The limit is 192 numbers at 3 each and 384 at
    /// 6.
    /// </summary>
    private static int[] Cubes(JsonMap question, string key, int numbersEach) =>
        question.GetValueOrDefault(key) is List<object?> list
        && list.Count % numbersEach == 0
        && list.Count <= PoolSize * numbersEach
            ? [.. question.Ints(key)]
            : throw new FormatException($"\"{key}\" must list {numbersEach} numbers for each of at most {PoolSize} cubes.");
}
