using Brelvox.HTTP;

namespace Brelvox.Models;

/// <summary>The games of a game planet, and those that may be added to it.</summary>
public sealed class ZuvaruvideResponse : BaseResponse
{
    public string date = "";

    /// <summary>The planet's tutorial is due.</summary>
    public bool is_tutorial;
    public Content[] contents = [];
    public Content[] content_candidates = [];

    public ZuvaruvideResponse? NewResponse { get; private set; }

    public Task<bool> GetPlanetContents(int planetId) =>
        Ask.For<ZuvaruvideResponse>(Urls.MENU_PLANET.OfPlanet(planetId), reply => NewResponse = reply);

    /// <summary>Adds a game to the planet.</summary>
    public Task<bool> PostSelectionContent(string qtype) =>
        Ask.Send(Urls.CONTENT_SHOWS.ForUser(), new Form { { "q_type", qtype } });

    public string[] GetAllQTypes() => [.. contents.Select(content => content.q_type)];

    /// <summary>One game.</summary>
    public sealed class Content
    {
        public string q_type = "";

        /// <summary>free, standard or premium.</summary>
        public string kind = "";

        /// <summary>Stars earned, and stars there are.</summary>
        public int[] star_cnt = [0, 0];
        public bool is_new,
            is_locked,
            can_play;
        public Stage[] stages = [];

        /// <summary>The last play of today; with a qtype, its result is shown instead of a new play.</summary>
        public PlayData? played;

        /// <summary>Place in the records.</summary>
        public int order_num;

        /// <summary>Picks the frame, colour and veil of a game.</summary>
        public static int GetKindIndex(string kind) =>
            kind switch
            {
                "standard" => 1,
                "premium" => 2,
                _ => 0,
            };
    }

    public sealed class Stage
    {
        public int number,
            best_star,
            best_score,
            target_score,
            weekly_best_score,
            ranking;
        public bool is_new,
            is_locked,
            can_play;
    }

    public sealed class PlayData
    {
        public string q_type = "";
        public int stage,
            score,
            best_score,
            before_best_score,
            best_star,
            before_best_star,
            rating;
        public int[] rankings = [];

        /// <summary>Nothing more can be played there today.</summary>
        public bool is_end;
        public bool is_warning,
            is_child;
    }
}
