namespace Brelvox.Models.Dungeon;

/// <summary>What a play in the dungeon brought.</summary>
public sealed class DungeonResultResponse : BaseResponse
{
    public string q_type = "";
    public int number;

    /// <summary>Floors cleared in the best climb, and floors in all.</summary>
    public int clear_count,
        total_count;

    /// <summary>Floors cleared in this climb after the play, and before it.</summary>
    public int current_clear_count,
        last_current_count;

    /// <summary>The tower that this play unlocked; empty when none.</summary>
    public string next_q_type = "";
    public int next_number;
}
