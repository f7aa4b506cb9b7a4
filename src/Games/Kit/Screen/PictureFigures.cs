namespace Games.Kit;

/// <summary>Finds the single things in a picture that shows several: a tree, a duck, a lantern.</summary>
internal static class PictureFigures
{
    /// <summary>Parts that are so close to each other are one thing.</summary>
    private const float Gap = 10;

    /// <summary>The empty margin that a thing keeps.</summary>
    private const float Margin = 2;

    /// <param name="leastSize">Smaller things belong to the picture, but are nothing to look at alone.</param>
    /// <returns>The largest first.</returns>
    public static IEnumerable<PictureFigure> FiguresIn(this Picture picture, float leastSize)
    {
        var things = new List<Area>();
        foreach (var part in picture.Outline)
        {
            var thing = AreaOf(picture, part);
            while (things.FindIndex(other => other.Grow(Gap).Overlaps(thing)) is >= 0 and var near)
            {
                thing = thing.Join(things[near]);
                things.RemoveAt(near);
            }
            things.Add(thing);
        }
        var whole = new Area(Vector2.Zero, picture.Size);
        return things
            .Where(thing => MathF.Min(thing.Width, thing.Height) >= leastSize)
            .OrderByDescending(thing => thing.Width * thing.Height)
            .Select(thing => thing.Grow(Margin).Common(whole))
            .Select(thing => new PictureFigure(picture, thing, WithHalo(picture, thing)));
    }

    /// <summary>Faint parts go with the thing that they surround; where they surround none, as a bubble, with any beside them.</summary>
    private static Area WithHalo(Picture picture, Area thing)
    {
        var seen = thing;
        foreach (var halo in picture.Halo)
        {
            var area = AreaOf(picture, halo);
            var solid = picture.Outline.Where(part => IsWithin(part, halo, area)).ToList();
            if (solid.Count == 0 ? area.Overlaps(thing) : solid.Exists(part => thing.Contains(part[0] * picture.Size)))
                seen = seen.Join(area);
        }
        return seen;

        bool IsWithin(Vector2[] part, Vector2[] halo, Area area) =>
            area.Grow(Margin).Contains(part[0] * picture.Size) && part.Any(point => PictureOutline.Contains([halo], point));
    }

    private static Area AreaOf(Picture picture, Vector2[] polygon) => Area.Around(polygon.Select(point => point * picture.Size));
}
