using System.Text.Json.Nodes;
using Brelvox.Server.Web;

namespace Brelvox.Server.Children;

/// <summary>What the game shows after a play. Areas fill in what they know; the rest says "nothing new".</summary>
public sealed record PlayResult(int Score, int BestBefore, int Rating, int BestRatingBefore)
{
    public int StageStars { get; init; }

    public int StageStarsBefore { get; init; }

    public int AllStars { get; init; }

    /// <summary>A rocket this play has earned, and the colour the child flies.</summary>
    public (int Rocket, int Color)? NewRocket { get; init; }

    /// <summary>Places among the same age, in the age group and overall.</summary>
    public JsonArray Places { get; init; } = [null, null, null];

    public bool IsChild { get; init; } = true;

    /// <summary>The place in the one ranking that weekly content has; -1 is none.</summary>
    public int Place { get; init; }

    public int PlaceBefore { get; init; }

    public IEnumerable<int> UnplayedStages { get; init; } = [];

    public JsonObject ToJson() =>
        new()
        {
            ["score"] = Score,
            ["best_score"] = Math.Max(BestBefore, Score),
            ["before_best_score"] = BestBefore,
            ["best_star"] = Math.Max(StageStarsBefore, StageStars),
            ["before_best_star"] = StageStarsBefore,
            ["star"] = AllStars,
            ["rating"] = Rating,
            ["before_best_rating"] = BestRatingBefore,
            ["ranking"] = Place,
            ["before_ranking"] = PlaceBefore,
            ["rocket_id"] = NewRocket?.Rocket,
            ["rocket_color_id"] = NewRocket?.Color,
            ["rankings"] = Places,
            ["is_child"] = IsChild,
            // Nobody is asked to review the game: there is no store to do it in.
            ["is_review"] = false,
            ["unplays"] = Json.List(UnplayedStages),
        };
}
