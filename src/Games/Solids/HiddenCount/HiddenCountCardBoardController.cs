/*
 * Shows a cube by three faces and moves it in the opening and at the answer. SetBox comes first,
 * once the node stands in its place, because it stores that place and adds the faces. Spreadout
 * puts the cube away from there, Cover brings it back, and Vanish shrinks and fades it. isTop and
 * isLeft have to be set before Spreadout, which reads them.
 */
using Brelvox.Engine.Space;

namespace Games.HiddenCount;

/// <summary>One cube: a cardboard box where it can be seen, a gift where it can't.</summary>
public sealed class HiddenCountCardBoardController : Component
{
    private const float Half = 0.5f,
        DropHeight = 10,
        SlideLength = 15,
        CoverSeconds = 1,
        VanishSeconds = 0.5f;

    /// <summary>
    /// Top, front and right are enough, as the controller's camera angles are constant and look at
    /// these sides. The corners of each face go round the same way as seen from outside.
    /// </summary>
    private static readonly Mesh Top = new MeshBuilder()
        .Face(new(-Half, Half, -Half), new(-Half, Half, Half), new(Half, Half, Half), new(Half, Half, -Half))
        .Build();

    private static readonly Mesh Front = new MeshBuilder()
        .Face(new(-Half, -Half, -Half), new(-Half, Half, -Half), new(Half, Half, -Half), new(Half, -Half, -Half))
        .Build();

    private static readonly Mesh Right = new MeshBuilder()
        .Face(new(Half, -Half, -Half), new(Half, Half, -Half), new(Half, Half, Half), new(Half, -Half, Half))
        .Build();

    private readonly List<MeshView> imageBox = [];
    private Vector3 originPos;

    public required HiddenCountController controller { get; init; }
    public required int tileNum { get; init; }

    /// <summary>It drops from above in the opening.</summary>
    public bool isTop { get; set; }

    /// <summary>It slides in from the left in the opening, else from the right.</summary>
    public bool isLeft { get; set; }

    /// <param name="level">From 1 to 5: picks the wrapping paper.</param>
    public void SetBox(int level, bool isHidden)
    {
        originPos = Node.Position;
        AddFace(Top, isHidden ? $"gift{level}_top" : "cardboard_top");
        AddFace(Front, isHidden ? $"gift{level}_side" : "cardboard_front");
        AddFace(Right, isHidden ? $"gift{level}_side" : "cardboard_side");
    }

    /// <summary>
    /// Reckoned from the stored place, so a repeated call moves the cube no further. isTop wins
    /// over isLeft: a box at height 2 then starts at 12.
    /// </summary>
    public void Spreadout() =>
        Node.Position =
            originPos
            + (
                isTop ? Vector3.UnitY * DropHeight
                : isLeft ? -Vector3.UnitZ * SlideLength
                : Vector3.UnitX * SlideLength
            );

    public void Cover()
    {
        var move = Node.MoveTo(originPos, CoverSeconds).Ease(Ease.OutQuad);
        // Boxes that slide in make no sound; a dropping one sounds as it sets off and again as it
        // lands.
        if (!isTop)
            return;
        controller.PlayAudio(GameSounds.Get(controller, "cube_move"));
        move.OnComplete(() => controller.PlayAudio(GameSounds.Get(controller, "fit_the_block")));
    }

    public void Vanish()
    {
        Node.ScaleTo(0, VanishSeconds).Ease(Ease.OutQuad);
        foreach (var face in imageBox)
            face.FadeTo(0, VanishSeconds).Ease(Ease.OutQuad);
    }

    private void AddFace(Mesh mesh, string art)
    {
        var face = Make.Solid(Node, mesh, Colour.White);
        face.Texture = GameArt.Get(controller, art);
        imageBox.Add(face);
    }
}
