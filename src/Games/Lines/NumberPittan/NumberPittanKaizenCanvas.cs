/*
 * Builds the visible board from a level, a dot map and the tracing board's states, and keeps the
 * pieces under their dot or line. The controller calls Build on a fresh canvas, then looks pieces
 * up here to recolour, grow or spin them. Frames hang from the tray, lines and jewels from the
 * canvas node.
 */
using Games.Kit.Dots;

namespace Games.NumberPittan;

/// <summary>The tray with its frames, lines and jewels.</summary>
public sealed class NumberPittanKaizenCanvas : Component
{
    /// <summary>Of the tray, around the outermost jewels.</summary>
    public const float Rim = 56;

    public Dictionary<Dot, NumberPittanKaizenFrame> Frames { get; } = [];
    public Dictionary<DotLine, NumberPittanKaizenLine> Lines { get; } = [];
    public Dictionary<Dot, NumberPittanKaizenJewel> Jewels { get; } = [];

    public void Build(LevelData level, TracingBoard board, DotMap map, LineSizes sizes)
    {
        var tray = Make.Picture(Node, GameArt.Get(this, "tray"), "tray", Node.Size).Node;
        tray.Add<DrawOrder>().Order = InkLine.Ground;
        foreach (var frame in level.Frames)
        {
            // A frame is named by its upper left jewel and y points up, so the middle lies half a
            // spacing right and down: 80 and -80 at a spacing of 160.
            var middle = map[frame] + new Vector2(0.5f, -0.5f) * map.Spacing;
            Frames[frame] = new NumberPittanKaizenFrame(
                tray,
                middle,
                map.Spacing,
                level.Numbers.TryGetValue(frame, out var number) ? $"{number}" : ""
            );
        }
        foreach (var line in map.Lines)
            Lines[line] = new NumberPittanKaizenLine(
                Node,
                map[line.A],
                map[line.B],
                sizes,
                isGiven: board.StateOf(line) == ConnectionStates.Prefilled
            );
        foreach (var (dot, place) in map.Places)
            Jewels[dot] = new NumberPittanKaizenJewel(Node, GameArt.Get(this, "jewel"), place, map.Spacing);
    }
}
