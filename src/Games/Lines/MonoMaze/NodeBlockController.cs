using Games.Kit.Dots;

namespace Games.MonoMaze;

/// <summary>A lamp of the deep sea: a red jellyfish or a blue starfish, asleep until the path wakes it. An end node floats in a golden ring.</summary>
public sealed class NodeBlockController : Component
{
    private const float Size = 146,
        RingSize = 194,
        FadeSeconds = 0.12f;

    private static readonly Colour RedGlow = Colour.Hex("#ff7d8f"),
        BlueGlow = Colour.Hex("#7fe0ff");

    private Node figure = null!;
    private Image on = null!,
        bokashi = null!;
    private Image? startGoal;
    private Tween? warmup;

    public static NodeBlockController Create(Node parent, Vector2 at, CellType type)
    {
        var name = (type.IsEnd() ? "End" : "") + (type.IsBlue() ? "Blue" : "Red");
        var block = new Node(name, parent) { Anchored = at }.Add<NodeBlockController>();
        block.ChangeColors(type);
        return block;
    }

    /// <summary>An end node beckons while it waits for the first touch.</summary>
    public void SetWarmup(bool isOn)
    {
        warmup?.Kill();
        if (isOn)
            warmup = startGoal?.Node.Pulse(1.14f, 0.5f);
        else
            startGoal?.Node.ScaleTo(1, FadeSeconds);
    }

    public void SetActivated(bool isOn)
    {
        on.FadeTo(isOn ? 1 : 0, FadeSeconds);
        bokashi.FadeTo(isOn ? 0.9f : 0, FadeSeconds);
        if (isOn)
            figure.PunchScale(0.2f, 0.35f, 2);
    }

    /// <summary>It shakes its head: this colour is not the next.</summary>
    public void PlayWrong() => figure.PunchAngles(new Vector3(0, 0, 20), 0.45f, 6);

    public void PlayReachedGoal(float delay) => figure.PunchScale(0.35f, 0.5f, 2).Delay(delay);

    private void ChangeColors(CellType type)
    {
        var colour = type.IsBlue() ? "blue" : "red";
        bokashi = Make.Picture(Node, "effects/glow", new Vector2(Size * 2));
        bokashi.Colour = (type.IsBlue() ? BlueGlow : RedGlow).WithAlpha(0);
        bokashi.Node.Add<DrawOrder>().Order = InkLine.Ground;
        if (type.IsEnd())
            startGoal = Make.Picture(Node, GameArt.Get(this, "ring"), "startGoal", new Vector2(RingSize));
        figure = new Node("figure", Node) { Zoom = type.IsEnd() ? 0.86f : 1 };
        var off = Make.Picture(figure, GameArt.Get(this, colour + "_off"), "off", new Vector2(Size), new Vector2(0, -3));
        off.Node.Hover(6, 1.1f + Chance.Share() * 0.6f);
        on = Make.Picture(off.Node, GameArt.Get(this, colour + "_on"), "on", new Vector2(Size));
        on.Alpha = 0;
    }
}
