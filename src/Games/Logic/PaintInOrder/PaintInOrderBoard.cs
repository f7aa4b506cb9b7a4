/*
 * Holds the state of a floor that rollers paint in stripes, and works out an order of launches
 * that gives the asked picture. The constructor turns the question's codes into start colours,
 * target colours and rollers; after that, Apply changes only panels and launched. Roller number n
 * sits at Rollers[n - 1]. Solve works backwards: it asks MayGoLast again and again for a roller
 * that can go on top, then plays the order it found on a Copy to prove it.
 */
namespace Games.PaintInOrder;

/// <param name="Panels">The cells that it crosses, nearest first.</param>
public sealed record RollerLine(int Cell, Heading PanelAngle, PanelTypes RollerColor, int[] Panels);

/// <summary>A floor with rollers around it. A move launches a roller, counted from 1 in reading order; later paint covers earlier.</summary>
public sealed class PaintInOrderBoard : Board<int>
{
    /// <summary>In the order of the panels from blue to pink.</summary>
    public const string ColourLetters = "brygp";

    private const int SmallestSide = 5,
        LargestSide = 7;

    private readonly PanelTypes?[] answerMaster;
    private PanelTypes[] panels;
    private CellSet launched;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public PaintInOrderBoard(JsonMap question)
    {
        if (question.GetValueOrDefault("first_blocks") is not List<object?> firstRows)
            throw new FormatException("The question has no list \"first_blocks\".");
        var blocks = CellCodes.ByCommas(question.Texts("blocks"));
        var isColored = firstRows.Count >= 2;
        // With fewer than two rows in "first_blocks", "blocks" supplies the rollers and the floor
        // as well as the picture.
        var start = isColored ? CellCodes.ByCommas(question.Texts("first_blocks")) : blocks;
        Grid = CellGrid.Square(blocks.Grid.Count, SmallestSide, LargestSide);
        if (blocks.Grid != Grid || start.Grid != Grid)
            throw new FormatException("\"blocks\" and \"first_blocks\" must be squares of one size.");
        panels = [.. Grid.Cells.Select(cell => FirstPanelType(start[cell], isColored))];
        // Null where the code has no 'P' or holds none of the letters; Mismatches skips such
        // cells.
        answerMaster = [.. Grid.Cells.Select(cell => blocks.Has(cell, 'P') ? PanelOf(blocks[cell], "wn" + ColourLetters) : null)];
        Rollers = [.. start.With('R').Except(start.With('P')).Select(cell => ReadRoller(cell, start[cell]))];
        if (Rollers.Count == 0)
            throw new FormatException("The floor has no roller.");
    }

    public CellGrid Grid { get; }

    public IReadOnlyList<RollerLine> Rollers { get; }

    public bool AllHaveRolled => launched.Count == Rollers.Count;

    public override bool IsSolved => AllHaveRolled && !Mismatches.Any();

    /// <summary>
    /// The launched rollers belong in the key, since two boards can look alike with different
    /// rollers left. Each cell adds one letter, such as 'h' for BluePanel (7).
    /// </summary>
    public override string Key => $"{launched} {string.Concat(panels.Select(panel => (char)('a' + (int)panel)))}";

    public IEnumerable<int> Mismatches => Grid.Cells.Where(cell => answerMaster[cell] is { } target && target != panels[cell]);

    public PanelTypes this[int cell] => panels[cell];

    /// <returns>Null where the picture asks for nothing.</returns>
    public PanelTypes? Target(int cell) => answerMaster[cell];

    public bool HasRolled(int rollerNo) => launched.Has(rollerNo);

    /// <summary>
    /// The answer for a cell stays the same throughout play, because Apply writes only paints, and
    /// only where this is true. MayGoLast relies on that when it judges later rolls from the
    /// present board.
    /// </summary>
    public bool TakesPaint(int cell) => panels[cell] is not (PanelTypes.Blank or PanelTypes.NonePanel);

