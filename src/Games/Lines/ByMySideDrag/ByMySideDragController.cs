namespace Games.ByMySide;

/// <summary>The garden for a drawing finger: a marker instead of a gardener, and no shocks.</summary>
public sealed class ByMySideDragController : MiniGame
{
    private readonly List<ByMySideTileDragController> allTileController = [],
        selectedBtns = [];

    public Node mapGrid { get; set; } = null!;

    /// <summary>Marks the end of the route.</summary>
    public Node player { get; set; } = null!;

    public CellCodes allTileData { get; private set; } = null!;

    public IReadOnlyList<ByMySideTileDragController> Tiles => allTileController;

    public IReadOnlyList<ByMySideTileDragController> Route => selectedBtns;

    private IEnumerable<ByMySideTileDragController> allSeedController => allTileController.Where(tile => tile.isSeed);

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        selectedBtns.Clear();
        allTileController.ForEach(tile => tile.Node.Destroy());
        allTileController.Clear();
        player.SetActive(false);
        allTileData = CellCodes.ByCommas(question.Texts("map"));
        Log.Info($"THE MAX COL AND ROW OF THE MAZE + {allTileData.Grid.Columns} // {allTileData.Grid.Rows}");
        SetGrid();
        foreach (var cell in allTileData.Grid.Cells)
            AddTile(allTileData[cell]);
        SetSideForSeed();
        Run(DisableGrid);
    }

    public void SetGrid()
    {
        mapGrid.Size = new CellField(allTileData.Grid).Size;
        mapGrid.Zoom = Screen.FillScale(mapGrid.Size);
        Screen.FitScenery(mapGrid);
    }

    /// <summary>On the next cell in reading order.</summary>
    private void AddTile(string code)
    {
        var tile = new Node("tile", mapGrid).Add<ByMySideTileDragController>();
        tile.Init(this, allTileController.Count, new CellField(allTileData.Grid));
        allTileController.Add(tile);
        if (code == "s")
            tile.SetStart();
        else if (code == "g")
            tile.SetGoal();
        else if (int.TryParse(code, out var number))
            tile.SetSeed(number);
    }

    public void SetSideForSeed()
    {
        foreach (var seed in allSeedController)
        foreach (var side in allTileData.Grid.Neighbours(seed.tileNum))
            allTileController[side].SetAsSide(seed);
    }

    /// <summary>Settles the board once all its tiles are there.</summary>
    public async Task DisableGrid()
    {
        await Wait.EndOfFrame();
        foreach (var tile in allTileController)
            tile.CheckBlock();
        if (allTileController.Find(tile => tile.isStart) is { } start)
            MoveMarker(start);
    }

    public bool CheckIsSeed(int index) => allTileController[index].isSeed;

    public bool IsCorrect() => allSeedController.All(seed => seed.isBloom);

    /// <param name="trigger">True shows the fences, false hides them.</param>
    public void OpenGoal(bool trigger)
    {
        foreach (var goal in allTileController.Where(tile => tile.isGoal))
            goal.RemoveGoalBlock(trigger);
    }

    /// <summary>The finger has come onto a tile.</summary>
    public void Enter(ByMySideTileDragController tile)
    {
        if (tile.isSelected)
            OnBacked(tile);
        else if (!answering && CanFollow(tile))
            OnSelected(tile);
    }

    /// <summary>Cuts the route back to one of its tiles.</summary>
    public void OnBacked(ByMySideTileDragController tile)
    {
        if (answering || !tile.isSelected)
            return;
        CutTo(selectedBtns.IndexOf(tile) + 1);
        MoveMarker(tile);
    }

    public void OnReleaseAll()
    {
        if (!answering)
            CutTo(0);
    }

    private bool CanFollow(ByMySideTileDragController tile) =>
        selectedBtns is [.., var last]
            ? allTileData.Grid.Neighbours(last.tileNum).Contains(tile.tileNum) && !tile.isSeed && (!tile.isGoal || IsCorrect())
            : tile.isStart;

    private void OnSelected(ByMySideTileDragController tile)
    {
        tile.Select(selectedBtns.LastOrDefault());
        selectedBtns.Add(tile);
        MoveMarker(tile);
        OpenGoal(trigger: !IsCorrect());
        if (tile.isGoal && IsCorrect())
            Run(Correct);
    }

    private void CutTo(int length)
    {
        foreach (var tile in selectedBtns.Skip(length))
            tile.OnRelease();
        selectedBtns.RemoveRange(length, selectedBtns.Count - length);
        foreach (var seed in allSeedController)
            seed.RemoveSideSeed();
        OpenGoal(trigger: !IsCorrect());
    }

    private void MoveMarker(ByMySideTileDragController tile)
    {
        player.SetActive(true);
        player.Anchored = tile.Node.Anchored;
        player.MoveLast();
    }

    private async Task Correct()
    {
        OnClickAnswer();
        Buddy.Cheer();
        foreach (var seed in allSeedController)
            seed.BloomAll();
        await SubmitAnswer(true, null);
    }
}
