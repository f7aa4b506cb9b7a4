/*
 * Builds a board with several lasers from the mirrors in "wall" and the entries in "pair". The
 * public constructor reads the wall once and passes its codes on, since both the base and the
 * search for each laser's cells need them.
 */
using Games.Kit.Beams;
using Games.LaserBeam;

namespace Games.DoubleLaserBeam;

/// <summary>Several lasers share the mirrors, and each has its own goal.</summary>
public sealed class DoubleLaserBeamBoard : LaserBeamBoard
{
    /// <exception cref="FormatException">The question cannot be read.</exception>
    public DoubleLaserBeamBoard(JsonMap question)
        : this(question, ReadWall(question.Text("wall"))) { }

    private DoubleLaserBeamBoard(JsonMap question, CellCodes codes)
        : base(codes, question.List("pair").ConvertAll(entry => ReadLaser(entry, codes)))
    {
        // An empty list passes the conversion without an error, so it is turned down here.
        if (Lasers.Count == 0)
            throw new FormatException("The question has no \"pair\".");
    }

    private static Laser ReadLaser(object? entry, CellCodes codes)
    {
        // Marks after the third are ignored.
        if (entry is not List<object?> { Count: >= 3 } marks)
            throw new FormatException("Each \"pair\" needs a beamer, a goal and a direction.");
        var (beamer, goal) = (Character(marks[0]), Character(marks[1]));
        return new(
            codes.Last("beamer", code => code == beamer),
            ReadDirection(Character(marks[2])),
            codes.Last("goal", code => code == goal)
        );
    }

    /// <summary>
    /// A mark may be a letter or its character code: 65 and "A" both give "A". Zero, negative
    /// numbers, codes above 65535 and longer or empty texts throw.
    /// </summary>
    private static string Character(object? mark) =>
        mark switch
        {
            string { Length: 1 } letter => letter,
            long code and > 0 and <= char.MaxValue => $"{(char)code}",
            _ => throw new FormatException($"\"{mark}\" in \"pair\" is not one character."),
        };
}
