namespace Games.ExPiping;

/// <summary>The picture of a board: its panels, with the trains to their left and the houses to their right.</summary>
public sealed class ExPipingGameGridController : Component
{
    private readonly List<ExPipingPanelController> pipePanelObjs = [];

    public List<ExPipingTrain> Trains { get; } = [];

    /// <summary>The platforms and the houses take a column each.</summary>
    public static Vector2 SizeOf(ExPipingBoard board) =>
        new CellField(board.Grid).Size + new Vector2(2, 0.2f) * CellField.UsualCell;

    public static ExPipingGameGridController Create(Node parent, ExPipingBoard board, Season season)
    {
        var grid = Make.Box(parent, "grid", SizeOf(board)).Add<ExPipingGameGridController>();
        var cells = new CellField(board.Grid);
        MazePictures.Slab(grid.Node, cells.Size, cells.Cell, MazeColours.Shade(season.Marker, 0.45f));
        foreach (var id in board.Ids)
        {
            var panel = Make.Box(grid.Node, $"panel {id}", new Vector2(cells.Cell), cells.At(id - 1))
                .Add<ExPipingPanelController>();
            panel.SetPanel(board[id], board.IsLocked(id), season);
            grid.pipePanelObjs.Add(panel);
        }
        grid.Trains.AddRange(
            board.Journeys.Select((journey, index) => ExPipingTrain.Create(grid.Node, cells, journey, index, season))
        );
        return grid;
    }

    public ExPipingPanelController Panel(int id) => pipePanelObjs[id - 1];
}
