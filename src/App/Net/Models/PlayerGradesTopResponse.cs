namespace Brelvox.Models;

/// <summary>The first page of the records: how often the child has played on each planet, and which of them it has found.</summary>
public sealed class PlayerGradesTopResponse : GradeLists
{
    public string date = "";
    public int zindo_play_count,
        premium_play_count,
        dungeon_play_count,
        taikai_play_count,
        extra_play_count,
        comet_medal_count;
    public bool is_zindo_open,
        is_premium_open,
        is_dungeon_open,
        is_taikai_open,
        is_extra_open,
        is_comet_open;

    public PlayerGradesTopResponse? NewResponse { get; private set; }

    public Task<bool> GetTopData() =>
        Ask.For<PlayerGradesTopResponse>(Urls.SEISEKI_PLANET_TOP.ForUser(), reply => NewResponse = reply);
}
