namespace Games.Piping;

/// <summary>The panels between the platform and the train's home. It turns them at a tap and says when the track is whole.</summary>
public sealed class PipingGameGridController : Component
{
    private const float Cell = CellField.UsualCell;

    /// <summary>No panel gets larger than this on the screen.</summary>
    private const float LargestCell = 280;

    private static readonly string[] Greenery = ["tree", "flowers", "fir"];

    private readonly List<PipePanelController> pipePanelObjs = [];
    private CellField cells;
    private Node goalHome = null!;

    /// <summary>After every tap that turned a piece.</summary>
    public event Action? Turned;

    public event Action? Completed;

    public PipingBoard Board { get; private set; } = null!;

    public PipingTrain Train { get; private set; } = null!;

    public Node Panel(int id) => pipePanelObjs[id - 1].Node;

    /// <summary>Lays the board out to fill the parent's box.</summary>
    public void Load(JsonMap question)
    {
        Board = new PipingBoard(question);
        Node.DestroyChildren();
        pipePanelObjs.Clear();
        SetGridLayout();
        var platform = cells.At(Board.Journey.StartPanelId - 1) - new Vector2(Cell, 0);
        var home = cells.At(Board.Journey.GoalPanelId - 1) + new Vector2(Cell, 0);
        PlantGreenery(platform, home);
        Scenery("platform", platform);
        Scenery("home_track", home);
        foreach (var id in Board.Ids)
            CreatePanel(id);
        goalHome = Scenery("home", home + new Vector2(0, Cell * 0.24f));
        Train = Make.Box(Node, "train", new Vector2(Cell), platform).Add<PipingTrain>();
        Train.SetLevel(Board.Grid.Rows);
    }

    /// <summary>The train shakes and sets off. This ends shortly before it is home.</summary>
    public async Task Depart(SoundClip? runningSound)
    {
        await Wait.Seconds(0.2);
        await Train.VibrateTrain();
        var route = Board.Route()!;
        Run(async () =>
        {
            await Train.RunAnimation(route, cells, runningSound, id => pipePanelObjs[id - 1].Glow());
            goalHome.PunchScale(0.12f, 0.4f, 4);
            Effects.Stars(goalHome);
        });
        await Wait.Seconds(Train.RunAnimDuration(route.Count));
    }

    private void SetGridLayout()
    {
        cells = new CellField(Board.Grid);
        // The platform and the home take a column each, and the station's roof a little of the sky.
        var scale = Node.Parent!.Size / (cells.Size + new Vector2(2 * Cell, Cell / 4));
        Node.Zoom = MathF.Min(LargestCell / Cell, MathF.Min(scale.X, scale.Y));
    }

    private void CreatePanel(int id)
    {
        var panel = Make.Box(Node, $"panel {id}", new Vector2(Cell), cells.At(id - 1)).Add<PipePanelController>();
        panel.SetPanel(Board[id], Board.IsLocked(id) ? null : () => OnClick(id));
        pipePanelObjs.Add(panel);
    }

    private void OnClick(int id)
    {
        if (!Board.Apply(id))
            return;
        pipePanelObjs[id - 1].Turn();
        AudioManager.Instance?.PlaySE(GameSounds.Get(this, "rotate")!);
        Turned?.Invoke();
        if (Board.IsSolved)
            Completed?.Invoke();
    }

    /// <summary>On both sides of the panels, but not where the stations stand.</summary>
    private void PlantGreenery(Vector2 platform, Vector2 home)
    {
        for (var row = 0; row < Board.Grid.Rows; row++)
        {
            foreach (var column in (int[])[-1, Board.Grid.Columns])
            {
                var at = cells.At(column, row);
                if (at == platform || at == home || at == home + new Vector2(0, Cell))
                    continue;
                var plant = Scenery(
                    Greenery[(row + column + 2 + Board.Journey.StartPanelId) % Greenery.Length],
                    at + new Vector2(row % 2 == 0 ? -12 : 12, 8)
                );
                plant.Zoom = 0.75f;
            }
        }
    }

    private Node Scenery(string art, Vector2 at)
    {
        var image = Make.Picture(Node, GameArt.Get(this, art), art, new Vector2(Cell), at);
        image.CatchesPointer = false;
        return image.Node;
    }
}
