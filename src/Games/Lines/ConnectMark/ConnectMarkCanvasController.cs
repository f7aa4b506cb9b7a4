/*
 * Draws the mitten board and keeps the set of lines that have wool on them. Init lays the snow and
 * tracks, prepares a thread for each line of the map and places the mittens. From then on
 * SetActive shows or hides a prepared thread and keeps Lines in step with it. Init must come
 * first, because SetActive looks threads up and doesn't make them.
 */
using Games.Kit.Dots;

namespace Games.ConnectMark;

/// <summary>The mittens in the snow, and the tracks between them in which the wool is laid.</summary>
public sealed class ConnectMarkCanvasController : Component
{
    public const float NodeInterval = 200,
        WoolWidth = 34;

    public static readonly Colour Wool = Colour.Hex("#7b9ad0");

    private const float TrackWidth = 14,
        MittenSize = 176,
        SnowRim = 16;

    private const int SnowPictures = 4;

    private static readonly Colour Track = new(0.85f, 0.85f, 0.85f),
        Ice = Colour.Hex("#7dbbea"),
        Snow = Colour.Hex("#f0f8ff");

    private readonly Dictionary<DotLine, (InkLine Ink, Image Twist)> threads = [];
    private readonly HashSet<DotLine> active = [];
    private readonly List<Node> mittens = [];

    /// <summary>The lines that are on.</summary>
    public IReadOnlySet<DotLine> Lines => active;

    public void Init(ConnectMarkQuestion question, DotMap map)
    {
        var tracks = new Node("tracks", Node);
        tracks.Add<DrawOrder>().Order = InkLine.Ground;
        LaySnow(tracks, question, map);
        foreach (var line in map.Lines)
        {
            new Node("track", tracks).Add(new Line { Colour = Track, Width = TrackWidth }).Set(map[line.A], map[line.B]);
            threads[line] = Spin(map[line.A], map[line.B]);
        }
        // Of the dots with one mark, the first in question.mark keeps the picture as it is and the
        // others are mirrored.
        foreach (var (dot, kind) in question.mark.Where(dot => dot.Value != ConnectMarkQuestion.Blank))
        {
            var picture = GameArt.Get(this, $"mitten_{kind}");
            var mitten = Make.Picture(Node, picture, $"Node{dot.Y}-{dot.X}", new Vector2(MittenSize), map[dot]);
            // A left one and a right one.
            mitten.Mirrored = question.mark.First(other => other.Value == kind).Key != dot;
            mitten.Node.Rock(4, 1.2f + Chance.Share() * 0.6f);
            mittens.Add(mitten.Node);
        }
    }

    /// <returns>False when the line was so already.</returns>
    public bool SetActive(DotLine line, bool isOn)
    {
        // Add and Remove return false when nothing changes, so a repeated call neither restarts
        // the ink nor counts as a change for the caller. The line must be one of the map's, or the
        // lookup below throws.
        if (!(isOn ? active.Add(line) : active.Remove(line)))
            return false;
        if (isOn)
            threads[line].Ink.Draw();
        else
            threads[line].Ink.Erase();
        threads[line].Twist.Enabled = isOn;
        return true;
    }

    public void PlayCorrectAnimation()
    {
        foreach (var mitten in mittens)
            mitten.ScaleTo(1.5f, 0.1f).Loop(4, Loops.Yoyo);
    }

    private (InkLine, Image) Spin(Vector2 from, Vector2 to)
    {
        var ink = InkLine.Create(Node, from, to, WoolWidth, Wool);
        var twist = Make.Picture(ink.Node, GameArt.Get(this, "twist"), "twist", new Vector2(NodeInterval, NodeInterval / 4));
        // The picture is wide, 200 by 50, so it is turned for a line whose ends share an X.
        twist.Node.Angle = from.X == to.X ? 90 : 0;
        twist.Node.Add<DrawOrder>().Order = InkLine.Order + 1;
        twist.Enabled = false;
        return (ink, twist);
    }

    private void LaySnow(Node ground, ConnectMarkQuestion question, DotMap map)
    {
        var size = map.Size + new Vector2(MittenSize);
        // The ice is 32 larger than the snow in both directions, which leaves a rim of 16 on each
        // side.
        MazePictures.Slab(ground, size + new Vector2(SnowRim), NodeInterval, Ice);
        MazePictures.Slab(ground, size - new Vector2(SnowRim), NodeInterval, Snow);
        // Each such dot stands for the square between it and the dot one column and one row
        // before, whose midpoint is the centre. On 3 by 2 dots that makes two squares.
        foreach (var dot in question.mark.Keys.Where(dot => dot is { X: > 0, Y: > 0 }))
        {
            // One column on moves the picture number by 1 and one row on by 2, wrapping after 4,
            // so adjoining squares differ: dot (1, 1) gets 4 and dot (2, 1) gets 1.
            var picture = GameArt.Get(this, $"snow_{(dot.X + 2 * dot.Y) % SnowPictures + 1}");
            Make.Picture(ground, picture, "snow", new Vector2(NodeInterval), (map[dot] + map[new Dot(dot.X - 1, dot.Y - 1)]) / 2);
        }
        var cap = new Vector2(NodeInterval * 1.2f, NodeInterval * 0.3f);
        // X follows the dot, while Y is half the height of the ice slab, so the caps sit on its
        // edge.
        foreach (var dot in question.mark.Keys.Where(dot => dot.Y == 0))
            Make.Picture(ground, GameArt.Get(this, "snow_cap"), "snow cap", cap, map[dot] with { Y = size.Y / 2 + SnowRim / 2 });
    }
}
