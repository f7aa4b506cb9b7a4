/*
 * Hangs the lamps unlit along both edges of a panel and keeps them as left and right pairs in row
 * order, so that LightUpAnim can swap the pictures pair by pair.
 */
namespace Core;

/// <summary>The lamps along both sides of a result's panel.</summary>
internal sealed class SideLights
{
    private const int Pairs = 5;
    private const float Size = 92,
        Step = 118;

    private readonly List<Image[]> pairs = [];

    public SideLights(Node panel)
    {
        for (var i = 0; i < Pairs; i++)
            pairs.Add([Add(-1, i), Add(1, i)]);

        Image Add(int side, int row)
        {
            // Rows centre on the panel and sit 10 higher: row 0 lands at (0 - 2) * 118 + 10 =
            // -226, row 4 at 246.
            var at = new Vector2(side * (panel.Size.X / 2 + Size * 0.42f), (row - (Pairs - 1) / 2f) * Step + 10);
            var lamp = Make.Ornament(panel, "effects/lamp_off", Size, at);
            lamp.Node.Angle = side * -90;
            return lamp;
        }
    }

    /// <summary>One pair a frame, from the bottom up.</summary>
    public async Task LightUpAnim()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_RENEW_KEKKA_HAPPYOU);
        foreach (var pair in pairs)
        {
            foreach (var lamp in pair)
                lamp.Picture = Make.Art("effects/lamp_on");
            await Wait.Frame();
        }
    }
}
