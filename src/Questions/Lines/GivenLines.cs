using Games.Kit.Dots;

namespace Brelvox.Questions.Lines;

public static class GivenLines
{
    /// <summary>Picks lines of a figure that rule out every other copy of its model; then, for younger children, more of them.</summary>
    /// <param name="share">At least so much of the figure is given.</param>
    public static HashSet<DotLine> Choose(
        HashSet<DotLine> figure,
        IEnumerable<HashSet<DotLine>> copies,
        double share,
        Random random
    )
    {
        var rivals = copies.Where(copy => !copy.SetEquals(figure)).ToList();
        var open = figure.Order().ToArray();
        random.Shuffle(open);
        var given = new HashSet<DotLine>();
        // Lines that hang together are a corner of the figure that can be recognised; strewn ones are only a riddle.
        bool Joins(DotLine line) => given.Any(other => other.Touches(line.A) || other.Touches(line.B));
        while (given.Count < figure.Count && (rivals.Count > 0 || given.Count < share * figure.Count))
        {
            var next =
                given.Count == 0
                    ? open[0]
                    : open.Where(line => !given.Contains(line))
                        .MinBy(line => (!Joins(line), rivals.Count(rival => rival.Contains(line))));
            given.Add(next);
            rivals.RemoveAll(rival => !rival.Contains(next));
        }
        return given;
    }
}
