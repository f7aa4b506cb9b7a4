namespace Brelvox.Models;

/// <summary>The rockets for a window that shows or changes them. It remembers the last list. Null means cancelled.</summary>
public sealed class RocketModel
{
    private RocketResponse held = new();

    public async Task<RocketResponse?> GetRockets() => await Take(held.GetRockets());

    public async Task<RocketResponse?> GetCachedRockets() => held.rockets.Length > 0 ? held : await GetRockets();

    public async Task<RocketResponse?> ChangeRocket(int rocketId, int rocketColorId)
    {
        if (await Take(held.ChangeRocket(rocketId, rocketColorId)) is not { } reply)
            return null;
        BaseResponse.RocketId = rocketId;
        BaseResponse.RocketColorId = rocketColorId;
        return reply;
    }

    private async Task<RocketResponse?> Take(Task<bool> request)
    {
        var asked = held;
        return await request ? held = asked.NewResponse! : null;
    }
}
