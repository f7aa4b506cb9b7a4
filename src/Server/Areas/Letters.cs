using System.Text.Json.Nodes;
using Brelvox.Server.Data;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>What the parents write to the makers: the contact form and the survey. Both go to the outbox.</summary>
internal static class Letters
{
    public static void Map(Routes routes)
    {
        routes.Post("/contact", Contact);
        routes.Post("/questionnaire_answers", AnswerSurvey);
    }

    private static JsonObject Contact(Call call)
    {
        string name = Typed(call, "name", 200),
            mail = Typed(call, "mail", 254),
            kind = call.Text("kind"),
            body = Typed(call, "body", 20_000);
        Outbox.Write(call, "support", $"Contact form, kind {kind}", $"From: {name} <{mail}>\n\n{body}");
        return new JsonObject();
    }

    /// <summary>A field that the form doesn't limit: too long has a code of its own, so that the parents can be told.</summary>
    private static string Typed(Call call, string name, int most) =>
        call.Find(name)?.Length > most ? throw Refusal.TooLarge() : call.Text(name, most);

    private static JsonObject AnswerSurvey(Call call)
    {
        string title = call.Text("title");
        string answers = string.Join(
            '\n',
            Enumerable.Range(1, 5).Select(number => call.Text($"data{number}", 5000)).Where(answer => answer.Length > 0)
        );
        Outbox.Write(call, "survey", title, answers);
        call.Store.Run($"update account set survey_answered = 1 where id = {call.Account}");
        return new JsonObject();
    }
}
