/*
 * Places one picture of footprints so that its node marks where the step begins and GetStepEndPos
 * tells where the next one has to begin. Chaining the two gives a trail without gaps.
 */
namespace Games.YubiTabi;

/// <summary>A pair of footprints that fades away.</summary>
public sealed class YubiTabiStep : Component
{
    public const float StepWidth = StrideShare * Size;

    private const float Size = 76,
        StrideShare = 0.7f,
        FadeOutTime = 2.5f;

    public static YubiTabiStep Create(Node parent, Vector2 at, float zAngle)
    {
        var step = new Node("step", parent) { Anchored = at, Angle = zAngle }.Add<YubiTabiStep>();
        // Shifted by half its length, 26.6, so that the node's angle turns the prints about their
        // starting point.
        var prints = Make.Picture(
            step.Node,
            GameArt.Get(step, "step"),
            "prints",
            new Vector2(Size),
            new Vector2(StepWidth / 2, 0)
        );
        prints.FadeTo(0, FadeOutTime).Ease(Ease.InSine).OnComplete(step.Node.Destroy);
        return step;
    }

    public void SetRatio(float ratio) => Node.Zoom = ratio;

    public float GetRectWidth() => Size * Node.Zoom;

    public Vector2 GetStepEndPos() =>
        Node.Anchored + Vector2.Transform(new Vector2(StrideShare * GetRectWidth(), 0), Node.Rotation);
}
