using Brelvox.HTTP;

namespace Brelvox.Models;

/// <summary>All rockets, and which of them the current child has earned.</summary>
public sealed class RocketResponse
{
    public const string ROCKET_ID = "rocket_id";
    public const string ROCKET_COLOR_ID = "rocket_color_id";

    /// <summary>By rising stars.</summary>
    public Rocket[] rockets = [];

    public RocketResponse? NewResponse { get; private set; }

    public Task<bool> GetRockets() => Send(null);

    /// <param name="rocketColorId">0, no colour chosen yet, is sent as the first one.</param>
    public Task<bool> ChangeRocket(int rocketId, int rocketColorId) =>
        Send(new Form { { ROCKET_ID, rocketId }, { ROCKET_COLOR_ID, rocketColorId == 0 ? 1 : rocketColorId } });

    private Task<bool> Send(Form? form) => Ask.For<RocketResponse>(Urls.ROCKETS.ForUser(), reply => NewResponse = reply, form);

    public sealed class Rocket
    {
        public int rocket_id;

        /// <summary>The stars that earn it.</summary>
        public int stars;

        /// <summary>Earned.</summary>
        public bool is_active;
    }
}
