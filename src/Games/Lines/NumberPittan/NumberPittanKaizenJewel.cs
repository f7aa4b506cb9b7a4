namespace Games.NumberPittan;

/// <summary>The corner of frames, where lines end. It grows under the finger.</summary>
public sealed class NumberPittanKaizenJewel(Node parent, Picture picture, Vector2 place, float spacing)
{
    private const float BigJewelScale = 1.6f,
        GrowSeconds = 1,
        SpinSeconds = 0.1f,
        RestSeconds = 0.5f;

    /// <summary>Its size is the sum of these, so the jewels of large boards stay easy to see.</summary>
    private const float LeastSize = 19,
        ShareOfSpacing = 0.17f;

    private readonly Node node = Make.Picture(
        parent,
        picture,
        "jewel",
        new Vector2(LeastSize + spacing * ShareOfSpacing),
        place
    ).Node;

    public void GrowJewel() => ScaleTo(BigJewelScale, GrowSeconds);

    public void ShrinkJewel() => ScaleTo(1, GrowSeconds);

    public void InstantlyGrowJewel() => ScaleTo(BigJewelScale, 0);

    public void InstantlyShrinkJewel() => ScaleTo(1, 0);

    /// <summary>Jumps to its big size and spins without end.</summary>
    public void RotateJewel()
    {
        node.KillTweens();
        node.Zoom = BigJewelScale;
        node.TurnBy(360, SpinSeconds).Ease(Ease.Linear).Loop(Loops.Incremental);
    }

    public void StopRotatingJewel()
    {
        node.KillTweens();
        node.Zoom = 1;
        node.TurnTo(0, 0).Delay(RestSeconds);
    }

    private void ScaleTo(float zoom, float seconds)
    {
        node.KillTweens();
        node.ScaleTo(zoom, seconds).Ease(Ease.OutExpo);
    }
}
