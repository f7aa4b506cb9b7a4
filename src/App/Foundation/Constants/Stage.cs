using System.Globalization;

namespace DataController;

/// <summary>Kind and difficulty of a play. The number goes into routes and forms, the name into file names and saved plays.</summary>
public enum Stage
{
    test = 0,
    easy = 1,
    normal = 2,
    hard = 3,
    veryhard = 4,
    challengex = 10,
    challengey = 11,
    challengez = 12,
    monthly1 = 20,
    monthly2 = 21,
    monthly3 = 22,
    dungeon = 30,
    junior = 40,
    ex_easy = 101,
    ex_normal = 102,
    ex_hard = 103,
    ex_veryhard = 104,
    tutorial = 105,
}

public static class StageConverter
{
    /// <exception cref="ArgumentException">The text names no stage.</exception>
    public static Stage GetStage(string stage) =>
        int.TryParse(stage, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? (Stage)number
        : Enum.TryParse<Stage>(stage, out var found) && $"{found}" == stage ? found
        : throw new ArgumentException($"\"{stage}\" is no stage.");

    /// <summary>The weekly content's stages, which end when their target score is reached.</summary>
    public static bool IsExtra(this Stage stage) => stage is >= Stage.ex_easy and <= Stage.ex_veryhard;

    /// <summary>A play asks all questions of a level one after the other; elsewhere chance chooses.</summary>
    public static bool GoesInOrder(this Stage stage) => stage is Stage.test or Stage.junior or Stage.dungeon;

    /// <summary>The stages of the world cup.</summary>
    public static bool IsChallenge(this Stage stage) => stage is >= Stage.challengex and <= Stage.challengez;
}
