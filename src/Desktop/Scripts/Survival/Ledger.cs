using System.Globalization;
using Brelvox.Constants;
using Brelvox.Engine.Net;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Models;
using Brelvox.UI.School;
using Core;
using DataController;
using School.Sql;

namespace Brelvox.Desktop;

/// <summary>
/// Writes down, at once, whatever the game has been told or has shown to be safe. After a kill an <see cref="Audit"/> looks for all of it.
/// A line is a kind, what it is about, and a number that may only grow; a remark tells where the game is.
/// </summary>
internal sealed class Ledger(string folder)
{
    public const string GivenUp = "quit";

    private readonly HashSet<string> written = [];
    private Node? scene;
    private string pupils = "";

    public static string FileIn(string folder) => Path.Combine(folder, "ledger.txt");

    public void NoteRequest(HttpCall call)
    {
        Write($"# {Scenes.Current}, waiting for {new Uri(call.Url).Segments[^1]}");
        // The child gave the play up, whether the server hears of it or not.
        if (call.Url.EndsWith("/stop", StringComparison.Ordinal))
            Note(GivenUp, Sent(call, "token"), 1);
    }

    public void NoteReply(HttpCall call, HttpReply reply)
    {
        Write($"# {Scenes.Current}");
        if (reply.Outcome != HttpOutcome.Answered || Json.TryParseMap(reply.Text) is not { } answer)
            return;
        if (call.Url.EndsWith("/dungeons/finish", StringComparison.Ordinal))
            Note("rooms", Sent(call, "token"), answer.Int("current_clear_count"));
        else if (call.Url.EndsWith("/finish", StringComparison.Ordinal))
            Note("score", Sent(call, "token"), int.Parse(Sent(call, "score"), CultureInfo.InvariantCulture));
        else if (call.Url.EndsWith("/users/delete", StringComparison.Ordinal))
            Note("stars", Sent(call, "user_id"), Audit.Missing);
        else if (call.Url.EndsWith("/comet_answers", StringComparison.Ordinal))
            Note(answer.Flag("cleared") ? "medal" : "tries", $"{answer.Int("id")}", answer.Int("nth"));
        else if (call.Url.EndsWith("/v1/update", StringComparison.Ordinal) && answer.Text("account") is { Length: > 0 } account)
            Note(
                "class",
                $"{account}/{Sent(call, "qtype")}/{Sent(call, "stage")}",
                int.Parse(Sent(call, "score"), CultureInfo.InvariantCulture)
            );
    }

    /// <summary>After each frame.</summary>
    public void NoteScreen()
    {
        if (scene != World.Current.Scene)
            Write($"# {Scenes.Current}");
        scene = World.Current.Scene;
        if (BaseResponse.CurrentUser is { user_id: > 0 } child)
        {
            Note("account", Preferences.Text(PlayerPrefsKey.ACCOUNT_ID), 1);
            Note("stars", $"{child.user_id}", child.star);
        }
        if (Edition.IsSchool)
            NotePupils();
        if (scene.GetBelow<GameModel>() is not { } play || play.StartIncomplete())
            return;
        // Only a play that took a life on a planet or in the weekly game can be gone on with.
        var isResumable =
            Scenes.Current == SceneName.SCENE_GAME && !Edition.IsSchool && !GameLoader.IsMonthly() && !GameLoader.IsWorldCup();
        if (isResumable)
            Note("questions", play.Token, play.Answers.Count);
        else
            WriteOnce($"# {Scenes.Current}, question {play.Answers.Count} of play {play.Token[..4]}");
    }

    private static string Sent(HttpCall call, string field) => call.Fields.Find(pair => pair.Key == field).Value;

    /// <summary>They are kept by the game alone, without a server.</summary>
    private void NotePupils()
    {
        var taken = string.Join(',', Enumerable.Range(0, LocalProfiles.Slots).Where(slot => !LocalProfiles.UserAvailable(slot)));
        if (taken != pupils)
            Write($"pupils {pupils = taken} 1");
        if (
            SchoolProfile.profile is LocalProfile pupil
            && pupil.BestScoreOfStage(GameLoader.Qtype, Stage.easy) is > 0 and var best
        )
            Note("best", $"{Preferences.Int(SchoolProfile.CurrentUserNum)}/{GameLoader.Qtype}", best);
    }

    private void Note(string kind, string subject, int number) => WriteOnce($"{kind} {subject} {number}");

    private void WriteOnce(string line)
    {
        if (written.Add(line))
            Write(line);
    }

    private void Write(string line) => File.AppendAllText(FileIn(folder), line + "\n");
}