    public override IEnumerable<int> Moves() => Enumerable.Range(1, Rollers.Count).Where(rollerNo => !HasRolled(rollerNo));

    public override bool Apply(int rollerNo)
    {
        if (HasRolled(rollerNo))
            return false;
        launched = launched.With(rollerNo);
        var roller = Rollers[rollerNo - 1];
        foreach (var cell in roller.Panels.Where(TakesPaint))
            panels[cell] = roller.RollerColor;
        return true;
    }

    public override Board<int> Copy()
    {
        var copy = (PaintInOrderBoard)MemberwiseClone();
        // Apply writes into this array, so a copy needs its own. The target and the rollers are
        // not changed after construction and can be shared.
        copy.panels = [.. panels];
        return copy;
    }

    /// <summary>Of these rollers, those that may go last: what the other, later ones leave of their stripe is in the picture.</summary>
    public IEnumerable<int> MayGoLast(IReadOnlyList<int> waiting)
    {
        // Rollers that have not rolled and are not in waiting are taken to roll later, so what
        // lies under their stripes no longer matters. If red and blue cross on a red target, blue
        // can't go last, but it can once red is out of waiting.
        var covered = Moves().Except(waiting).SelectMany(later => Rollers[later - 1].Panels).ToHashSet();
        bool Shows(RollerLine roller, int cell) =>
            covered.Contains(cell) || !TakesPaint(cell) || (Target(cell) ?? roller.RollerColor) == roller.RollerColor;
        return waiting.Where(rollerNo => Rollers[rollerNo - 1].Panels.All(cell => Shows(Rollers[rollerNo - 1], cell)));
    }

    /// <summary>Peels the stripes off the picture from the top.</summary>
    public override IReadOnlyList<int>? Solve(int limit = 200_000)
    {
        var waiting = Moves().ToList();
        var order = new List<int>();
        // Taking the first candidate is enough: each roller removed only adds covered cells, so
        // the other candidates stay valid and no choice leads into a dead end.
        while (MayGoLast(waiting).ToList() is [var last, ..])
        {
            waiting.Remove(last);
            order.Insert(0, last);
        }
        // The peeling may stop early, and it never looks at cells that no roller crosses. The
        // trial catches both, and the result is then null.
        var trial = Copy();
        return order.TrueForAll(trial.Apply) && trial.IsSolved ? order : null;
    }

    /// <summary>
    /// On a floor without colours of its own, the paint letters belong to the target, so only 'n'
    /// counts and other tiles start white.
    /// </summary>
    private static PanelTypes FirstPanelType(string code, bool isColored) =>
        code.Contains('P') ? PanelOf(code, isColored ? "nw" + ColourLetters : "n") ?? PanelTypes.WhitePanel : PanelTypes.Blank;

    /// <param name="letters">The first of these that the code holds counts.</param>
    private static PanelTypes? PanelOf(string code, string letters) =>
        letters.FirstOrDefault(code.Contains) switch
        {
            '\0' => null,
            'n' => PanelTypes.NonePanel,
            'w' => PanelTypes.WhitePanel,
            var letter => PanelTypes.BluePanel + ColourLetters.IndexOf(letter),
        };

    /// <summary>
    /// The third character is the direction and the colour letter may stand anywhere. "Rr2" on the
    /// left border of a 5 by 5 grid is a red roller facing right, with the three inner cells of its
    /// row as Panels.
    /// </summary>
    private RollerLine ReadRoller(int cell, string code)
    {
        if (code is not [_, _, >= '0' and <= '7', ..] || PanelOf(code, ColourLetters) is not { } colour)
            throw new FormatException($"The roller \"{code}\" needs a colour and a direction.");
        var heading = Heading.Read(code[2]);
        var line = heading.Across(Grid, cell);
        return Heading.IsBorder(Grid, cell) && line.Length > 0
            ? new RollerLine(cell, heading, colour, line)
            : throw new FormatException($"The roller \"{code}\" does not face the floor from its border.");
    }
}
