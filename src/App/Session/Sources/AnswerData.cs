namespace DataController;

/// <summary>What became of one question.</summary>
public enum Status
{
    Incorrect,
    Correct,
    Skipped,
    TimeUp,
    Stopped,
}

/// <summary>One question shown in a play. The member names are the server's.</summary>
public record struct Answer(string name, Status status, bool is_hint, float second, bool stopped, string answer)
{
    /// <summary>Stands in a record until the question is answered.</summary>
    public const string Unanswered = "新しい";

    public static Answer New(string? name) => new(name ?? "", Status.Incorrect, false, 0, false, Unanswered);

    public readonly JsonMap ToJson() =>
        new()
        {
            ["name"] = name,
            ["status"] = (int)status,
            ["is_hint"] = is_hint,
            ["second"] = second,
            ["stopped"] = stopped,
            ["answer"] = answer ?? "",
        };

    public static Answer From(JsonMap json) =>
        new(
            json.Text("name"),
            (Status)json.Int("status"),
            json.Flag("is_hint"),
            (float)json.Number("second"),
            json.Flag("stopped"),
            json.Text("answer")
        );
}

/// <summary>A play at its stop or finish: the session fills the first part, the server source the second.</summary>
public record struct AnswerData
{
    public string q_type;
    public string stage;
    public string id;
    public float currentTime;
    public int pauseCount;
    public int score;
    public int correctCount;
    public int questionsAnswered;
    public List<Answer> answers;
    public string token;
    public int course_num;
    public bool dungeon;
    public bool isExpedition;
    public int dungeonLevel;

    public string? dungeon_number;
    public string? end_at;
    public string? user_num;
    public int user_id;
}

/// <summary>Brings the answer to the report of a play's start.</summary>
public delegate void OnTokenReceived(string playId, string token, bool expedition);
