namespace Games.ArrangeWatermelon;

/// <summary>One sweet. The object slides on its tray and the picture in it falls, so that both can happen at once.</summary>
public sealed class ArrangeWatermelonSweet : Component
{
    private const float FallAmount = 1000,
        FallSeconds = 0.3f,
        Bounce = 10,
        CopyAlpha = 0.3f;

    private Image placeholder = null!;

    public required Picture Sprite { get; init; }

    /// <summary>Where it slides after the answer; null for one that stays.</summary>
    public Vector2? EndPosition { get; set; }

    public void WaitAbove() => placeholder.Node.Y = FallAmount;

    public async Task DropTop(Action landed)
    {
        var picture = placeholder.Node;
        picture.MoveYTo(0, FallSeconds).Ease(Ease.Linear);
        await Wait.Seconds(0.33);
        landed();
        picture.MoveYTo(Bounce, 0.05f).Ease(Ease.Linear);
        await Wait.Seconds(0.055);
        picture.MoveYTo(0, 0.05f).Ease(Ease.Linear);
    }

    public void DropDown() =>
        placeholder.Node.MoveYTo(-FallAmount, FallSeconds).Ease(Ease.InCirc).OnComplete(() => Node.SetActive(false));

    /// <summary>Slides to its end position. A faded copy stays behind for a moment.</summary>
    public void ShowMove()
    {
        const float CopySeconds = 0.8f;
        var copy = Make.Picture(Node.Parent!, Sprite, "copy", Node.Size, Node.Anchored);
        copy.Alpha = CopyAlpha;
        copy.FadeTo(0, 0.3f).Delay(CopySeconds).Ease(Ease.InCirc).OnComplete(copy.Node.Destroy);
        Node.MoveLast();
        Node.AnchoredTo(EndPosition!.Value, 0.4f).Ease(Ease.InCubic);
    }

    protected override void OnCreated() => placeholder = Make.Picture(Node, Sprite, "picture", Node.Size);
}
