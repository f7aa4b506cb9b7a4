using Games.Kit.Beams;

namespace Games.BlockMaze;

/// <summary>Lightning, which flickers between two zigzags.</summary>
public sealed class BlockMazeBeam : Component
{
    public const float FrameSeconds = 0.1f;

    // In cells.
    private const float Muzzle = 0.4f,
        Tooth = 0.2f,
        Swing = 0.055f,
        WallTrim = 0.15f;

    private static readonly Colour Lightning = Colour.Hex("#ffd426");

    private readonly Vector2[][] zigzags =
    [
        [],
        [],
    ];
    private Beam beam = null!;

    /// <summary>Which of the two zigzags is shown.</summary>
    public int Frame { get; private set; }

    public static BlockMazeBeam Create(Node parent)
    {
        var beam = Beam.Create(parent, Lightning);
        return beam.Node.Add(new BlockMazeBeam { beam = beam });
    }

    /// <summary>It starts from this place and covers so many cells.</summary>
    public void Lay(Vector2 from, Direction beamDirection, int count)
    {
        var way = CellField.Way(beamDirection) * CellField.UsualCell;
        var across = new Vector2(way.Y, -way.X) * Swing;
        var length = count + 0.5f - WallTrim - Muzzle;
        var teeth = count == 0 ? 0 : (int)(length / Tooth);
        for (var phase = 0; phase < zigzags.Length; phase++)
        {
            zigzags[phase] = new Vector2[teeth == 0 ? 0 : teeth + 1];
            for (var i = 0; i < zigzags[phase].Length; i++)
                zigzags[phase][i] = from + way * (Muzzle + length * i / teeth) + across * ((i + phase) % 2 * 2 - 1);
        }
        beam.Show(zigzags[Frame]);
    }

    /// <summary>For lightning without a cloud to keep its time.</summary>
    public void RunIdleAnim() => Tween.Sequence(this).Wait(FrameSeconds).Call(Flicker).Loop();

    public void Flicker()
    {
        Frame = 1 - Frame;
        beam.Show(zigzags[Frame]);
    }
}
