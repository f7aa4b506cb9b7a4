namespace Games.BlockMaze;

/// <summary>A thundercloud and its lightning, which flicker in step.</summary>
public sealed class BlockMazeBeamBlock : Component
{
    public const float CollisionSeconds = Speed * 1.6f;

    private const float Speed = 0.1f / 1.7f;

    private readonly Picture[] sprites = new Picture[2];
    private Direction beamDirection;
    private Image image = null!;
    private BlockMazeBeam beam = null!;

    /// <param name="beams">The layer for the lightning, below all blocks.</param>
    public static BlockMazeBeamBlock Create(Node parent, Node beams, Direction beamDirection)
    {
        var block = Make.Box(parent, "block", new Vector2(CellField.UsualCell)).Add<BlockMazeBeamBlock>();
        block.beamDirection = beamDirection;
        block.beam = BlockMazeBeam.Create(beams);
        for (var frame = 0; frame < block.sprites.Length; frame++)
            block.sprites[frame] = GameArt.Get(block, $"cloud_{beamDirection}_{frame}".ToLowerInvariant());
        block.image = Make.Picture(block.Node, block.sprites[0], "image", block.Node.Size);
        Tween.Sequence(block).Wait(BlockMazeBeam.FrameSeconds).Call(block.Flicker).Loop();
        return block;
    }

    /// <summary>The lightning starts from this place and covers so many cells.</summary>
    public void Interrupt(Vector2 from, int count) => beam.Lay(from, beamDirection, count);

    /// <summary>The lightning is out while the cloud slides.</summary>
    public void Move(Vector2 to)
    {
        beam.Node.SetActive(false);
        Tween
            .Sequence(this)
            .Wait(Speed)
            .Append(Node.AnchoredTo(to, Speed).Ease(Ease.OutExpo))
            .Call(() => beam.Node.SetActive(true))
            .Append(image.Node.PunchScale(new Vector3(0.1f, -0.1f, 0), Speed, 1, 0));
    }

    /// <summary>It is pushed, but something is behind it.</summary>
    public void Collision(Direction way) =>
        Tween
            .Sequence(this)
            .Wait(Speed / 2)
            .Append(image.Node.AnchoredTo(CollisionPos(way), Speed * 0.6f).Ease(Ease.InOutExpo))
            .Append(image.Node.AnchoredTo(Vector2.Zero, Speed / 2).Ease(Ease.OutCirc));

    /// <summary>How far it gives way.</summary>
    private static Vector2 CollisionPos(Direction way) => CellField.Way(way) * new Vector2(30, 15);

    private void Flicker()
    {
        beam.Flicker();
        image.Picture = sprites[beam.Frame];
    }
}
