/*
 * Runs a one-path puzzle in which stars wake as the path reaches them. Build makes one tile per
 * active cell and hooks WhenTouchFloor to the pen; touches go on to Enter, and OnSelected and
 * OnBacked then put the changes of Board.Path on the tiles. When the path is complete, Cheer plays
 * the closing show in timed steps. The tiles dictionary is shared by all of this and is keyed by
 * cell number.
 */
using Games.Kit.Paths;

namespace Games.JrOneStroke;

/// <summary>Waking every star with one path. The path stays when the finger is lifted.</summary>
[Game("jronestroke", Preview = 6)]
public sealed class JrOneStrokeController : PathGame<JrOneStrokeBoard>
{
    private const float FloorFadeOutTime = 0.6f,
        StarEmphasisTime = 0.3f,
        StarEffectMinTime = 0.6f,
        StarEffectBigSize = 1.5f,
        StarEffectRotateZ = -45,
        StarFadeOutTime = 0.3f;

    /// <summary>The time that a wave takes along the whole path, and the rest after the first wave.</summary>
    private const float WaveTime = 0.6f;

    private readonly Dictionary<int, JrOneStrokeTile> tiles = [];
    private Node mazeRect = null!;

    public IReadOnlyDictionary<int, JrOneStrokeTile> Tiles => tiles;

    protected override string Rider => "lamb";

    protected override float LineWidth => 46;

    protected override Colour LineColour => Colour.Hex("#5fd0ff");

    /// <summary>The card shows four stars that are awake.</summary>
    public override void Furnish()
    {
        var card = FurnishWithCard("panel_night", "panel_night");
        Screen.AddLandscape(Colour.Hex("#f2a6d4"), Art("dusk"));
        var cells = new CellField(2, 2, CellField.UsualCell);
        var example = ShowExample(card, cells, [0, 2, 3, 1]);
        foreach (var cell in cells.Grid.Cells)
            JrOneStrokeTile.Create(example, cells.At(cell)).Wake(0.8f);
    }

    /// <summary>A first touch beside the start takes the start along.</summary>
    public void WhenTouchFloor(int cell)
    {
        // Only active cells have a tile, so a touch on a gap in the maze ends here.
        if (!tiles.ContainsKey(cell))
            return;
        if (Board.Head is null && Board.Neighbours(Board.StartPos).Contains(cell))
            Enter(Board.StartPos);
        Enter(cell);
    }

    protected override JrOneStrokeBoard Read(JsonMap question) => new(question);

    protected override void Build(Node field, CellPen pen)
    {
        mazeRect = field;
        // Tiles of an earlier board must not stay under cell numbers that the new board may lack.
        tiles.Clear();
        foreach (var cell in Board.ActiveCells)
            tiles[cell] = JrOneStrokeTile.Create(field, Cells.At(cell));
        tiles[Board.StartPos].StartStarAction();
        pen.Entered += WhenTouchFloor;
    }

    protected override void OnSelected(int cell)
    {
        // The pattern needs two cells or more, so nothing is stopped when the start is entered.
        // Otherwise the star just left behind stops swinging.
        if (Board.Path is [.., var before, _])
            tiles[before].FinishStarSwing();
        tiles[cell].LineChangeActive(Board.IsStart(cell), Board.IsSolved);
    }

    protected override void OnBacked(IReadOnlyList<int> released)
    {
        foreach (var cell in released)
            tiles[cell].LineChangeInActive();
        // The path must still hold a cell here; its last one is the end again and swings at once.
        tiles[Board.Path[^1]].StartStarSwing(0);
    }

    protected override void Celebrate(int cell, float delay) => tiles[cell].OffFloorImage(FloorFadeOutTime);

    /// <summary>The clouds go, the stars shine one after the other, a big one rises, and all go out.</summary>
    protected override async Task Cheer()
    {
        await base.Cheer();
        // As long as a pillow takes to fade in Celebrate.
        await Wait.Seconds(FloorFadeOutTime);
        await Wave(WaveTime * 1.25f, tile => tile.EmphasisStar(StarEmphasisTime));
        await Wait.Seconds(WaveTime);
        await ShowBigStar();
        Line.Show([]);
        await Wait.Seconds(StarFadeOutTime / 2);
        await Wave(WaveTime, tile => tile.StarFadeOut(StarFadeOutTime));
    }

    private async Task Wave(float seconds, Action<JrOneStrokeTile> show)
    {
        // Starts are spread evenly over the time: four cells in 0.6 seconds begin at 0, 0.15, 0.3
        // and 0.45. The wait below covers the starts, not the end of the last tile's own
        // animation.
        foreach (var (place, cell) in Board.Path.Index())
            After(seconds * place / Board.Path.Count, () => show(tiles[cell]));
        await Wait.Seconds(seconds);
    }

    /// <summary>Over a larger board it takes longer.</summary>
    private async Task ShowBigStar()
    {
        var cells = Math.Max(Cells.Columns, Cells.Rows);
        // Up to three cells it lasts 0.6 seconds, and each further cell adds 0.1: a board of 5 by
        // 4 takes 0.8.
        var seconds = StarEffectMinTime + Math.Max(0, cells - 3) * 0.1f;
        var star = Make.Picture(mazeRect, GameArt.Get(this, "star_proud"), "big star", new Vector2(cells * Cells.Cell));
        star.Node.Add<DrawOrder>().Order = 2;
        star.Node.TurnTo(StarEffectRotateZ, seconds).Ease(Ease.Linear);
        star.Node.ScaleTo(StarEffectBigSize, seconds / 2).From(0).Ease(Ease.Linear);
        await Wait.Seconds(seconds / 5);
        Play("big_star");
        star.FadeTo(0, seconds).Ease(Ease.Linear);
        // Returns after 0.7 of the time, while the star is still fading, so the line and the small
        // stars go out under it.
        await Wait.Seconds(seconds / 2);
    }
}
