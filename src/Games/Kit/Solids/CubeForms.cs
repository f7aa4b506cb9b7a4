namespace Games.Kit.Solids;

/// <summary>Texts for <see cref="GameRules.Form"/> in games of cubes.</summary>
public static class CubeForms
{
    /// <summary>For things that stand on the ground: the same when they are turned about the upright axis or mirrored.</summary>
    public static string Standing(IEnumerable<(Cube Place, string What)> things) =>
        Forms.OfCells(things.Select(thing => (thing.Place.X, thing.Place.Z, $"{thing.Place.Y}{thing.What}")));

    /// <summary>For a figure that is looked at from one side: the same when it is turned together with the viewer, or mirrored.</summary>
    public static string SeenFrom(CubeFigure figure, LookFrom side) =>
        Forms.OfCells(
            figure.Cubes.Select(cube =>
            {
                var height = $"{cube.Y - figure.Min.Y}";
                return side switch
                {
                    LookFrom.Back => (cube.X, -cube.Z, height),
                    LookFrom.Left => (cube.Z, cube.X, height),
                    LookFrom.Right => (cube.Z, -cube.X, height),
                    _ => (cube.X, cube.Z, height),
                };
            }),
            side is LookFrom.Top or LookFrom.Bottom ? Symmetry.All : Symmetry.Mirror
        );

    /// <summary>For figures of which each may lie any way: the same when all are mirrored, or those after the first change places.</summary>
    public static string OfShapes(CubeFigure first, params IEnumerable<CubeFigure> others)
    {
        string Write(Func<CubeFigure, string> key) =>
            string.Join('|', others.Select(key).Order(StringComparer.Ordinal).Prepend(key(first)));
        return new[] { Write(figure => figure.ShapeKey), Write(figure => figure.Mirrored().ShapeKey) }.Min(
            StringComparer.Ordinal
        )!;
    }
}
