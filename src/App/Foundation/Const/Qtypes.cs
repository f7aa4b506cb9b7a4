using Shared = Brelvox.Constants.Qtypes;

namespace Const;

/// <summary>Special plays, with the tests that the session uses.</summary>
public static class Qtypes
{
    public const string BOSS = Shared.BOSS;
    public const string TUTORIAL = "tutorial";
    public const string TUTORIAL2 = "tutorial2";
    public const string AR_LUCKY_BALLOON = "arluckyballoon";
    public const string WORLDCUP_PRACTICE = Shared.WORLDCUP_PRACTICE;
    public const string WORLDCUP = Shared.WORLDCUP;
    public const string MONTHLY_PRACTICE = Shared.MONTHLY_PRACTICE;
    public const string MONTHLY = Shared.MONTHLY;
    public const string MIX = Shared.MIX;
    public const string COINMAZEBATTLE = Shared.COINMAZEBATTLE;
    public const string BLACKWHITETICTACTOE = "blackwhitetictactoe";

    /// <summary>Its content lists several games, each with questions and points of its own.</summary>
    public static bool IsMixGame(string qtype) =>
        qtype is BOSS or MONTHLY or MONTHLY_PRACTICE or TUTORIAL or TUTORIAL2 or WORLDCUP or WORLDCUP_PRACTICE or MIX;

    public static bool IsPractiseGame(string qtype) => qtype is MONTHLY_PRACTICE or WORLDCUP_PRACTICE;
}
