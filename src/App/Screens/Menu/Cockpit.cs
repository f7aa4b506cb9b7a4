namespace Brelvox.UI.Menu;

/// <summary>The rocket's window frame and desk, and the places of what stands on them. For a left-handed child the sides change places.</summary>
public sealed class Cockpit : Component
{
    public const float TopRow = 436,
        DeskRow = -424;

    /// <summary>From one round button of the top row to the next. Two stand in each corner.</summary>
    public const float ButtonStep = BadgeButton.Size + 14;

    private const float NarrowestRoom = 1440,
        WidestRoom = 1980,
        DeskHeight = 356,
        RimShare = 0.4f;
    private const int LightCount = 11;

    private readonly List<HandednessSetter> handed = [];

    /// <summary>From the middle to the inner edge of the frame. On very wide screens the things stay together.</summary>
    public static float Reach => RoomWidth / 2 - 56;

    /// <summary>Of the partner's side and the analyzer's.</summary>
    public static float SideWidth => ByWidth(380, 500);

    public MainMenuColorChanger Colours { get; private set; } = null!;

    private static float RoomWidth => Math.Clamp(World.Current.CanvasSize.X, NarrowestRoom, WidestRoom);

    public static Cockpit Create(Node parent) => Make.Cover(parent, "cockpit").Add<Cockpit>();

    /// <summary>A measure that grows with the width of the screen.</summary>
    public static float ByWidth(float narrow, float wide) =>
        float.Lerp(narrow, wide, (RoomWidth - NarrowestRoom) / (WidestRoom - NarrowestRoom));

    /// <param name="at">For a right-handed child.</param>
    public Node Place(string name, Vector2 size, Vector2 at)
    {
        var right = Make.Box(Node, "right-handed", size, at);
        var node = Make.Box(right, name, size);
        handed.Add(
            new HandednessSetter
            {
                gameObject = node,
                rightPositionTransform = right,
                leftPositionTransform = Make.Box(Node, "left-handed", size, at with { X = -at.X }),
            }
        );
        return node;
    }

    public void UpdateHandedness() => handed.ForEach(setter => setter.Setup());

    protected override void OnCreated()
    {
        // Both reach beyond the screen, so that no gap shows when the rocket shakes.
        const float Beyond = 24;
        var canvas = World.Current.CanvasSize;
        Layer("arch", canvas + new Vector2(2 * Beyond), 0);
        var archRim = Layer("arch_rim_tint", canvas + new Vector2(2 * Beyond), 0);
        var deskSize = new Vector2(canvas.X + 2 * Beyond, DeskHeight + Beyond);
        var deskMiddle = (DeskHeight - Beyond - canvas.Y) / 2;
        Layer("desk", deskSize, deskMiddle);
        var rimSize = deskSize with { Y = deskSize.Y * RimShare };
        var rimMiddle = deskMiddle + (deskSize.Y - rimSize.Y) / 2;
        var deskRim = Layer("desk_rim_tint", rimSize, rimMiddle);
        var desk = Layer("desk_lines", rimSize, rimMiddle).Node;
        Colours = Node.Add(
            new MainMenuColorChanger([archRim, deskRim], [.. Enumerable.Range(0, LightCount).Select(i => Light(desk, i))])
        );
    }

    private Image Layer(string art, Vector2 size, float y) =>
        Make.Box(Node, art, size, new Vector2(0, y))
            .Add(
                new Image
                {
                    Picture = MainMenuTemplate.Art(art),
                    CatchesPointer = false,
                    IsHollow = true,
                }
            );

    /// <summary>The lights follow the desk's curved rim, and a glimmer runs along them.</summary>
    private static Image Light(Node desk, int index)
    {
        var across = (index + 0.5f) / LightCount * 2 - 1;
        var at = new Vector2(across * desk.Size.X / 2, 40 - 70 * across * across);
        var light = Make.Picture(desk, MainMenuTemplate.Art("light"), "light", new Vector2(30), at);
        Tween
            .Sequence(light)
            .Append(light.Node.ScaleTo(1.3f, 0.3f))
            .Append(light.Node.ScaleTo(1, 0.5f))
            .Wait(2.2f)
            .Delay(index * 0.15f)
            .Loop()
            .InSteps();
        return light;
    }
}
