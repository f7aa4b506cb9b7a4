using Brelvox.Engine.Space;
using Games.Kit.Solids;
using Games.Rolling;

namespace Games.RotateDice;

/// <summary>The die on the screen. Opposite sides wear the same colour, so that a child can tell the hidden ones.</summary>
public sealed class DiceView : Component
{
    private const float FaceWidth = 0.8f,
        FadeSeconds = 0.2f;

    private static readonly Mesh Body = new MeshBuilder()
        .RoundedBox(new Vector3(-RollingArt.CubeHalf), new Vector3(RollingArt.CubeHalf), new Vector3(0.1f))
        .Outline(Make.Ink, RollingArt.OutlineWidth)
        .Build();

    private readonly Dictionary<int, MeshView> faces = [];

    public IReadOnlyDictionary<int, MeshView> Faces => faces;

    public static DiceView Create(Node parent, Dice dice)
    {
        var view = new Node("dice", parent).Add<DiceView>();
        Make.Solid(view.Node, Body, Colour.White);
        foreach (var face in Enum.GetValues<Face>())
            view.faces[dice[face]] = RollingArt.Sticker(view.Node, GameArt.Get(view, $"face{dice[face]}"), face, FaceWidth);
        return view;
    }

    /// <summary>Only the side with this number stays.</summary>
    public async Task FadeOutCube(int resting)
    {
        foreach (var part in Node.AllBelow<MeshView>().Where(part => part != faces[resting]))
        {
            // The far sides must not shine through the near ones.
            part.DoubleSided = false;
            part.FadeTo(0, FadeSeconds).Ease(Ease.Linear);
        }
        await Wait.Seconds(FadeSeconds);
    }
}
