/*
 * Draws the walker and, on its shell, the arrows in force. Create must build the shell and its
 * marks first, because ShowKey and Flash both work on them.
 */
namespace Games.ArrowBarrierMaze;

/// <summary>A turtle whose shell shows the ways that it may go.</summary>
public sealed class ArrowBarrierMazePlayer : MazeWalker
{
    private static readonly Vector2 ShellPlace = new(0, 24);

    private Image shell = null!;
    private WayMarks playersHeadDir = null!;

    public static ArrowBarrierMazePlayer Create(Node parent)
    {
        var player = Create<ArrowBarrierMazePlayer>(parent, "turtle");
        player.shell = Make.Picture(player.Body, null, "shell", new Vector2(126), ShellPlace);
        player.playersHeadDir = new WayMarks(player.shell.Node, GameArt.Get(player, "mark"), 52, 32);
        return player;
    }

    /// <param name="arrows">Null for the plain shell.</param>
    public void ShowKey(WaySet? arrows)
    {
        shell.Picture = GameArt.Get(this, arrows is null ? "shell" : "shell_lit");
        playersHeadDir.Show(arrows ?? default);
    }

    public void Flash()
    {
        // A punch that still runs is finished first, so that the shell is back at its own size;
        // otherwise a second flash would start from a stretched one.
        shell.Node.KillTweens(complete: true);
        shell.Node.PunchScale(0.25f, 0.3f, 3);
    }
}
