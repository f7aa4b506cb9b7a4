namespace Games.Gardener;

/// <summary>The number beside a line. It fills with the line's coins, and is marked when it has just enough or too many.</summary>
public sealed class CountBubble : Component
{
    private const float FillSeconds = 0.25f,
        Size = 160;

    private static readonly Colour TextColor = Colour.Hex("#51260a");

    private Image gaugeImage = null!;
    private Node countCorrect = null!,
        countIncorrect = null!;
    private Label countText = null!;
    private Sequence? gaugeAnimSequence;

    public required int TargetCount { get; init; }

    /// <summary>The side of the board on which it stands; its tip points back at the line.</summary>
    public required Direction Side { get; init; }

    /// <summary>Null while it shows no mark.</summary>
    public bool? IsCorrect { get; private set; }

    public void ChangeGauge(int selectedCount)
    {
        gaugeAnimSequence?.Kill();
        ChangeCountDesign(null);
        var fillAmount = selectedCount >= TargetCount ? 1 : (float)selectedCount / TargetCount;
        gaugeAnimSequence = Tween.Sequence(Node).Append(gaugeImage.FillTo(fillAmount, FillSeconds));
        if (selectedCount >= TargetCount)
            gaugeAnimSequence.Call(() => ChangeCountDesign(selectedCount == TargetCount));
    }

    protected override void OnCreated()
    {
        var tip = -CellField.Way(Side);
        Add("bubble").Node.Angle = tip.Degrees();
        gaugeImage = Add("gauge");
        gaugeImage.FillWay = FillWay.Up;
        gaugeImage.Fill = 0;
        // The picture is all disc, so that a share of its height is a share of the gauge.
        gaugeImage.Node.Size *= 0.7f;
        countCorrect = Add("count_correct").Node;
        countIncorrect = Add("count_incorrect").Node;
        countText = Make.Text(Node, $"{TargetCount}", 88, new Vector2(Size), new Vector2(0, 3), Colour.White);
        ChangeCountDesign(null);
    }

    private void ChangeCountDesign(bool? isCorrect)
    {
        IsCorrect = isCorrect;
        countText.Colour = isCorrect == true ? Colour.White : TextColor;
        countCorrect.SetActive(isCorrect == true);
        countIncorrect.SetActive(isCorrect == false);
        if (isCorrect == true)
            countCorrect.PunchScale(0.2f, 0.4f, 4);
        else if (isCorrect == false)
            countIncorrect.PunchAngles(new Vector3(0, 0, 14), 0.4f);
    }

    private Image Add(string art) => Make.Picture(Node, GameArt.Get(this, art), art, new Vector2(Size * 1.15f));
}
