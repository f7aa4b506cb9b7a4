namespace Brelvox.Models;

/// <summary>The contest planet: the present contest with its games, the child's plays and, later, the results.</summary>
public sealed class RivozoraResponse : BaseResponse
{
    public Taikai? taikai;

    /// <summary>The server's date.</summary>
    public string date = "";

    public RivozoraResponse? NewResponse { get; private set; }

    public Task<bool> GetRivozoraContents() =>
        Ask.For<RivozoraResponse>(
            Urls.MENU_PLANET.OfPlanet((int)SpaceResponse.Planets.Planet.taikai),
            reply => NewResponse = reply
        );

    /// <summary>Each game once, in the order in which they first appear.</summary>
    public string[] GetAllQTypes() =>
        [
            .. (taikai?.categories ?? [])
                .SelectMany(category => category.contents)
                .Select(content => content.q_type)
                .Where(qtype => qtype != "")
                .Distinct(),
        ];

    /// <summary>One contest.</summary>
    public sealed class Taikai
    {
        public Type type;
        public string title = "",
            subtitle = "";
        public string start_date = "",
            end_date = "";

        /// <summary>When the results are published.</summary>
        public string result_date = "";
        public Category[] categories = [];
        public int participants;

        /// <summary>Above 0 once the results are published.</summary>
        public int result_status;
        public Result? results;

        /// <summary>The child has never played such a contest.</summary>
        public bool is_monthly_first_play,
            is_worldcup_first_play;
        public bool is_tutorial,
            is_first_tutorial;

        public enum Type
        {
            Monthly = 1,
            WorldCup = 2,
        }
    }

    /// <summary>A part of a contest, with games of its own.</summary>
    public sealed class Category
    {
        public Stage stage;
        public Content[] contents = [];

        /// <summary>The child's score.</summary>
        public int result;

        /// <summary>Above 0 once the child has played it.</summary>
        public int status;
        public int count;
        public float avg_second;

        /// <summary>The child's place.</summary>
        public int rate;

        public sealed class Content
        {
            public string q_type = "";

            /// <summary>Worth of the game on the chart, up to 10.</summary>
            public int point;
        }
    }

    public sealed class Result
    {
        public Ranking? rankings;

        /// <summary>The best score.</summary>
        public int result;
        public int rank;

        /// <summary>The award; 0 is none.</summary>
        public int grade;
        public Participant? count;

        /// <summary>Places; 0 is none.</summary>
        public sealed class Ranking
        {
            public int monthly1_ranking_num,
                monthly2_ranking_num,
                monthly3_ranking_num;
            public int age_ranking_num,
                age_group_ranking_num,
                total_ranking_num;

            /// <summary>Ranked among children.</summary>
            public bool is_child;
        }

        public sealed class Participant
        {
            public int total,
                adult,
                child;
        }
    }
}
