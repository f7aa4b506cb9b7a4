namespace Games.Kit;

/// <summary>Finds the single things in a picture that shows several: a tree, a duck, a lantern.</summary>
internal static class PictureFigures
{
    /// <summary>Parts that are so close to each other are one thing.</summary>
    private const float Gap = 10;

    /// <summary>What faint parts, such as shadows, may stand out of the outline.</summary>
    private const float Overhang = 2;

    /// <param name="leastSize">Smaller things belong to the picture, but are nothing to look at alone.</param>
    /// <returns>The largest first.</returns>
    public static IEnumerable<PictureDetail> FiguresIn(this Picture picture, float leastSize)
    {
        var things = new List<Area>();
        foreach (var polygon in picture.Outline)
        {
            var thing = Area.Around(polygon.Select(point => point * picture.Size));
            while (things.FindIndex(other => other.Grow(Gap).Overlaps(thing)) is >= 0 and var near)
            {
                thing = thing.Join(things[near].Min).Join(things[near].Max);
                things.RemoveAt(near);
            }
            things.Add(thing);
        }
        var whole = new Area(Vector2.Zero, picture.Size);
        return things
            .Where(thing => MathF.Min(thing.Width, thing.Height) >= leastSize)
            .OrderByDescending(thing => thing.Width * thing.Height)
            .Select(thing => thing.Grow(Overhang).Common(whole))
            .Select(thing => new PictureDetail(picture, new Area(thing.Min / picture.Size, thing.Max / picture.Size)));
    }
}
