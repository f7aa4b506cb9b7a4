using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Managers;
using Brelvox.Models;
using Brelvox.Models.Dungeon;
using Brelvox.Server;
using Brelvox.UI.Menu;

namespace Brelvox.Desktop;

/// <summary>The short way for scripts: a new account with one child, without the title and the opening story. The main menu follows.</summary>
internal sealed class ScriptChild : Component
{
    private const string Scene = "_ScriptChild";

    /// <param name="words">A name, then any of stars=N, partner=N, tower=QTYPE:NUMBER:ROOMS, lefty, past and discovers.</param>
    public static bool Understands(string[] words) =>
        words.Length > 0
        && words
            .Skip(1)
            .All(word =>
                word is "lefty" or "past" or "discovers"
                || Tower(word) is not null
                || Number([word], "stars") >= 0
                || Number([word], "partner") is >= 1 and <= 3
            );

    /// <returns>Tells when the child is there and the menu has been asked for.</returns>
    public static Func<bool> Begin(string[] words, LocalServer? server)
    {
        if (
            server is null
            && (Number(words, "stars") is not null || words.Contains("past") || words.Any(word => Tower(word) is not null))
        )
            throw new UsageException("Only the game's own server gives stars and rooms away.");
        var isDone = false;
        // A scene of its own ends whatever the start of the game was about to do.
        Scenes.Register(Scene, root => root.Add<ScriptChild>().Run(async () => isDone = await Create(words, server)));
        Scenes.Load(Scene);
        return () => isDone;
    }

    private static async Task<bool> Create(string[] words, LocalServer? server)
    {
        Preferences.Set(PlayerPrefsKey.LOCALE, LocalText.Language);
        if (!await new SignUpResponse().SignUp())
            return false;
        var users = new UsersResponse();
        if (!await users.Create(1, words[0], ""))
            return false;
        var child = users.NewResponse!.users.First(user => user.user_id != 0);
        if (Number(words, "stars") is { } stars)
            server!.GiveStars(child.user_id, stars);
        if (words.Contains("past"))
            server!.GivePast(child.user_id);
        if (
            !await users.Edit(
                child.user_id,
                child.nickname,
                "",
                child.rocket_id,
                Number(words, "partner") ?? 1,
                words.Contains("lefty"),
                true
            )
        )
            return false;
        BaseResponse.SetCurrentUserInfo(users.NewResponse.GetUserById(child.user_id)!);
        var towers = words.Select(Tower).OfType<(string Qtype, int Number, int Rooms)>().ToList();
        towers.ForEach(tower => server!.GiveRooms(child.user_id, tower.Qtype, tower.Number, tower.Rooms));
        // Who has climbed a tower has seen the map before.
        if (towers.Count > 0 && !await new DungeonMapResponse().GetContents())
            return false;
        if (!words.Contains("discovers") && !await SkipDiscoveries())
            return false;
        MainMenuModel.SetFocusPlanetCode(SpaceResponse.Planets.Planet.none);
        var scenes = SceneLoader.Instance;
        scenes.HideAllLoading();
        scenes.ClearPreviousSceneList();
        scenes.AddToPreviousSceneList(SceneName.SCENE_START);
        scenes.Replace(SceneName.MAIN_MENU, true);
        return true;
    }

    private static (string, int, int)? Tower(string word) =>
        word.Split('=', ':') is ["tower", var qtype, var number, var rooms]
        && int.TryParse(number, out var n)
        && int.TryParse(rooms, out var r)
            ? (qtype, n, r)
            : null;

    /// <summary>The planets that its stars reach were discovered long ago; the server tells of one at each visit.</summary>
    private static async Task<bool> SkipDiscoveries()
    {
        var menu = new SpaceResponse();
        do if (!await menu.GetContents())
            return false;
        while (menu.NewResponse!.planets.Any(planet => planet.dungeon?.is_first == true || planet.extra?.is_first == true));
        return true;
    }

    private static int? Number(string[] words, string name) =>
        words
            .Select(word =>
                word.Split('=') is [var left, var right] && left == name && int.TryParse(right, out var number)
                    ? number
                    : (int?)null
            )
            .Max();
}
