namespace Core;

/// <summary>The number that a play counts, on its plate in the bar; what an answer brings or costs floats below it.</summary>
public sealed class ScorePlate : Component
{
    private const float ChangeSeconds = 1;
    private const float PlateX = -115,
        BestX = 170;

    private static readonly Colour Deducted = Colors.rgb(92, 122, 196);

    private readonly Label textScore,
        textAddScore;

    /// <param name="best">Stands beside the plate; null leaves it out.</param>
    public ScorePlate(Node middle, string captionKey, int? best)
    {
        Make.Picture(middle, "play/score_plate", new Vector2(320, 92), new Vector2(best is null ? 0 : PlateX, 0)).Node.Add(this);
        Make.Text(Node, LocalText.Get(captionKey), 30, new Vector2(108, 50), new Vector2(-84, 4), BaseColors.GAME_FONT).OneLine();
        textScore = Make.Text(Node, "", 64, new Vector2(170, 92), new Vector2(58, 3)).OneLine();
        textScore.Node.Name = "score";
        textScore.Colour = BaseColors.GAME_FONT;
        textAddScore = PlayLook.Shout(Node, "", 104, 360, new Vector2(58, 0));
        textAddScore.Node.SetActive(false);
        if (best is null)
            return;

        var box = Make.Box(middle, "best", new Vector2(220, 110), new Vector2(BestX, 0));
        Make.Ornament(box, "icons/crown", 66, new Vector2(-72, 2));
        Make.Text(box, LocalText.Get("プレイ/ベスト"), 26, new Vector2(140, 40), new Vector2(36, 30), PlayLook.Pale);
        Make.Text(box, PlayLook.BestText(best), 52, new Vector2(140, 76), new Vector2(36, -14));
    }

    public void Show(string score, bool beatsBest = false)
    {
        textScore.Text = score;
        textScore.Colour = beatsBest ? BaseColors.HIGH_SCORE : BaseColors.GAME_FONT;
    }

    /// <summary>The points spring up and hop into the plate.</summary>
    public Routine Add(string points, Colour colour, Action showNewScore) =>
        Change(
            "+" + points,
            colour,
            showNewScore,
            label =>
                Tween
                    .Sequence(label)
                    .Append(label.AnchoredYTo(-130, 0.25f).From(-200))
                    .Join(label.PopIn(0.25f))
                    .Wait(0.45f)
                    .Append(label.AnchoredYTo(0, 0.3f).Ease(Ease.InBack))
                    .Join(label.ScaleTo(0.5f, 0.3f).Ease(Ease.InQuad))
        );

    /// <summary>The points drop out of the plate.</summary>
    public Routine Deduct(string points, Action showNewScore) =>
        Change(
            "-" + points,
            Deducted,
            showNewScore,
            label =>
                Tween
                    .Sequence(label)
                    .Append(label.AnchoredYTo(-130, 0.5f).From(-30).Ease(Ease.OutBounce))
                    .Join(label.ScaleTo(0.8f, 0.2f).From(0.4f))
                    .Insert(0.8f, label.ScaleTo(0, 0.2f))
        );

    private Routine Change(string text, Colour colour, Action showNewScore, Action<Node> animate) =>
        Run(async () =>
        {
            textAddScore.Text = text;
            textAddScore.Style = textAddScore.Style with { Colour = colour, OutlineColour = Colour.White };
            textAddScore.Node.SetActive(true);
            animate(textAddScore.Node);
            await Wait.Seconds(ChangeSeconds);
            textAddScore.Node.SetActive(false);
            showNewScore();
            Node.PunchScale(0.12f, 0.3f, 2);
        });
}
