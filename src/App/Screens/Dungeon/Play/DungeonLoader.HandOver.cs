namespace Core;

/// <summary>What the dungeon's play is told before its scene opens.</summary>
public sealed partial class DungeonLoader
{
    public static string qtype { get; private set; } = "";
    public static int dungeonLevel { get; private set; }
    public static bool isLefty { get; private set; }

    /// <summary>The room to start in, from 1.</summary>
    public static int questionNum { get; private set; } = 1;
    public static bool playAfterReset { get; private set; }

    /// <summary>Plays come from the developers' launcher, for the rest of the run.</summary>
    public static bool isGameDebug { get; private set; }

    public static void SetGame(string name, int dungeonlvl, bool isLeftyFlag, int question, bool playAfterResetFlag)
    {
        qtype = name;
        dungeonLevel = dungeonlvl;
        isLefty = isLeftyFlag;
        questionNum = question;
        playAfterReset = playAfterResetFlag;
    }

    public static void SetIsGameDebug() => isGameDebug = true;
}
