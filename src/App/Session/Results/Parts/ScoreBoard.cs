/*
 * Builds the score plate with the best score beneath it, and rolls a number before it settles. The
 * static Plate and Roll work without a board, so other results can use the same plate or drum roll
 * for their own labels. An instance only adds its two labels, whose text starts empty and is
 * filled by the caller, Roll or ShowNewBest.
 */
namespace Core;

/// <summary>The score of a result, which a drum roll leads up to, and below it the best score.</summary>
public sealed class ScoreBoard
{
    private const float RollSeconds = 1.5f;
    /// <summary>
    /// Both bounds have four digits, so the rolling number keeps its width whatever the real score
    /// is.
    /// </summary>
    private const int LeastRolled = 1000,
        MostRolled = 9998;

    public ScoreBoard(Node panel, Vector2 at)
    {
        Score = Plate(panel, "プレイ/スコア", new Vector2(480, 200), at, 150);
        var best = new Node("best", panel) { Anchored = at - new Vector2(0, 145) };
        Make.Ornament(best, "icons/crown", 64, new Vector2(-150, 2));
        Make.Text(best, LocalText.Get("プレイ/ベスト"), 38, new Vector2(140, 60), new Vector2(-40, 0), PlayLook.Quiet);
        Best = Make.Text(best, "", 58, new Vector2(170, 84), new Vector2(115, 3), Make.Ink);
    }

    public Label Score { get; }
    public Label Best { get; }

    /// <summary>A large number on a dark plate with a caption on its rim.</summary>
    public static Label Plate(Node parent, string captionKey, Vector2 size, Vector2 at, float numberSize)
    {
        var plate = Make.Picture(parent, "play/number_plate", size, at).Node;
        // Centred on the plate's upper edge: on a plate 200 high the tab sits at 100, half above
        // the rim.
        var tab = PlayLook.Pill(plate, Colour.Hex("#2f8fe0"), new Vector2(size.X * 0.6f, 54), new Vector2(0, size.Y / 2)).Node;
        Make.Text(tab, LocalText.Get(captionKey), 34, tab.Size - new Vector2(36, 2), new Vector2(0, 2));
        var number = Make.Text(
                plate,
                "",
                numberSize,
                new Vector2(size.X - 50, numberSize * 1.5f),
                new Vector2(0, -2),
                PlayLook.Gold
            )
            .OneLine();
        number.Node.Name = captionKey;
        return number;
    }

    /// <param name="dim">Flashes when the score lands.</param>
    public Task Roll(int score, PopupBackground dim) => Roll(Score, score, dim);

    /// <summary>Any number, after a drum roll.</summary>
    public static async Task Roll(Label label, int number, PopupBackground dim)
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_DRUMROLL_SNARE);
        // A new random number is drawn each frame until 1.5 seconds of game time have passed; the
        // real number is written only after the loop.
        for (var end = GameTime.Now + RollSeconds; GameTime.Now < end; await Wait.Frame())
            label.Text = $"{LeastRolled + Chance.Below(MostRolled - LeastRolled + 1)}";
        // The drum must be stopped before the cymbal is played, since StopSE names no sound and
        // could silence the cymbal too.
        AudioManager.Instance?.StopSE();
        AudioManager.Instance?.PlaySE(AudioName.SE_DRUMROLL_CYM);
        label.Text = $"{number}";
        dim.ShowFlasher();
        // Two yoyo loops swell the label to 1.3 and bring it back, 0.1 seconds each way, so the
        // caller resumes with the label at its former size.
        await label.Node.ScaleTo(1.3f, 0.1f).Ease(Ease.Linear).Loop(2, Loops.Yoyo);
    }

    /// <summary>
    /// Replaces text and colour at once, without counting up; the rest of the label's style is
    /// kept.
    /// </summary>
    public void ShowNewBest(int best)
    {
        Best.Text = $"{best}";
        Best.Style = Best.Style with { Colour = BaseColors.HIGH_SCORE };
    }
}
