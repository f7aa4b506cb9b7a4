namespace Brelvox.Models.Dungeon;

/// <summary>Where a play in the dungeon starts: on the floor above those already cleared.</summary>
public sealed class DungeonPlayResponse : BaseResponse
{
    public string q_type = "";
    public int number,
        current_clear_count;
}
