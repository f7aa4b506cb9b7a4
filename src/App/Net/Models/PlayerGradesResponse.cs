using Brelvox.Models.Dungeon;

namespace Brelvox.Models;

/// <summary>What the child has reached. The reply about one planet fills the one list that fits it.</summary>
public abstract class GradeLists : BaseResponse
{
    public ZuvaruvideResponse.Content[] contents = [];
    public RivozoraResponse.Taikai[] taikais = [];
    public DungeonGradesResponse[] dungeons = [];

    /// <summary>The weekly games.</summary>
    public ZuvaruvideResponse.Content[] extra_contents = [];
}

/// <summary>The records of one planet.</summary>
public sealed class PlayerGradesResponse : GradeLists
{
    public PlayerGradesResponse? NewResponse { get; private set; }

    public Task<bool> GetPlayerGrades(int planetId) =>
        Ask.For<PlayerGradesResponse>(Urls.SEISEKI_PLANET.OfPlanet(planetId), reply => NewResponse = reply);

    public GradesSummary GetGradesSummary() =>
        new()
        {
            totalScore = contents.SelectMany(content => content.stages).Sum(stage => stage.best_score),
            earnedStars = contents.Sum(content => content.star_cnt.ElementAtOrDefault(0)),
            totalStars = contents.Sum(content => content.star_cnt.ElementAtOrDefault(1)),
        };

    public sealed class GradesSummary
    {
        public int totalScore,
            totalStars,
            earnedStars;
    }
}
