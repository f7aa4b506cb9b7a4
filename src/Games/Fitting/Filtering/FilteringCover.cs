/*
 * Draws a shutter of solid and open spots beside the window and folds it over. Its spots hang on a
 * node at the hinge, so scaling that node's width from 1 to -1 mirrors the shutter onto the
 * window. The methods start their tweens and return at once; callers wait AnswerAnimDuration, and
 * must end the twitching before folding, as both change the same scale.
 */
using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Games.Filtering;

/// <summary>A shutter beside the window. Its object is the hinge, about which it folds.</summary>
public sealed class FilteringCover
{
    public const float AnswerAnimDuration = 0.6f;

    private static readonly Heartbeat Appeal = new(new(0.95f, 1), 0.15f, Beats: 2, Pause: 1.5f, Ease.OutCubic);

    private readonly Node root;
    private Tween? appealSequence;

    /// <param name="side">-1 for the left one.</param>
    public FilteringCover(Node window, CellField cells, IReadOnlySet<Dot> holes, int side, Func<string, Picture> art)
    {
        Holes = holes;
        // Half the window plus a gap of 1.5 percent: a window 400 wide puts the left hinge at
        // -206.
        var hinge = new Vector2(side * (cells.Size.X / 2 + cells.Size.X * 0.015f), 0);
        root = Make.Box(window, "cover", Vector2.Zero, hinge);
        // The shutter lets touches through, so it does not block the panels when it lies over
        // them.
        root.Group().CatchesPointer = false;
        foreach (var spot in cells.Grid.Squares())
        {
            var picture = art(holes.Contains(spot) ? "shutter_hole" : "shutter_solid");
            // Seen from the hinge, the middle of the open shutter is another 206 away. Mirrored,
            // it falls exactly on the middle of the window.
            Make.Picture(root, picture, "spot", new Vector2(cells.Cell + 2), hinge + cells.At(spot));
        }
        foreach (var height in (float[])[-0.5f, 0.5f])
        {
            // The hinges belong to the window and not to the folding node, so they stay in place.
            var at = hinge with { Y = height * cells.Size.Y * 0.96f };
            Make.Picture(window, art("hinge"), "hinge", new Vector2(0.07f, 0.105f) * cells.Size.X, at).CatchesPointer = false;
        }
    }

    public IReadOnlySet<Dot> Holes { get; }

    public void PlayAppealAnimtion() => appealSequence = Appeal.Start(root);

    public void KillAppealAnimation() => appealSequence?.Kill();

    public void Fold() => root.ScaleXTo(-1, AnswerAnimDuration).Ease(Ease.InCubic);

    /// <summary>Lets the child see who is behind it.</summary>
    public void LetShineThrough() => root.FadeTo(0.6f, AnswerAnimDuration / 4);

    /// <summary>
    /// Brings back both the width and the full opacity that LetShineThrough took away.
    /// </summary>
    public void Unfold()
    {
        root.FadeTo(1, AnswerAnimDuration);
        root.ScaleXTo(1, AnswerAnimDuration).Ease(Ease.OutCubic);
    }
}
