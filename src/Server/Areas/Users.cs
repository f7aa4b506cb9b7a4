using System.Text.Json.Nodes;
using Brelvox.Server.Children;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>The children of an account. Every route answers the whole list of slots, free ones included.</summary>
internal static class Users
{
    private const int LongestName = 40;

    public static void Map(Routes routes)
    {
        routes.Open(
            "GET",
            "/users/{token}/select",
            call =>
            {
                call.Account = Accounts.OfToken(call, call.Text("token"));
                return List(call);
            }
        );
        routes.Post("/users/create", Create);
        routes.Post("/users/update", Update);
        routes.Post("/users/choose", Choose);
        routes.Post(
            "/users/delete",
            call =>
            {
                // Asked again because the answer was lost, it finds the child gone.
                call.Store.Run($"delete from child where id = {call.Number("user_id")} and account = {call.Account}");
                return List(call);
            }
        );

        // There is no store to review the game in; the answer has nowhere to go.
        routes.Post("/users/review", Ignore);
        routes.Post("/users/noreview", Ignore);
    }

    private static JsonObject Ignore(Call _) => new();

    private static JsonObject List(Call call)
    {
        var children = Child.AllOf(call).ToDictionary(child => child.Slot);
        var slots = Enumerable
            .Range(1, ServerRules.ChildrenPerAccount)
            .Select(slot => children.TryGetValue(slot, out var child) ? child.ToJson(call) : Child.FreeSlot(slot));
        return new JsonObject { ["users"] = Json.List(slots) };
    }

    private static JsonObject Create(Call call)
    {
        int slot = call.Number("order", 1, ServerRules.ChildrenPerAccount);
        string nickname = Nickname(call);
        if (Child.AllOf(call).Find(child => child.Slot == slot) is { } there)
        {
            // A client that never saw the answer asks again: the child is already there.
            return there.Nickname == nickname ? List(call) : throw Refusal.BadInput("the slot is taken");
        }
        call.Store.Run(
            $"""
            insert into child (account, slot, nickname, birthday, show_ranking)
            values ({call.Account}, {slot}, {nickname}, {Birthday(call)}, {call.Flag("show_ranking")})
            """
        );
        return List(call);
    }

    /// <summary>Changes what was sent and leaves the rest.</summary>
    private static JsonObject Update(Call call)
    {
        long id = Child.Of(call).Id;
        if (call.Find("nickname") != null)
            call.Store.Run($"update child set nickname = {Nickname(call)} where id = {id}");
        if (call.Find("birthday") != null)
            call.Store.Run($"update child set birthday = {Birthday(call)} where id = {id}");
        if (call.Find("partner_id") != null)
            call.Store.Run($"update child set partner = {call.Number("partner_id", 1, 3)} where id = {id}");
        if (call.Find("rocket_id") != null)
            call.Store.Run($"update child set rocket = {Rockets.Earned(call, Child.Of(call))} where id = {id}");
        if (call.Find("is_lefty") != null)
            call.Store.Run($"update child set is_lefty = {call.Flag("is_lefty")} where id = {id}");
        if (call.Find("show_ranking") != null)
            call.Store.Run($"update child set show_ranking = {call.Flag("show_ranking")} where id = {id}");
        if (call.Find("is_week_limit") != null)
            call.Store.Run($"update child set is_week_limit = {call.Flag("is_week_limit")} where id = {id}");
        return List(call);
    }

    /// <summary>Makes exactly the children of a list like "[3, 7]" active. The game itself never asks for this; the API test scene does.</summary>
    private static JsonObject Choose(Call call)
    {
        string[] chosen = call.Text("user_ids").Trim('[', ']').Split(',', StringSplitOptions.TrimEntries);
        var children = Child.AllOf(call);
        if (chosen.Except(children.Select(child => $"{child.Id}")).Any())
            throw Refusal.NotYours();
        foreach (var child in children)
            call.Store.Run($"update child set is_active = {chosen.Contains($"{child.Id}")} where id = {child.Id}");
        return List(call);
    }

    private static string Nickname(Call call)
    {
        string name = call.Text("nickname", LongestName).Trim();
        return name.Length > 0 && !name.Any(char.IsControl) ? name : throw Refusal.BadInput("nickname is empty or unreadable");
    }

    /// <summary>The client joins year, month and day with "-" and leaves out what was not given: "--01" is no birthday.</summary>
    private static string Birthday(Call call)
    {
        string text = call.Text("birthday", 20);
        if (text.Length == 0 || text.StartsWith('-'))
            return "";
        return DateOnly.TryParse(text, out var day) && day <= call.Today
            ? Json.Day(day)
            : throw Refusal.BadInput("birthday is no day in the past");
    }
}
