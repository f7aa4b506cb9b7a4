using Games.Kit;

namespace Brelvox.Questions.Fairness;

/// <summary>
/// A game that is older than the fairness checks is let off while a file "not-yet-fair" lies in its folder.
/// This class goes with the last such file.
/// </summary>
public static class Exemption
{
    public const string Marker = "not-yet-fair";

    /// <summary>Never grows.</summary>
    private static readonly string[] OlderGames = """
        cubestamp kazukazoemichi monomaze numberlink numberpittan piping pittan pittan3d rivermaze
        rotatedice rotatedoor rotatemaze rotateprojection seeabove shadowbox shadowpicture shapedrop sixsight
        spotdiff stamp stereoscopicscan superonestroke superprojection symetryflip taoreru throughmaze torchmaze
        trampolinemaze transit tsuraramaze turnblocks twinmaze twocolors unbalance watermaze
        """.Split(' ', '\n');

    public static bool Covers(GameRules rules) =>
        OlderGames.Contains(rules.Qtype) && File.Exists(Path.Combine(Project.FolderOf(rules), Marker));
}
