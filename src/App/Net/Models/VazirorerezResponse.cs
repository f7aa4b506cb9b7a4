using Brelvox.HTTP;

namespace Brelvox.Models;

/// <summary>The game of the week, with its stages, places and the drawing of its card.</summary>
public sealed class VazirorerezResponse : BaseResponse
{
    public string date = "";

    /// <summary>The games on the cards that are not drawn.</summary>
    public string[] dummy_contents = [];

    /// <summary>First visit of the week.</summary>
    public bool is_first;
    public bool is_tutorial;
    public int last_week_ranking,
        last_week_best_score,
        best_ranking;

    /// <summary>Last week's qtype, or empty.</summary>
    public string last_week_content = "";

    /// <summary>Its stages have the numbers 101 to 104.</summary>
    public ZuvaruvideResponse.Content? content;
    public PlayData? played;

    public VazirorerezResponse? NewResponse { get; private set; }

    public Task<bool> GetPlanetContents(int planetId) =>
        Ask.For<VazirorerezResponse>(Urls.MENU_PLANET.OfPlanet(planetId), reply => NewResponse = reply);

    public Task<bool> OpenCard() =>
        Ask.Send(Urls.VAZIROREREZ_OPEN_CARD.OfPlanet((int)SpaceResponse.Planets.Planet.vazirorerez), Form.Empty);

    public sealed class PlayData
    {
        public string q_type = "";
        public int stage,
            score,
            best_score,
            before_best_score,
            rating,
            weekly_best_score,
            ranking;
    }
}
