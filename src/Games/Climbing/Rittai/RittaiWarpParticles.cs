namespace Games.Rittai;

/// <summary>The sparks of a warp pad. They lie on the canvas, in a box of the pad's size.</summary>
public sealed class RittaiWarpParticles : Component
{
    private const int Sparks = 6;
    private const float Seconds = 0.55f;

    public void OnStar() => Burst(Make.Art("icons/star"), Colour.White, turn: 0, reach: 1.2f);

    public void OnTriangle(Colour colour) => Burst(GameArt.Get(this, "triangle"), colour, turn: 0.5f, reach: 0.85f);

    /// <param name="turn">Of the whole ring, in steps from one spark to the next.</param>
    /// <param name="reach">In cells.</param>
    private void Burst(Picture picture, Colour colour, float turn, float reach)
    {
        for (var i = 0; i < Sparks; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + turn) / Sparks);
            var spark = Make.Picture(Node, picture, "spark", Node.Size * 0.45f);
            spark.Colour = colour;
            spark.Node.MoveBy(new Vector2(cos, sin) * Node.Size * reach, Seconds).Ease(Ease.OutQuart);
            spark.Node.SpinTo(180, Seconds);
            spark.Node.ScaleTo(0, Seconds).Ease(Ease.InQuad).OnComplete(spark.Node.Destroy);
        }
    }
}
