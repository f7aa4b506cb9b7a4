namespace Brelvox.UI.School;

/// <summary>One stage: its badge, the stars earned on it, and how hard it is in a word.</summary>
public sealed class SchoolStageGridElement : Component
{
    private const int MostStars = 3;

    private Action? onClickedOwn;

    public static SchoolStageGridElement Create(Node parent) =>
        Make.Box(parent, "stage", new Vector2(230, 340)).Add<SchoolStageGridElement>();

    /// <param name="stage">What is played behind the number; a junior game's only stage is its number 1.</param>
    public void SetValues(int stageNum, Stage stage, int starsCount)
    {
        Node.Name = $"stage {stageNum}";
        var badge = Make.Picture(Node, $"badges/stage_{stageNum}", new Vector2(190));
        Make.Text(Node, LocalText.Get($"PC/ステージ/{stage}"), 38, new Vector2(300, 64), new Vector2(0, 134)).OneLine();
        for (var i = 0; i < MostStars; i++)
            Make.Ornament(Node, i < starsCount ? "icons/star" : "icons/star_empty", 62, new Vector2((i - 1) * 66, -132));
        if (starsCount < MostStars)
            badge.Node.Pulse(1.05f, 0.8f);
        Node.Add<HitArea>();
        Node.Press(OnClicledOwn);
    }

    public void SetClickedOwn(Action? action) => onClickedOwn = action;

    public void OnClicledOwn() => onClickedOwn?.Invoke();
}
