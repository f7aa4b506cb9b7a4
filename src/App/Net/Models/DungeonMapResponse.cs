using Brelvox.HTTP;

namespace Brelvox.Models.Dungeon;

/// <summary>The towers of the dungeon planet and how far the child has climbed them.</summary>
public sealed class DungeonMapResponse : BaseResponse
{
    public string date = "";
    public Dungeon? dungeon;

    public DungeonMapResponse? NewResponse { get; private set; }

    public Task<bool> GetContents() =>
        Ask.For<DungeonMapResponse>(
            Urls.MENU_PLANET.OfPlanet((int)SpaceResponse.Planets.Planet.dungeon),
            reply =>
            {
                Log.Info(Masking.HideHeard(WWWManager.Instance.responseJson!));
                NewResponse = reply;
            }
        );

    /// <summary>Lets a tower that was climbed to the top be climbed anew.</summary>
    public Task<bool> PostResetTower(string qtype, int userId, int number) =>
        Ask.Send(
            Urls.DUNGEON_RESET,
            new Form
            {
                { "q_type", qtype },
                { "user_id", userId },
                { "number", number },
            }
        );

    /// <summary>Each game once, in the order in which they first appear.</summary>
    public string[] GetAllQTypes() => [.. (dungeon?.dungeons ?? []).Select(tower => tower.q_type).Distinct()];

    public sealed class Dungeon
    {
        /// <summary>The first visit is still due.</summary>
        public bool is_tutorial;
        public Dungeons[] dungeons = [];

        /// <summary>One tower.</summary>
        public sealed class Dungeons
        {
            public string q_type = "";

            /// <summary>From 1 for each game; it also chooses the look.</summary>
            public int number;

            /// <summary>Just unlocked.</summary>
            public bool is_new;

            /// <summary>False at the top, until the tower is reset.</summary>
            public bool can_play;

            /// <summary>Floors cleared in the best climb, and floors in all.</summary>
            public int clear_count,
                total_count;

            /// <summary>Address of the game's picture.</summary>
            public string thumbnail = "";

            /// <summary>Floors cleared in the present climb; the next play starts above them.</summary>
            public int current_clear_count;

            /// <summary>What the tower is to grow to on the map; -1 when nothing is to be shown.</summary>
            public int new_play_count = -1;
        }
    }
}
