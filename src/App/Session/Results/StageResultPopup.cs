namespace Core;

/// <summary>The result of one stage of a game: score, lamps, rating and the stage's three stars.</summary>
public abstract class StageResultPopup : ResultPopup
{
    private readonly SideLights lights;
    private readonly RatingBadge badge;

    protected StageResultPopup(Node parent)
        : base(parent, "pink")
    {
        var panel = Frame.Panel;
        lights = new SideLights(panel);
        Board = new ScoreBoard(panel, new Vector2(-200, 125));
        badge = new RatingBadge(panel, new Vector2(275, 115));
        Stars = StageStars.Create(panel);
    }

    protected ScoreBoard Board { get; }

    /// <summary>Switched off until they are earned.</summary>
    protected Node[] Stars { get; }

    protected void ShowGame(string qtype, Stage stage, int beforeBestScore)
    {
        Frame.Title.Text = GameTexts.NameOf(qtype);
        Frame.ShowStage((int)stage);
        Board.Best.Text = PlayLook.BestText(beforeBestScore);
    }

    /// <param name="level">Of the badge; null shows none.</param>
    protected async Task ShowScoreAndRating(int score, int? level)
    {
        await Board.Roll(score, Frame.Dim);
        await lights.LightUpAnim();
        Partners.PartnerSuprised();
        await badge.RatingAnim(level);
    }

    protected static Tween EarnStar(Node star)
    {
        Effects.Stars(star.Parent!).Node.Zoom = 0.6f;
        return star.PopIn(0.2f);
    }
}
