namespace Brelvox.Server.Games;

/// <summary>How a game goes on one stage, as its question file tells.</summary>
/// <param name="Seconds">What a child needs for a question.</param>
/// <param name="Answers">Among how many answers it could guess, on average; null where it can't.</param>
public sealed record Pace(double Seconds = ServerRules.UsualSeconds, double? Answers = null);

/// <summary>What an answer brings or costs. The question tool writes the same numbers into the files, for plays without a server.</summary>
public sealed record StagePoints(int Right, int AfterHint, int Miss, bool HasBonus)
{
    /// <summary>Slow questions bring more. After the first stage, guessing brings nothing in the long run.</summary>
    public static StagePoints Of(StageRule stage, Pace pace)
    {
        int right = Math.Max(1, (int)Math.Round(stage.Points * pace.Seconds / ServerRules.UsualSeconds));
        int afterHint = Math.Max(1, (int)Math.Round(right * ServerRules.HintPart));
        return pace.Answers is double answers and > 1 && stage != ServerRules.Stages[0]
            ? new(right, afterHint, (int)Math.Ceiling(right / (answers - 1)), HasBonus: false)
            : new(right, afterHint, Math.Max(1, (int)Math.Round(right * ServerRules.WrongPart)), HasBonus: true);
    }
}
