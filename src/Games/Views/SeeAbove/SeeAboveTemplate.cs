using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.SeeAbove;

public sealed class SeeAboveTemplate : GameTemplate
{
    private const float Gap = 16,
        LargestStick = 430,
        NarrowestView = 84;

    public override string Qtype => "seeabove";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.Panel.Get<Image>()!.Enabled = false;
        var room = screen.Panel.Size;
        // The maps stand in a column beside the view, or on a narrow screen in a row below it.
        var along = room.X > room.Y * 1.25f ? Vector2.UnitY : Vector2.UnitX;
        var across = Vector2.One - along;
        var step = (Vector2.Dot(room, along) + Gap) / SeeAboveRules.Keys.Count;
        var cards = Make.Box(screen.Panel, "maps", default, across * (new Vector2(step - Gap) - room) / 2);
        var window = Make.Box(screen.Panel, "window", room - across * step, across * step / 2);
        return root.Add<SeeAboveController>(game =>
        {
            var space = AddView(window);
            game.Screen = screen;
            game.AnswerMaze = new Node("maze", space.Node).Add<MazeScene>();
            game.Player = new Node("player", space.Node).Add<SeeAboveDrone>();
            game.Maps =
            [
                .. Enumerable
                    .Range(0, SeeAboveRules.Keys.Count)
                    .Select(i => AddMap(game, cards, i, step - Gap, along * new Vector2(i - 1, 1 - i) * step)),
            ];
            game.Buddy = Buddy.Create(screen.Side, small: true);
            var below = screen.Side.Size - new Vector2(20, Buddy.SmallHeight);
            game.JoyCon = SeeAboveJoyCon.Create(
                screen.Side,
                MathF.Min(LargestStick, below.X),
                new Vector2(0, -Buddy.SmallHeight / 2)
            );
            game.JoyCon.Held += game.OnStickHeld;
            game.JoyCon.Moved += game.Player.Steer;
        });
    }

    private static MazeMap AddMap(SeeAboveController game, Node cards, int index, float size, Vector2 at)
    {
        MazeMap map = null!;
        AnswerPads
            .Choice(cards, $"{index + 1}", new Vector2(size), at, content => map = content.Add<MazeMap>(), () => game.Pick(index))
            .select = null;
        return map;
    }

    private static Diorama AddView(Node window)
    {
        const int Clouds = 9;
        var size = SpaceWindow.Inside(window);
        var sky = Make.Box(window, "sky", size);
        sky.Add<Fill>();
        sky.Add(new Gradient { Top = Colour.Hex("#58b8ff"), Bottom = Colour.White });
        // Wide enough to see the openings on both sides, whatever the window's shape.
        var upright = float.RadiansToDegrees(
            2 * MathF.Atan(MathF.Tan(float.DegreesToRadians(NarrowestView / 2)) * size.Y / size.X)
        );
        var space = SpaceWindow.Create(window, MathF.Max(72, upright));
        space.Near = 0.03f;
        for (var i = 0; i < Clouds; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Clouds);
            Make.Sprite(
                space.Node,
                Make.Art($"scenery/cloud_{i % 3 + 1}"),
                9,
                new Vector3(sin * 40, 11 + i % 2 * 4, cos * 40),
                facesCamera: true
            ).FixedSharpness = 1;
        }
        return space;
    }
}
