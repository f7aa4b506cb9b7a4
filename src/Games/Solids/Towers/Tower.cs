using Games.Kit.Solids;

namespace Games.Towers;

/// <summary>Pieces of unit cubes, stacked loosely on the ground. The lowest layer has y = 0, and every cube weighs the same.</summary>
public sealed class Tower(IReadOnlyList<CubeFigure> pieces)
{
    /// <summary>What <see cref="Margin"/> says at most of a tower that stands, and of one that falls.</summary>
    public const double Firmest = 0.5,
        Hopeless = -1;

    /// <summary>So much may be lost by rounding.</summary>
    private const float Hair = 1e-5f;

    /// <summary>Degrees by which the camera looks down, and by which a tower is first seen turned aside.</summary>
    public const float Tilt = 17,
        Yaw = 24;

    private readonly Dictionary<Cube, CubeFigure> places = new(
        pieces.SelectMany(piece => piece.Cubes, (piece, cube) => KeyValuePair.Create(cube, piece)).DistinctBy(place => place.Key)
    );

    public IReadOnlyList<CubeFigure> Pieces => pieces;

    public CubeFigure Whole => new(pieces.SelectMany(piece => piece.Cubes));

    public bool Stands => Holds(0);

    /// <summary>By how much, in cubes, every face that bears weight could be narrower on each side. Below 0 it would have to be wider: the tower falls.</summary>
    public double Margin
    {
        get
        {
            const int Halvings = 7;
            var (holds, fails) = (Hopeless, Firmest);
            for (var i = 0; i < Halvings; i++)
            {
                var middle = (holds + fails) / 2;
                if (Holds(middle))
                    holds = middle;
                else
                    fails = middle;
            }
            return (holds + fails) / 2;
        }
    }

    /// <summary>A piece that would tip over if it lay there by itself. Others may hold it down.</summary>
    public bool HasOverhang => pieces.Any(piece => Joint.Under([piece], this).Margin < 0);

    /// <summary>Of all places where a piece lies on others, with what lies on it, the one that is nearest to tipping.</summary>
    public Joint WeakestJoint => pieces.Select(piece => Joint.Under(PileFrom(piece), this)).MinBy(joint => joint.Margin)!;

    /// <summary>Under "pieces" a text for each, in which a cube is three digits: right, up, away.</summary>
    /// <exception cref="FormatException">It is no such recipe.</exception>
    public static Tower Read(JsonMap recipe)
    {
        var pieces = recipe.Texts("pieces").ConvertAll(piece => new CubeFigure(piece.Split(' ').Select(ReadCube)));
        var tower = new Tower(pieces);
        return tower.Whole.Cubes.Count == pieces.Sum(piece => piece.Cubes.Count)
            ? tower
            : throw new FormatException("Two pieces share a place.");
    }

    public JsonMap Write() =>
        new()
        {
            ["pieces"] = pieces
                .Select(piece => (object?)string.Join(' ', piece.Cubes.Select(cube => $"{cube.X}{cube.Y}{cube.Z}")))
                .ToList(),
        };

    /// <summary>The piece that fills this place.</summary>
    public CubeFigure? At(Cube place) => places.GetValueOrDefault(place);

    /// <summary>Its <see cref="Margin"/> is at least this.</summary>
    public bool Holds(double margin)
    {
        // A tower that was firm until its last piece came is quickly seen to fall there.
        var tipsAtOneJoint = pieces.Reverse().Any(piece => Joint.Under(PileFrom(piece), this, (float)margin).Margin < -Hair);
        if (tipsAtOneJoint)
            return false;
        var sharesNoWeight = pieces.All(piece => Bearers(piece).Distinct().Count() == 1);
        return sharesNoWeight || Balance.Holds(this, margin);
    }

    public Tower Without(int piece) => new([.. pieces.Where((_, index) => index != piece)]);

    /// <summary>Another piece lies on it.</summary>
    public bool Carries(int piece) => LyingOn(pieces[piece]).Any();

    private IEnumerable<CubeFigure> LyingOn(CubeFigure piece) =>
        piece.Cubes.Select(cube => At(cube with { Y = cube.Y + 1 })).OfType<CubeFigure>().Where(other => other != piece);

    /// <summary>What bears it; null is the ground.</summary>
    private IEnumerable<CubeFigure?> Bearers(CubeFigure piece) =>
        from cube in piece.Cubes
        let below = At(cube with { Y = cube.Y - 1 })
        where cube.Y == 0 || below is not null && below != piece
        select below;

    private List<CubeFigure> PileFrom(CubeFigure piece) => Flood.From(piece, LyingOn);

    private static Cube ReadCube(string text) =>
        text.Length == 3 && text.All(char.IsAsciiDigit)
            ? new Cube(text[0] - '0', text[1] - '0', text[2] - '0')
            : throw new FormatException($"\"{text}\" is no cube.");
}
