namespace Brelvox.Models.Dungeon;

/// <summary>A tower in the records.</summary>
public sealed class DungeonGradesResponse
{
    public string q_type = "";
    public int number,
        clear_count,
        total_count;
}
