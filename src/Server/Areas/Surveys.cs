using System.Text.Json.Nodes;
using Brelvox.Server.Data;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>The parents' answers to a survey. They go to the outbox, like every letter to the makers.</summary>
internal static class Surveys
{
    public static void Map(Routes routes) =>
        routes.Post(
            "/questionnaire_answers",
            call =>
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
        );
}
