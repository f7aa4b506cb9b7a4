using System.Text.Json.Nodes;
using Brelvox.Server.Data;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>What the game asks for before anyone is signed in.</summary>
internal static class Boot
{
    public static void Map(Routes routes)
    {
        // This server comes with the game, so there never is a newer one to offer.
        routes.Open("GET", "/check", _ => new JsonObject { ["update"] = 0, ["message"] = "" });

        // The words a nickname may not hold come with the game; the server adds none.
        routes.Open(
            "GET",
            "/init",
            _ => new JsonObject
            {
                ["boxcampaign"] = 0,
                ["blacklist"] = new JsonObject
                {
                    ["en_US"] = new JsonArray(),
                    ["ja_JP"] = new JsonArray(),
                    ["zh_CN"] = new JsonArray(),
                },
                ["whitelist"] = new JsonArray(),
            }
        );

        routes.Open(
            "GET",
            "/kiyaku",
            call => new JsonObject { ["kiyaku"] = Blocks("terms", call.Language), ["policy"] = Blocks("privacy", call.Language) }
        );
    }

    /// <summary>A text, cut at its empty lines.</summary>
    private static JsonArray Blocks(string key, string language) => Json.List(Tables.Text(key, language).Split("\n\n"));
}
