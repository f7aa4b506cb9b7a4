/*
 * Builds a bead and animates its size and colour. Create makes the node and its picture, and adds
 * the label when the number is above 0. Later calls tween the node's scale and the picture's
 * colour, with target sizes that depend on whether the bead has a number.
 */
namespace Games.ConnectInOrder;

/// <summary>A bead: a large one with a number, or a small plain one. It has the colour of the chain that it is in.</summary>
public sealed class ConnectInOrderNode : Component
{
    public const float ChangeSeconds = 0.1f;

    private const float FullSize = 146,
        DotScale = 0.4f,
        RaisedDotScale = 0.5f,
        RaisedScale = 1.2f;

    private static readonly Colour[] Colours = Array.ConvertAll(
        ["#d6d6d6", "#f4456f", "#06d372", "#f9bf1d", "#4e3698", "#ed4726"],
        Colour.Hex
    );

    private Image image = null!;

    public int Number { get; private init; }

    /// <summary>
    /// Shifted by one so that NoGroup, -1, takes the first colour and group 4 the sixth; a group
    /// outside -1 to 4 is out of range.
    /// </summary>
    public static Colour ColourOf(int group) => Colours[group + 1];

    public static ConnectInOrderNode Create(Node parent, Vector2 at, int number, int group)
    {
        // A plain bead is the same picture made smaller: 146 * 0.4 gives about 58 across, and 73
        // when raised.
        var bead = new Node("node", parent) { Anchored = at, Zoom = number > 0 ? 1 : DotScale }.Add(
            new ConnectInOrderNode { Number = number }
        );
        bead.image = Make.Picture(bead.Node, GameArt.Get(bead, "bead_tint"), "Image", new Vector2(FullSize));
        bead.image.Colour = ColourOf(group);
        if (number > 0)
            bead.SetText();
        return bead;
    }

    /// <summary>Numbered beads grow into view.</summary>
    public void StartAnimation(float duration)
    {
        // A plain bead must leave here, because the tween below ends at scale 1 and would blow it
        // up to full size.
        if (Number == 0)
            return;
        Node.Zoom = 0;
        Node.ScaleTo(1, duration).Ease(Ease.InCubic);
    }

    public void ToAnimatedNode(int group) => ChangeTo(Number > 0 ? RaisedScale : RaisedDotScale, group);

    public void ToNormalNode(int group) => ChangeTo(Number > 0 ? 1 : DotScale, group);

    public void Celebrate(float delay) => Node.PunchPosition(new Vector2(0, 34), 0.5f, 3, 0).Delay(delay);

    private void SetText()
    {
        // Label, number and bow hang from the picture's node, so image has to be set before this
        // runs.
        Make.Picture(image.Node, GameArt.Get(this, "label"), "label", new Vector2(FullSize));
        Make.Text(image.Node, $"{Number}", Number > 9 ? 52 : 70, new Vector2(FullSize), new Vector2(0, 4), Make.Ink);
        if (Number == 1)
            Make.Picture(image.Node, GameArt.Get(this, "bow"), "bow", new Vector2(84), new Vector2(-42, 56));
    }

    private void ChangeTo(float scale, int group)
    {
        Node.ScaleTo(scale, ChangeSeconds).Ease(Ease.InCubic);
        image.ColourTo(ColourOf(group), ChangeSeconds).Ease(Ease.InCubic);
    }
}
