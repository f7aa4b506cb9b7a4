/*
 * Runs the game in which all pieces must lie on the lawn and close its holes. Read empties
 * TileMap, and CreateBoard fills it with one tile for each lawn square; the colour preview and the
 * moles both find their tiles there. If all pieces lie but a hole is open, LeaveDeadEnd sends
 * moles out; on success Celebrate grows mushrooms on every set.
 */
using Games.Kit.Dots;
using Games.Pieces;

namespace Games.FixTheHoles;

/// <summary>The child lays all pieces on the lawn. Moles laugh from the holes that are left open, and the child tries on.</summary>
[Game("fixtheholes", Preview = 9)]
public sealed class FixTheHolesController : SlotGame<FixTheHolesBoard, FixTheHolesBlockSet>
{
    private static readonly Colour[] Colours = Array.ConvertAll(
        ["#ff6b6b", "#ffc233", "#b38cf2", "#4fa8f5", "#ff94cc", "#ff9447"],
        Colour.Hex
    );

    private int sortingnum;

    public Dictionary<Dot, FixTheHolesTile> TileMap { get; } = [];

    /// <summary>
    /// True for a solved board too, so it means a dead end only once IsSolved has been ruled out.
    /// </summary>
    protected override bool IsDeadEnd => Board.IsAllLaid;

    public override void Furnish() => Furnish(Colour.Hex("#c4eda0"), frame: "pond", tray: "stump");

    protected override FixTheHolesBoard Read(JsonMap question)
    {
        TileMap.Clear();
        sortingnum = question.Int("sortingnum");
        return new FixTheHolesBoard(question);
    }

    protected override void Landed()
    {
        // Silent when all pieces lie but a hole is open, as LeaveDeadEnd plays the mole sound
        // then.
        if (!Board.IsAllLaid || Board.IsSolved)
            Play("drop");
    }

    /// <summary>A piece that is put back where it lay is no new try.</summary>
    protected override void LandedAgain() => Play("drop");

    protected override async Task LeaveDeadEnd()
    {
        Play("mole");
        Buddy.Startle();
        foreach (var hole in Board.OpenHoles)
            TileMap[hole].Failed();
        // A dungeon starts over, and would take the moles along unseen.
        if (stage == Stage.dungeon)
            await Wait.Seconds(FixTheHolesTile.MoleSeconds);
        IncorrectAnswerFinished();
    }

    protected override Task Celebrate()
    {
        BlockSetList.ForEach(set => set.CorrectAnimation());
        return base.Celebrate();
    }

    protected override void CreateBoard()
    {
        foreach (var pos in Board.Tiles.Order())
        {
            TileMap[pos] = AddTarget(pos).Add<FixTheHolesTile>();
            TileMap[pos].Initialize(Board.Holes.Contains(pos), (pos.X + pos.Y) % 2 == 0);
        }
    }

    protected override FixTheHolesBlockSet CreateSet(int index, ButtonState rotateState) =>
        new() { Colour = ColourOf(index), RotateState = rotateState };

    protected override void OnClick(int piece)
    {
        // A tap on a piece at home gets the base handling; a piece lying elsewhere goes to
        // BackToField instead.
        if (Pieces[piece].Drag.IsHome)
            base.OnClick(piece);
        else
            BackToField(piece);
    }

    protected override void ChangeTileSprite(Laying? move)
    {
        // Goes over all tiles, so that squares of the last preview lose their colour. A null move,
        // or one without a Place, matches no tile and clears the whole lawn.
        foreach (var (square, tile) in TileMap)
            tile.ChangeGridSprite(
                move is { Place: { } place } laying && place.Squares.Contains(square) ? ColourOf(laying.Piece) : null
            );
    }

    private Colour ColourOf(int piece)
    {
        // The && binds before the ||. With sortingnum 20 and 4 pieces, pieces 0 and 1 both get
        // Colours[2], while 2 and 3 keep their own, Colours[2] and Colours[3]. With 3 pieces all
        // would get Colours[2].
        var keepsOwn = sortingnum is not (20 or 30) || Board.Pieces.Count == 4 && piece >= 2;
        return Colours[keepsOwn ? piece % Colours.Length : 2];
    }
}
