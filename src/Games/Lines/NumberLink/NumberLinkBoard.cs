/*
 * Turns the pen's events into moves of the puzzle and keeps the picture in step with it. SetUp
 * comes first, since the handlers use the puzzle, pen and callback that it stores. A step of a
 * stroke draws through puzzle.Apply and a tap removes through the same method, which toggles. Both
 * end in ShowChange, which refreshes the two circles and then reports to the owner.
 */
using Games.Kit.Dots;

namespace Games.NumberLink;

/// <summary>The circles, the guides between them and the drawn lines. A stroke draws, a tap removes; a line that can't be drawn ends the stroke.</summary>
public sealed class NumberLinkBoard : Component
{
    private const float GuideWidth = 12;
    private const double CrossingSeconds = 0.6;

    /// <summary>How far beside a line a tap still removes it, as a share of the spacing.</summary>
    private const float TapReach = 0.23f;

    private static readonly Colour GuideColour = Colour.Hex("#6470b8");

    /// <summary>
    /// Holds the same lines as puzzle.Drawn: an entry is added after Apply has accepted its line
    /// and leaves together with it. The lookups of crossed and tapped lines rely on this and don't
    /// check.
    /// </summary>
    private readonly Dictionary<DotLine, NumberLinkLineDraw> lineList = [];
    private NumberLinkPuzzle puzzle = null!;
    private DotPen pen = null!;
    private Action onChanged = null!;

    public Dictionary<Dot, NumberLinkNumberCircle> Circles { get; } = [];

    private DotMap Map => pen.Map;

    private DotGame Game => Node.GetAbove<DotGame>()!;

    public void SetUp(NumberLinkPuzzle puzzle, DotPen pen, Action onChanged)
    {
        this.puzzle = puzzle;
        this.pen = pen;
        this.onChanged = onChanged;
        foreach (var guide in puzzle.Guides)
            InstantiateLineGuide(guide);
        foreach (var (dot, number) in puzzle.Numbers)
        {
            Circles[dot] = new Node("circle", Node) { Anchored = Map[dot] }.Add<NumberLinkNumberCircle>();
            Circles[dot].SetUp(number);
        }
        pen.PicksUpDots = false;
        pen.Stepped += PointerEnterOnCircle;
        pen.Tapped += RemoveLine;
        pen.Touched += (dot, isOn) => Circles[dot].SetTouched(isOn);
    }

    private void InstantiateLineGuide(DotLine line)
    {
        var node = new Node("guide", Node);
        node.Add<DrawOrder>().Order = InkLine.Ground;
        var guide = node.Add<Line>();
        guide.Width = GuideWidth;
        guide.Colour = GuideColour;
        guide.Set(Map[line.A], Map[line.B]);
    }

    private void PointerEnterOnCircle(Dot from, Dot to)
    {
        var line = new DotLine(from, to);
        // Apply would take away a line that is already drawn, so a stroke that goes back over one
        // must be stopped before it gets there.
        if (from == to || puzzle.Drawn.Contains(line))
        {
            pen.Break();
            return;
        }
        Game.PlayAudio(GameSounds.Get(this, "draw"));
        if (puzzle.Apply(line))
        {
            lineList[line] = new NumberLinkLineDraw(Node, Map[from], Map[to]);
            ShowChange(line);
            return;
        }
        // Apply refuses a line that is no guide or that a drawn diagonal crosses. CheckLineCrossed
        // finds a line only in the second case, so the first just ends the stroke.
        pen.Break();
        if (puzzle.CheckLineCrossed(line) is { } crossed)
            TriggerNanameAnimation(crossed);
    }

    private void TriggerNanameAnimation(DotLine crossed)
    {
        // The lock lasts as long as the warning on the crossed line, because both use
        // CrossingSeconds.
        pen.IsLocked = true;
        lineList[crossed].NanameCrossed((float)CrossingSeconds);
        Game.Buddy.Startle();
        Game.Onlooker?.Startle();
        After(CrossingSeconds, () => pen.IsLocked = false);
    }

    private void RemoveLine(Vector2 point)
    {
        // The reach is a share of the spacing: a radius of 72 at a spacing of 260 is about 0.28. A
        // tap on a circle removes nothing, even though lines end there.
        var isOnCircle = Map.DotAt(point, NumberLinkNumberCircle.Size / 2 / Map.Spacing) is not null;
        if (isOnCircle || Map.LineAt(point, TapReach, puzzle.Drawn) is not { } line)
            return;
        puzzle.Apply(line);
        lineList.Remove(line, out var removed);
        removed!.Remove();
        ShowChange(line);
    }

    private void ShowChange(DotLine line)
    {
        foreach (var end in line.Ends)
            Circles[end].ChangeImage(puzzle.LinesAt(end));
        // The lines are counted after the change, so a removal can be a mishap too: a circle of 2
        // that goes from 4 lines to 3 still has too many.
        Game.Onlooker?.React(isMishap: line.Ends.Any(end => puzzle.LinesAt(end) > puzzle.Numbers[end]));
        // Comes last because the callback may win the game, and the circles should show their new
        // state by then.
        onChanged();
    }
}
