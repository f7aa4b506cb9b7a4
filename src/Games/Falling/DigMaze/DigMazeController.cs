namespace Games.DigMaze;

/// <summary>The badger digs for treasure. Undo takes back the last dig with all steps since; before any dig it leads to the start.</summary>
[Game("digmaze", Preview = 8)]
public sealed class DigMazeController : DigGame
{
    protected override Colour Frame { get; } = Colour.Hex("#8fd66a");

    protected override Colour TunnelColour { get; } = Colour.Hex("#54331f");

    protected override IReadOnlyList<Colour> RockColours { get; } =
        Array.ConvertAll(["#f2c879", "#9cc7e8", "#e89f7d", "#a9d18e", "#c6aee8", "#ece4d4", "#eda6c0", "#7fcfc4"], Colour.Hex);

    protected override float CrushingSink => -0.7f;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    /// <summary>A miner here never goes up.</summary>
    protected override Node Pads()
    {
        var pads = base.Pads();
        pads.Find("arrow_up")!.SetActive(false);
        pads.Y += pads.Size.Y * pads.Zoom / 8;
        return pads;
    }

    protected override DigBoard Read(JsonMap question) => new DigMazeBoard(question);

    protected override void Remember(DigBoard before)
    {
        var isDigged = Board.PickelCount < before.PickelCount;
        if (UndoSteps == 0 || isDigged)
            base.Remember(before);
    }
}
