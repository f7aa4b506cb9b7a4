namespace Brelvox.Constants;

/// <summary>Plays that are no single mini-game. The session itself asks <see cref="Const.Qtypes"/>, which also counts the tutorials as mixes.</summary>
public static class Qtypes
{
    public const string BOSS = "boss";
    public const string WORLDCUP_PRACTICE = "worldcuppractice";
    public const string WORLDCUP = "worldcup";
    public const string MONTHLY_PRACTICE = "monthlypractice";
    public const string MONTHLY = "monthly";
    public const string MIX = "mix";
    public const string COINMAZEBATTLE = "coinmazebattle";

    public static bool IsMixGame(string qtype) =>
        qtype is BOSS or MONTHLY or MONTHLY_PRACTICE or WORLDCUP or WORLDCUP_PRACTICE or MIX;

    public static bool IsPractiseGame(string qtype) => qtype is MONTHLY_PRACTICE or WORLDCUP_PRACTICE;
}
