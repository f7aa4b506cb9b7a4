namespace Games.Rittai;

/// <summary>A stage with bridges, and with pairs of numbered warp pads on the ground ("W1") or on blocks ("X1").</summary>
public class RittaiStage : BlockStage
{
    public const string UnderBridge = "B";
    public const char GroundPad = 'W';

    /// <summary>Who is seen on a pad, if only on its rim, is warped.</summary>
    public const float PadWidth = 0.92f;

    private readonly bool[] isBlock;
    private readonly Deck?[] bridgeAt;
    private readonly int?[] partners;
    private readonly List<Deck> bridges = [];
    private readonly List<int> warps = [];

    /// <exception cref="FormatException">The board is outside the format.</exception>
    public RittaiStage(CellCodes codes)
        : base(codes)
    {
        isBlock = new bool[Grid.Count];
        bridgeAt = new Deck?[Grid.Count];
        partners = new int?[Grid.Count];
        // Column by column: of more than two pads with one number, this order says which belong together.
        for (var column = 0; column < Grid.Columns; column++)
        for (var cell = column; cell < Grid.Count; cell += Grid.Columns)
            Add(cell);
        Start = new Footing(StartCell, IsBlock(StartCell));
    }

    public Footing Start { get; }

    public IReadOnlyList<Deck> Bridges => bridges;

    /// <summary>The cells with a pad.</summary>
    public IReadOnlyList<int> Warps => warps;

    protected virtual Vector3 FirstFeet => this.StartPoint();

    /// <summary>The cells stand in one flat list; what is left over after the largest square is not read.</summary>
    public static RittaiStage JsonStageReader(IReadOnlyList<string> cells)
    {
        var masuCount = (int)Math.Sqrt(cells.Count);
        return new(new CellCodes([.. cells.Take(masuCount * masuCount).Chunk(Math.Max(1, masuCount))]));
    }

    public static RittaiStage Read(JsonMap question) => JsonStageReader(question.Texts("puzzle"));

    public override bool IsBlock(int cell) => isBlock[cell];

    public bool HasBridge(int cell) => bridgeAt[cell] is not null;

    public int WarpNum(int pad) => this[pad][1] - '0';

    /// <returns>Null where there is no pad, or one that leads nowhere.</returns>
    public int? Partner(int cell) => partners[cell];

    /// <summary>Who steps here is carried off.</summary>
    public virtual bool IsLivePad(int cell) => partners[cell] is not null;

    /// <summary>Where the feet are of one who stands on this cell's ground or block.</summary>
    public Vector3 FeetOn(int cell) => IsBlock(cell) ? this.TopOf(cell) : this.At(cell);

    /// <summary>To the next cell, and not yet through a pad that lies there.</summary>
    /// <returns>Null when something is in the way.</returns>
    public Footing? Step(Footing from, Direction way) => Step(from, way, bridgeAt);

    /// <summary>Where a walker who steps here comes to stand.</summary>
    public Footing Landing(Footing step) => partners[step.Cell] is { } other ? new Footing(other, IsBlock(other)) : step;

    public WalkerBody NewBody() =>
        new(this.Terrain(bridges), FirstFeet, cell => this[cell] == Goal || IsLivePad(cell)) { Reach = PadWidth / 2 };

    protected override bool IsOpenGround(int cell) => this[cell] is Open or [GroundPad, ..];

    protected virtual bool IsGroundCode(string code) => code is Open or UnderBridge or Ladder or [GroundPad, ..];

    protected virtual bool IsPadCode(string code) => code is [GroundPad, ..] or { Length: 2 };

    private void Add(int cell)
    {
        var code = this[cell];
        if (code is "1" or "2" or "3")
        {
            bridges.Add(DeckFrom(cell, code[0] - '0', UnderBridge));
            foreach (var covered in bridges[^1].Cells)
                bridgeAt[covered] = bridges[^1];
            return;
        }
        isBlock[cell] = !IsGroundCode(code);
        if (IsPadCode(code))
            AddWarp(cell);
    }

    private void AddWarp(int cell)
    {
        if (this[cell] is not [_, >= '0' and <= '9', ..])
            throw new FormatException($"The warp pad \"{this[cell]}\" has no number.");
        if (FindPartner(WarpNum(cell)) is { } partner)
            (partners[cell], partners[partner]) = (partner, cell);
        warps.Add(cell);
    }

    private int? FindPartner(int number) => warps.FindIndex(pad => WarpNum(pad) == number) is var at and >= 0 ? warps[at] : null;
}
