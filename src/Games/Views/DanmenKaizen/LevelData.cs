/*
 * Holds one question as plain values and converts it from and to a JsonMap. Read first demands the
 * common keys, then hands over to ReadPuzzle, which converts the values, checks those used as
 * indexes or number triples, and throws FormatException on a bad one. ToJson writes the question
 * back under the keys ReadPuzzle reads, so a new field has to be handled in both. The checks run
 * only while reading; the fields stay writable, so values set by hand must keep the same ranges.
 */
using Games.Kit.Dots;

namespace Games.DanmenKaizen;

/// <summary>One question; the fields are named as its keys.</summary>
public struct LevelData(
    int sortingnum,
    int id,
    string name,
    int level,
    string subtitle,
    bool is_hint,
    bool is_touch_hint,
    int[] answer_choices,
    int shape_type,
    bool is_left_main_part,
    float[] blade_position,
    float[] blade_rotate_around,
    bool blade_custom_location,
    bool use_custome_line_and_dot,
    float[] custom_line_and_dot_positions,
    int precut_algo,
    int[] dot_visibility
)
{
    public const int Choices = 3;

    public int sortingnum = sortingnum;
    public int id = id;
    public string name = name;
    public int level = level;
    public string subtitle = subtitle;
    public bool is_hint = is_hint;
    public bool is_touch_hint = is_touch_hint;

    /// <summary>The first is the right one.</summary>
    public int[] answer_choices = answer_choices;
    public int shape_type = shape_type;

    /// <summary>True makes piece 1, on the blade's right, the one that carries the dots and stays.</summary>
    public bool is_left_main_part = is_left_main_part;
    public float[] blade_position = blade_position;
    public float[] blade_rotate_around = blade_rotate_around;
    public bool blade_custom_mode = blade_custom_location;
    public bool use_custom_line_and_dot = use_custome_line_and_dot;
    public float[] custom_line_and_dot_positions = custom_line_and_dot_positions;
    public int precut_algo = precut_algo;
    public int[] dot_visibility = dot_visibility;

    public readonly SolidTemplate Solid => DanmenParameters.solidTemplates[shape_type];

    public readonly int MainPiece => is_left_main_part ? 1 : 0;

    /// <summary>Numbers that are left over make no point.</summary>
    public readonly List<Vector3> CustomPoints =>
        [.. custom_line_and_dot_positions.Chunk(3).Where(xyz => xyz.Length == 3).Select(xyz => new Vector3(xyz))];

    /// <summary>
    /// Flattens points in x, y, z order, the layout CustomPoints reads back: two points give six
    /// numbers.
    /// </summary>
    public static float[] Numbers(params IEnumerable<Vector3> points) =>
        [.. points.SelectMany(point => new[] { point.X, point.Y, point.Z })];

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static LevelData Read(JsonMap question)
    {
        question.Require(QuestionKeys.Common);
        return ReadPuzzle(question);
    }

    /// <summary>Also takes a question in the making, which has no name and number yet.</summary>
    public static LevelData ReadPuzzle(JsonMap question)
    {
        bool Flag(string key) => Question.ParseBool(question.GetValueOrDefault(key));
        // Rounds halves to the even neighbour: 2.5 gives 2, 3.5 gives 4.
        int Whole(string key) => (int)Math.Round(question.Number(key));
        int[] Wholes(string key) => Array.ConvertAll(Decimals(question, key), number => (int)MathF.Round(number));
        // Entries past the third are dropped before the check, so only the three kept must be
        // indexes within modelAnswers.
        var choices = Three(Wholes("answer_choices"), "answer_choices");
        if (choices.Any(choice => choice < 0 || choice >= DanmenParameters.modelAnswers.Count))
            throw new FormatException("\"answer_choices\" names a picture that there is not.");
        // A missing shape_type counts as -1 and is refused. The lower bound tests the raw number,
        // so -0.4 fails although it would round to 0; the upper bound tests the rounded index:
        // with 5 solids, 4.6 becomes 5 and is refused.
        if (question.Number("shape_type", -1) < 0 || Whole("shape_type") >= DanmenParameters.solidTemplates.Count)
            throw new FormatException("\"shape_type\" names no solid.");
        // Arguments go by position and neighbours often share a type, so a swapped pair would
        // still compile. An absent blade_position means the origin.
        return new LevelData(
            Whole("sortingnum"),
            Whole("id"),
            question.Text("name"),
            Whole("level"),
            question.Text("subtitle"),
            Flag("is_hint"),
            Flag("is_touch_hint"),
            choices,
            Whole("shape_type"),
            question.Truth("is_left_main_part"),
            question.ContainsKey("blade_position") ? Three(Decimals(question, "blade_position"), "blade_position") : [0, 0, 0],
            Three(Decimals(question, "blade_rotate_around"), "blade_rotate_around"),
            Flag("blade_custom_mode"),
            Flag("use_custom_line_and_dot"),
            Decimals(question, "custom_line_and_dot_positions"),
            Whole("precut_algo"),
            Wholes("dot_visibility")
        );
    }

    public readonly JsonMap ToJson()
    {
        var question = QuestionKeys.Begin(sortingnum, id, name, level, subtitle, is_hint, is_touch_hint);
        question["answer_choices"] = answer_choices.Cast<object?>().ToList();
        question["shape_type"] = shape_type;
        question["is_left_main_part"] = is_left_main_part;
        question["blade_position"] = Written(blade_position);
        question["blade_rotate_around"] = Written(blade_rotate_around);
        question["blade_custom_mode"] = blade_custom_mode;
        question["use_custom_line_and_dot"] = use_custom_line_and_dot;
        question["custom_line_and_dot_positions"] = Written(custom_line_and_dot_positions);
        question["precut_algo"] = precut_algo;
        question["dot_visibility"] = dot_visibility.Cast<object?>().ToList();
        return question;
    }

    /// <summary>A dot without an entry is shown.</summary>
    public readonly bool ShowsDot(int index) => index >= dot_visibility.Length || dot_visibility[index] == 1;

    /// <summary>
    /// Rounds to four decimals, so 0.123456 becomes 0.1235. Adding 0.0 turns a negative zero into a
    /// plain one, as when -0.00001 is rounded.
    /// </summary>
    private static List<object?> Written(float[] numbers) => [.. numbers.Select(number => Math.Round(number, 4) + 0.0)];

    /// <summary>
    /// Cuts longer arrays to their first three entries, so callers can rely on exactly three.
    /// </summary>
    private static T[] Three<T>(T[] values, string key) =>
        values.Length >= 3 ? values[..3] : throw new FormatException($"\"{key}\" must hold three numbers.");

    /// <summary>
    /// The invariant culture reads "1.5" alike on every machine. TryParse also accepts NaN and
    /// infinity, hence the IsFinite test. The spread runs the query at once, so a bad entry throws
    /// here, not at a later use.
    /// </summary>
    private static float[] Decimals(JsonMap question, string key) =>
        [
            .. question
                .Texts(key)
                .Select(text =>
                    float.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out var number)
                    && float.IsFinite(number)
                        ? number
                        : throw new FormatException($"\"{key}\" holds \"{text}\", which is no number.")
                ),
        ];
}
