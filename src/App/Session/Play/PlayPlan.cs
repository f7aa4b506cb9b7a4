namespace Core;

/// <summary>What a play is.</summary>
public sealed record PlayPlan(string Qtype, Stage Stage, IGame Content)
{
    // Left out, these four are the content's.
    public float? Seconds { get; init; }
    public int? TargetScore { get; init; }
    public float? BonusRate { get; init; }
    public int? BestScore { get; init; }

    /// <summary>Where the child comes from, and goes back to.</summary>
    public int CourseIndex { get; init; }

    /// <summary>The course that the reports name, where it is another.</summary>
    public int? ReportedCourse { get; init; }
    public bool IsFree { get; init; }
    public bool IsLefty { get; init; }

    /// <summary>Every way out leads to the game launcher.</summary>
    public bool IsGameDebug { get; init; }

    /// <summary>Name of the question to start with (developer tools).</summary>
    public string FirstQuestion { get; init; } = "";

    /// <summary>The dungeon's tower, and the room in it to start in.</summary>
    public int Tower { get; init; } = 1;
    public int Room { get; init; } = 1;

    /// <summary>The tower was cleared before, and is climbed again.</summary>
    public bool IsTowerReset { get; init; }

    /// <summary>The saved play that goes on here.</summary>
    public string? Saved { get; init; }
}
