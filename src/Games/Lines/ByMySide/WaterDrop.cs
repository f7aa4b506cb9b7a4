using Games.Kit.Dots;

namespace Games.ByMySide;

/// <summary>The drop of a cell beside some seeds, with a hose to each of them. The water runs while the route leads over it.</summary>
public sealed class WaterDrop : Component
{
    private readonly List<Image> hoses = [];
    private Image plate = null!;

    /// <returns>Null on a seed, and where there is none beside the cell.</returns>
    public static WaterDrop? Create(Node tile, ByMySideBoard board, int cell)
    {
        var seeds = Ways.All.Where(way => board.Grid.Next(cell, way) is { } next && board.IsSeed(next)).ToList();
        if (board.IsSeed(cell) || seeds.Count == 0)
            return null;
        var drop = new Node("drop", tile).Add<WaterDrop>();
        drop.hoses.AddRange(seeds.Select(way => Garden.LayOnSide(drop, "hose", InkLine.Order, way)));
        drop.plate = Garden.Lay(drop, "plate", InkLine.Order + 1);
        return drop;
    }

    public void ButtonPressed(bool isRunning)
    {
        ShowPlate(isRunning);
        foreach (var hose in hoses)
            hose.Picture = GameArt.Get(this, isRunning ? "hose_on" : "hose");
    }

    public void ShowPlate(bool isPressed) => plate.Picture = GameArt.Get(this, isPressed ? "plate_on" : "plate");
}
