/*
 * Fills the board with a scrolling grid of towers. The base class draws the board and, for an
 * empty array, the notice; the constructor then gives the grid a way to create cells and the data
 * to show. The grid hands each cell its entry, and the cell's Show picks the frame, picture, count
 * and name for it. The page keeps no hold of the grid, because it does not change the data
 * afterwards.
 */
using Brelvox.Models.Dungeon;
using Brelvox.UI.Menu;

namespace Brelvox.UI.PlayerGrades;

/// <summary>The dungeon's towers with the rooms cleared in each.</summary>
internal sealed class PlayerGradesPlanetInfoDoriduvView : PlayerGradesPlanetInfoViewBase
{
    /// <summary>
    /// For an empty array the grid is still made, and it comes to (0 + n - 1) / n = 0 rows.
    /// </summary>
    public PlayerGradesPlanetInfoDoriduvView(Node page, DungeonGradesResponse[] dungeons)
        : base(page, dungeons.Length == 0) =>
        new PlayerGradesScrollerController<DungeonGradesResponse>(
            Room(),
            PlayerGradesDoriduvCellView.Size,
            () => new PlayerGradesDoriduvCellView()
        ).SetGridCellDataList(dungeons);
}

/// <summary>A tower of stone, which turns to gold when all its rooms are cleared.</summary>
internal sealed class PlayerGradesDoriduvCellView : PlayerGradesGridCellView<DungeonGradesResponse>
{
    public static readonly Vector2 Size = new(310, 470);

    private Image frame = null!,
        thumbnail = null!;
    private Label title = null!,
        currentCount = null!;

    protected override void OnCreated()
    {
        frame = Make.Picture(Node, null, "tower", Size);
        thumbnail = Make.Picture(Node, null, "thumbnail", new Vector2(180), new Vector2(0, 28));
        currentCount = Make.Text(Node, "", 46, new Vector2(80, 66), new Vector2(-34, -99), PlayLook.Gold).OneLine();
        // The limit is the same for all towers, so it is written once here, and Show changes only
        // the count beside it.
        Make.Text(Node, $"/{DungeonLoader.RoomsPerTower}", 30, new Vector2(70, 48), new Vector2(36, -103));
        title = Make.Text(Node, "", 30, new Vector2(270, 78), new Vector2(0, -184), Make.Ink);
    }

    protected override void Show(DungeonGradesResponse data)
    {
        frame.Picture = RecordsLook.Art(data.clear_count >= DungeonLoader.RoomsPerTower ? "record_tower_gold" : "record_tower");
        thumbnail.Picture = RecordsLook.Thumbnail(data.q_type);
        // Capped, so that the count cannot read higher than the limit beside it; the frame is gold
        // from the limit upwards.
        currentCount.Text = $"{Math.Min(data.clear_count, DungeonLoader.RoomsPerTower)}";
        title.Text = ReturnDungeonContentPopup.TowerName(data.q_type, data.number);
    }
}
