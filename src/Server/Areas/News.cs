using System.Text.Json;
using System.Text.Json.Nodes;
using Brelvox.Server.Children;
using Brelvox.Server.Data;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>News for the parents and for each child, and events (their body is their period), from `tables/news.json`. An item is new until its list was opened.</summary>
internal static class News
{
    public static void Map(Routes routes)
    {
        routes.Post("/account_infos", call => List(call, Parents(call), "parents"));
        routes.Get(
            "/account_infos_first",
            call => new JsonObject { ["news"] = Json.List(Items(call, Parents(call), "parents").Take(1)) }
        );
        routes.Get("/account_infos_flg", call => Flag(call, Parents(call), "parents"));
        routes.Post("/{user}/user_infos", call => List(call, Reader(Child.Of(call)), "children"));
        routes.Get("/{user}/user_infos_flg", call => Flag(call, Reader(Child.Of(call)), "children"));

        // Notices that open by themselves: there are none on a computer of one's own.
        // The title screen asks for the notices before it signs in, so its token may be a lost one.
        routes.Open("POST", "/popup_infos", _ => new JsonObject { ["popups"] = new JsonArray() });
        routes.Get("/event_news", Events);
        // No event has a page of its own, so whoever has seen one has seen the list, and read them all.
        routes.Post("/event_news/{id}/read", ReadEvents);
        routes.Post("/event_news_watches", ReadEvents);
    }

    private static string Parents(Call call) => $"account {call.Account}";

    private static string Reader(Child child) => $"child {child.Id}";

    private static JsonObject Events(Call call)
    {
        var events = Items(call, Parents(call), "events");
        return new JsonObject
        {
            ["event_news"] = Json.List(
                events.Select(item => new JsonObject
                {
                    ["id"] = item["id"]!.DeepClone(),
                    ["title"] = item["title"]!.DeepClone(),
                    ["url"] = "",
                    ["event_period"] = item["body"]!.DeepClone(),
                    ["is_new"] = item["is_new"]!.DeepClone(),
                })
            ),
            ["meta"] = new JsonObject { ["is_new"] = events.Any(item => item["is_new"]!.GetValue<bool>()) },
        };
    }

    private static JsonObject ReadEvents(Call call)
    {
        List(call, Parents(call), "events");
        return Events(call);
    }

    private static JsonObject List(Call call, string reader, string audience)
    {
        var items = Items(call, reader, audience);
        foreach (var item in items)
            call.Store.Run($"insert or ignore into read_news (reader, news) values ({reader}, {item["id"]!.GetValue<int>()})");
        return new JsonObject { ["news"] = Json.List(items) };
    }

    private static JsonObject Flag(Call call, string reader, string audience) =>
        new() { ["news_flg"] = Items(call, reader, audience).Any(item => item["is_new"]!.GetValue<bool>()) };

    private static List<JsonObject> Items(Call call, string reader, string audience)
    {
        var read = call.Store.Rows($"select news from read_news where reader = {reader}", row => row.GetInt32(0));
        return Tables
            .Read("news")
            .GetProperty(audience)
            .EnumerateArray()
            .Select(item => new JsonObject
            {
                ["id"] = item.GetProperty("id").GetInt32(),
                ["title"] = In(item, "title", call.Language),
                ["display_date"] = item.GetProperty("date").GetString(),
                ["body"] = In(item, "body", call.Language),
                ["url"] = "",
                ["is_new"] = !read.Contains(item.GetProperty("id").GetInt32()),
                ["image_url"] = "",
            })
            .ToList();
    }

    private static string? In(JsonElement item, string part, string language) =>
        item.GetProperty(part).GetProperty(language).GetString();
}
