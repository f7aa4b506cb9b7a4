using Brelvox.HTTP;

namespace Brelvox.Models;

/// <summary>The main menu: the planets with their state, and what the last expedition found.</summary>
public sealed class SpaceResponse : BaseResponse
{
    public Planets[] planets = [];
    public Expedition? expedition;

    /// <summary>The first visit to the main game planet is still due.</summary>
    public bool is_tutorial;
    public int classic_cnt;
    public bool account_waiting_email_cert;

    public SpaceResponse? NewResponse { get; private set; }

    /// <summary>The find that the child has seen since the last menu; 0 for none. A server that waits to hear of it sends it again until then.</summary>
    public static int SeenExpedition { get; set; }

    public async Task<bool> GetContents()
    {
        await Wait.Frame();
        var form = SeenExpedition > 0 ? new Form { { "seen_expedition", SeenExpedition } } : Form.Empty;
        return await Ask.For<SpaceResponse>(
            Urls.MENU.ForUser(),
            reply =>
            {
                NewResponse = reply;
                SeenExpedition = 0;
            },
            form
        );
    }

    public Task<bool> AcceptReview(int userId) => Ask.Send(Urls.ACCEPT_REVIEW, new Form { { "user_id", userId } });

    public Task<bool> RejectReview(int userId) => Ask.Send(Urls.REJECT_REVIEW, new Form { { "user_id", userId } });

    public sealed class Planets
    {
        public Planet id;

        /// <summary>Playing there takes a life.</summary>
        public bool use_life;
        public TaikaiInfo? taikai;
        public DungeonInfo? dungeon;
        public ChallengeInfo? comet;
        public VazirorerezInfo? extra;

        public bool CanGetStar => id is Planet.zindo or Planet.premium;

        public enum Planet
        {
            none,
            zindo,
            premium,
            taikai,
            classic,
            dungeon,
            challenge,
            vazirorerez,
        }
    }

    public sealed class TaikaiInfo
    {
        public Status status;
        public int type;
        public string title = "",
            end_date = "",
            result_date = "";

        public enum Status
        {
            open = 1,
            waitingForResult,
            result,
            unopened,
        }
    }

    public sealed class DungeonInfo
    {
        /// <summary>Just discovered.</summary>
        public bool is_first;
    }

    public sealed class ChallengeInfo
    {
        public bool can_be_answered,
            is_first,
            is_available,
            to_be_watched_arrival;
    }

    public sealed class VazirorerezInfo
    {
        public bool is_first;
    }

    public sealed class Expedition
    {
        /// <summary>Set where the server waits to hear that the child has seen the find.</summary>
        public int id;
        public Finding type;
        public Treasure? treasure;

        public enum Finding
        {
            none,
            content,
            quiz,
            dungeon,
        }
    }

    public sealed class Treasure
    {
        public string q_type = "",
            kind = "",
            url = "";
    }
}
