using Games.Kit.Dots;
using Games.Kit.Solids;

namespace Games.CubeAttach;

/// <summary>A figure with a sticker on one face.</summary>
/// <param name="Way">Where that face of the cube looks.</param>
public sealed record StickyPiece(CubeFigure Figure, Cube Cube, Cube Way)
{
    /// <summary>The middle of the sticker.</summary>
    public Vector3 Spot => Cube.Centre + Way.Centre / 2;

    /// <exception cref="FormatException">The piece is missing, or its sticker is on no outer face.</exception>
    public static StickyPiece Read(JsonMap recipe, string key)
    {
        var own = recipe.Map(key) ?? throw new FormatException($"The puzzle has no piece \"{key}\".");
        var figure = CubeFigure.Read(own, "cubes");
        if (
            own.Runs("sticker", 3).ConvertAll(run => new Cube(run[0], run[1], run[2])) is not [var cube, var way]
            || !Cube.Ways.Contains(way)
            || !figure.Has(cube)
            || figure.Has(cube + way)
        )
            throw new FormatException($"The sticker of \"{key}\" is on no outer face.");
        return new(figure, cube, way);
    }

    /// <summary>The middles of its cubes, seen from its sticker, when it is turned.</summary>
    public List<Vector3> Around(CubeTurn turn)
    {
        var rotation = turn.ToQuaternion();
        return [.. Figure.Cubes.Select(cube => Vector3.Transform(cube.Centre - Spot, rotation))];
    }

    /// <summary>Some part of this piece, as it floats, is inside the other.</summary>
    public bool ReachesInto(StickyPiece other, Pose own, Pose others)
    {
        const float Half = 0.45f;
        float[] steps = [-0.42f, 0, 0.42f];
        var back = Quaternion.Inverse(Quaternion.Normalize(others.Turn));
        var points =
            from cube in Figure.Cubes
            from x in steps
            from y in steps
            from z in steps
            let place = own.Place + Vector3.Transform(cube.Centre - Spot + new Vector3(x, y, z), Quaternion.Normalize(own.Turn))
            select Vector3.Transform(place - others.Place, back) + other.Spot;
        return points.Any(point =>
            other.Figure.Cubes.Any(cube => Vector3.LessThanAll(Vector3.Abs(point - cube.Centre), new Vector3(Half)))
        );
    }

    /// <summary>The ways, four at most, in which the other piece can sit sticker to sticker on this one, which stays as it is.</summary>
    public IEnumerable<(CubeTurn Turn, CubeFigure Shape)> Joints(StickyPiece other) =>
        from turn in CubeTurn.All
        where turn.Apply(other.Way) + Way == default
        let placed = other.Figure.Turned(turn).Moved(Cube + Way - turn.Apply(other.Cube))
        where !placed.Cubes.Any(Figure.Has)
        select (turn, new CubeFigure([.. Figure.Cubes, .. placed.Cubes]));
}
