/*
 * Damages the data folder of a game between two starts and checks that the child Mika, or else a
 * way to begin anew, can be reached. A test calls FirstDay, changes files while the game is
 * closed, and then calls StartAgain. Before a further start, Close has to save the preferences and
 * restart the house, and StartAgain then reads the server's address afresh. The database and the
 * preferences each have a copy beside them, and the cases differ in how much of the four files
 * survives.
 */
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.UI.OnBoarding;

namespace Brelvox.Tests.Start;

/// <summary>A family's first day, then something happens to its files, then the game starts again.</summary>
public sealed class DamagedFolderTests : IAsyncDisposable
{
    private const string NewStart = "スタート/はじめから";

    private readonly OnlineGame game = new();

    /// <summary>
    /// The folder has to be open before the first boot; the game field is initialised before this
    /// constructor runs, so its house already exists.
    /// </summary>
    public DamagedFolderTests() => PlayerData.Open(game.House.DataFolder);

    public ValueTask DisposeAsync() => game.DisposeAsync();

    /// <summary>
    /// Null deletes the file, while an empty text leaves it there with no content; the two are
    /// separate kinds of damage.
    /// </summary>
    [Theory]
    [InlineData("server.db", "")]
    [InlineData("server.db", null)]
    [InlineData("server.db", "no database")]
    [InlineData("server-copy.db", "no database")]
    [InlineData("preferences.json", "")]
    [InlineData("preferences.json", null)]
    [InlineData("preferences.json", "{}")]
    public async Task The_child_is_still_there_at_this_start_and_the_next(string file, string? content)
    {
        await FirstDay();
        if (content is null)
            File.Delete(PathOf(file));
        else
            File.WriteAllText(PathOf(file), content);

        // The second start shows that what the first one recovered was also kept.
        for (var start = 0; start < 2; start++)
        {
            StartAgain();
            await game.Tap("start");
            await game.Reach("Mika");
            await Close();
        }
    }

    [Fact]
    public async Task The_child_is_still_there_after_an_older_database_took_the_place_of_the_present_one()
    {
        // Taken before the first day, this copy is a sound database that does not know the family
        // yet, so a mere check for damage would not notice it.
        var beforeTheFamily = File.ReadAllBytes(PathOf("server-copy.db"));
        await FirstDay();
        File.WriteAllBytes(PathOf("server.db"), beforeTheFamily);
        StartAgain();
        await game.Tap("start");
        await game.Reach("Mika");
    }

    [Theory]
    [InlineData("{}", false)]
    [InlineData("""{ "HAS_ACCOUNT": 1 }""", false)]
    [InlineData("""{ "HAS_ACCOUNT": 1, "TOKEN": "1", "AccountId": "1", "DeviceId": "1" }""", false)]
    [InlineData("""{ "HAS_ACCOUNT": 1, "TOKEN": "1", "AccountId": "1", "DeviceId": "1" }""", true)]
    public async Task A_family_whose_two_files_have_lost_its_key_is_offered_its_children(string left, bool isDatabaseLost)
    {
        await FirstDay();
        if (isDatabaseLost)
            File.Delete(PathOf("server.db"));
        File.WriteAllText(PathOf("preferences.json"), left);
        // The copy gets the same content, so that the key cannot be recovered from it.
        File.WriteAllText(PathOf("preferences-copy.json"), left);
        // Answers the search for a known family from the test's own server; null means that none
        // was found.
        KnownFamily.Find = () =>
            game.House.Server.FindFamily() is { } family ? new(family.Id, family.Children, family.NewKey) : null;

        StartAgain();
        await game.Reach(LocalText.Get("オンボーディング/おかえり", "Mika"));
        await game.Tap("オンボーディング/つづきから");
        // The game is already running when the loop begins, so the restart stands at the end of
        // each round.
        for (var start = 0; start < 2; start++)
        {
            await game.Until(() => Scenes.Current == SceneName.SCENE_START);
            await game.Tap("start");
            await game.Reach("Mika");
            await Close();
            StartAgain();
        }
    }

    [Fact]
    public async Task Without_the_servers_folder_the_family_can_start_anew()
    {
        await FirstDay();
        // The pattern takes the database together with its copy, so nothing is left to restore it
        // from.
        foreach (var file in Directory.GetFiles(game.House.DataFolder, "server*"))
            File.Delete(file);
        StartAgain();
        await game.Tap(NewStart);
        await game.Reach(NewStart + "確認");
        // The first tap merely opened the confirmation; the button there has the same name and has
        // to be tapped again.
        await game.Tap(NewStart);
        await game.Until(() => Scenes.Current == SceneName.SCENE_ONBOARDING);
    }

    [Fact]
    public async Task A_wrong_device_number_leads_to_the_transfer_window_and_back_to_the_choice()
    {
        await FirstDay();
        Preferences.Set(PlayerPrefsKey.DEVICE_ID, "1");
        // StartAgain opens the folder anew, so the wrong number has to be in the file by then.
        Preferences.Save();
        StartAgain();
        await game.Reach("スタート/アカウントがない");
        await game.Tap("スタート/ひきつぎ");
        await game.Until(() => Hand.CanTouch("by id"));
        Hand.Back();
        await game.Until(() => Hand.CanTouch(NewStart));
    }

    private string PathOf(string file) => Path.Combine(game.House.DataFolder, file);

    private async Task FirstDay()
    {
        await game.BootWith("Mika");
        await Close();
    }

    private Task Close()
    {
        Preferences.Save();
        return game.House.Restart();
    }

    private void StartAgain()
    {
        // Folder and address have to be set before the boot uses them. The address may have
        // changed with the restart, and it is stored without its trailing slash.
        PlayerData.Open(game.House.DataFolder);
        Urls.SERVER_URL = game.House.Server.Address.ToString().TrimEnd('/');
        game.Boot();
    }
}
