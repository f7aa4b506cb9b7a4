/*
 * OnCreated draws the guide, and StartClearAnimation later adds a slice with a face and plays one
 * sequence on it: the slice pops up and, where there is a guide, a gleam crosses it. The sequence
 * is kept so that CancelClearAnimation can stop it.
 */
namespace Games.ColorPuzzle;

/// <summary>A point at which corners meet. Below the tiles lies its guide, if it has one; on a solved board a whole, smiling slice rises above them.</summary>
public sealed class ColorPuzzleAnimationObject : Component
{
    public const float Size = 240;

    private const float ScaleUpDuration = 0.25f,
        ScaleDownDuration = 0.08f,
        FadeMidpoint = 0.85f,
        PlaceholderDelay = 0.15f,
        PauseAfterPlaceholder = 0.33f,
        Pause = 0.2f,
        SlideDuration = 0.7f;

    private static readonly string[] Fruits = ["melon", "orange", "kiwi", "plum"];
    private static readonly Vector2 Slide = new(230);

    private Sequence? runningClearAnimation;

    public required (int X, int Y) Point { get; init; }
    public required char Guide { get; init; }

    /// <summary>
    /// A digit is the index of its fruit: '2' - '0' = 2 gives kiwi. Only '0' to '3' and the
    /// placeholder are valid, so both callers turn NoColor away first.
    /// </summary>
    public static string FruitOf(char colorChar) => colorChar == TileBase.Placeholder ? "plate" : Fruits[colorChar - '0'];

    public void StartClearAnimation(char colorChar)
    {
        if (colorChar == TileBase.NoColor)
            return;
        var slice = Add(Node, FruitOf(colorChar));
        slice.Add<DrawOrder>().Order = 2;
        // Hidden until the sequence fades it in, which over a plate begins only after 0.15
        // seconds.
        slice.Group().Alpha = 0;
        Add(slice, "face");
        var start = Guide == TileBase.Placeholder ? PlaceholderDelay : 0;
        runningClearAnimation = Tween.Sequence(Node).Insert(start, ScaleAnimation(slice));
        // Over a plate the gleam starts at 0.15 + 0.33 = 0.48 seconds, just as the pop of 0.25 +
        // 0.08 ends; over a fruit it starts at 0.2, while the slice still swells.
        if (Guide != TileBase.NoColor)
            runningClearAnimation.Insert(start > 0 ? start + PauseAfterPlaceholder : Pause, TranslateAnimation(slice));
    }

    public void CancelClearAnimation() => runningClearAnimation?.Kill();

    protected override void OnCreated()
    {
        Node.Group().CatchesPointer = false;
        if (Guide != TileBase.NoColor)
            Add(Node, FruitOf(Guide));
    }

    private static Sequence ScaleAnimation(Node slice) =>
        Tween
            .Sequence(slice)
            .Append(slice.FadeTo(FadeMidpoint, ScaleUpDuration))
            .Join(slice.ScaleTo(1.2f, ScaleUpDuration).Ease(Ease.OutQuart))
            .Append(slice.FadeTo(1, ScaleDownDuration))
            .Join(slice.ScaleTo(1, ScaleDownDuration));

    /// <summary>A gleam passes over the slice.</summary>
    private Tween TranslateAnimation(Node slice)
    {
        // A round clip of 216 across, a little smaller than the slice, keeps the gleam from
        // showing outside it. The gleam moves from (115, 115) to (-115, -115), straight through
        // the middle.
        var mask = Make.Box(slice, "mask", new Vector2(Size * 0.9f));
        mask.Add<RoundBox>().Colour = Colour.Clear;
        mask.Get<RoundBox>()!.Radius = mask.Size.X / 2;
        mask.Add<ClipShape>();
        var translateRect = Add(mask, "gleam");
        translateRect.Anchored = Slide / 2;
        return translateRect.MoveTo(-Slide / 2, SlideDuration);
    }

    private Node Add(Node parent, string art) => Make.Picture(parent, GameArt.Get(this, art), art, new Vector2(Size)).Node;
}
