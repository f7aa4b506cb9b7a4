using Brelvox.Server.Web;

namespace Brelvox.Server.Children;

/// <summary>The planets a child has found. Stars are never lost, so a planet never is either.</summary>
public static class Discoveries
{
    public static bool HasFound(this Child child, Call call, int planet) =>
        !ServerRules.StarsToFind.TryGetValue(planet, out int stars) || call.EverythingOpen || child.Stars(call.Store) >= stars;

    /// <summary>Refuses what happens on a planet the child does not know.</summary>
    public static void MustHaveFound(this Child child, Call call, int planet)
    {
        if (!child.HasFound(call, planet))
            throw Refusal.NotOpen("the planet is not found yet");
    }
}
