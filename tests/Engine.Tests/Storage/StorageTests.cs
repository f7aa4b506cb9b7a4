/*
 * Checks that saved data survives restarts, damage, locked files and odd names. Each test gets a
 * folder of its own, which PlayerData.Open makes the place for Preferences and DataFiles; opening
 * it again plays a restart, as it drops what was not saved. Those classes are static, so the
 * folder opened last counts for all of them. Many tests reach past them and change the files
 * directly.
 */
using Brelvox.Engine.Storage;

namespace Brelvox.Tests.Storage;

public sealed class StorageTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("brelvox-test-").FullName;

    public StorageTests() => PlayerData.Open(folder);

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Preferences_last_only_once_saved_and_only_their_owner_reads_them()
    {
        Preferences.Set("STAR", 12);
        Preferences.Set("VOLUME", 1f);
        Preferences.Set("NAME", "たろう \"T\"");
        Preferences.Set("GONE", 1);
        Preferences.Delete("GONE");
        Preferences.Save();
        // Set after the save, so it must be gone after the reopening.
        Preferences.Set("STAR", 99);

        PlayerData.Open(folder);

        Assert.Equal(12, Preferences.Int("STAR"));
        Assert.Equal(1f, Preferences.Float("VOLUME"));
        Assert.Equal("たろう \"T\"", Preferences.Text("NAME"));
        Assert.False(Preferences.Has("GONE"));
        Assert.Equal(7, Preferences.Int("GONE", 7));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(
                UnixFileMode.UserRead | UnixFileMode.UserWrite,
                File.GetUnixFileMode(Path.Combine(folder, "preferences.json"))
            );
    }

    /// <summary>
    /// The cases are a map cut short, an empty file and valid JSON that is no map.
    /// </summary>
    [Theory]
    [InlineData("{\"STAR\": 1")]
    [InlineData("")]
    [InlineData("[1]")]
    public void A_damaged_preferences_file_is_kept_aside_and_the_game_goes_on(string content)
    {
        File.WriteAllText(Path.Combine(folder, "preferences.json"), content);

        // The constructor has already opened the folder, so the file must be read at the first
        // question and not on opening. A damaged one counts as empty, and the fallback is
        // returned.
        Assert.Equal(5, Preferences.Int("STAR", 5));
        Preferences.Set("STAR", 6);
        Preferences.Save();

        PlayerData.Open(folder);
        Assert.Equal(6, Preferences.Int("STAR"));
        Assert.Equal(content, File.ReadAllText(Path.Combine(folder, "preferences.json.damaged")));
    }

    [Fact]
    public void A_file_that_a_virus_scanner_reads_is_replaced_once_it_is_free()
    {
        Assert.SkipUnless(OperatingSystem.IsWindows(), "Other systems replace an open file.");
        DataFiles.Saved.WriteText("note", "old");
        var scanner = File.OpenRead(Path.Combine(folder, "note"));
        // The reader does not let others replace the file on Windows. It is closed after 60 ms on
        // another thread, so WriteText has to keep trying for that long.
        using var end = new Timer(_ => scanner.Dispose(), null, 60, Timeout.Infinite);

        Assert.True(DataFiles.Saved.WriteText("note", "new"));
        Assert.Equal("new", DataFiles.Saved.ReadText("note"));
    }

    [Fact]
    public async Task A_file_that_a_virus_scanner_reads_as_soon_as_it_is_there_gets_its_name_once_it_is_free()
    {
        Assert.SkipUnless(OperatingSystem.IsWindows(), "Other systems rename an open file.");
        // New text is written to this draft first and then renamed to "note"; the scanner goes for
        // the draft.
        var draft = Path.Combine(folder, "note~");
        var scanner = Task.Run(Scan, TestContext.Current.CancellationToken);

        // Writes go on until the scanner has caught a draft, and the one it holds up must succeed
        // like the others.
        while (!scanner.IsCompleted)
            Assert.True(DataFiles.Saved.WriteText("note", "new"));
        await scanner;

        void Scan()
        {
            while (true)
                try
                {
                    // Sharing reading and writing but not deletion is what blocks the rename on
                    // Windows while this is open.
                    using var scan = new FileStream(draft, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
                    Thread.Sleep(60);
                    return;
                }
                catch (IOException)
                {
                    // Not there yet.
                }
        }
    }

    [Fact]
    public void What_was_saved_outlives_damage_to_the_preferences_file()
    {
        Preferences.Set("AccountId", "1234");
        Preferences.Save();
        File.WriteAllText(Path.Combine(folder, "preferences.json"), "{");

        // The first start has to recover the value from the copy; the second shows that the
        // recovery did no harm to what is stored.
        for (var start = 0; start < 2; start++)
        {
            PlayerData.Open(folder);
            Assert.Equal("1234", Preferences.Text("AccountId"));
        }
    }

    [Theory]
    [InlineData("preferences.json")]
    [InlineData("preferences-copy.json")]
    public void A_file_that_cannot_be_read_is_not_taken_for_damaged(string unreadable)
    {
        Preferences.Set("AccountId", "1234");
        Preferences.Save();
        // The copy is looked at when the main file is missing, so that has to go for this case.
        if (unreadable.Contains("copy"))
            File.Delete(Path.Combine(folder, "preferences.json"));
        PlayerData.Open(folder);

        // FileShare.None makes the file unreadable though its content is sound. The error must
        // reach the caller: falling back to empty preferences could lead to saving them over the
        // real ones.
        using (new FileStream(Path.Combine(folder, unreadable), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.Throws<IOException>(() => Preferences.Has("AccountId"));

        // The failed reading must not be remembered; the next question reads the file again.
        Assert.Equal("1234", Preferences.Text("AccountId"));
        Assert.Empty(Directory.GetFiles(folder, "*.damaged"));
    }

    [Fact]
    public void No_name_leaves_the_folder_and_no_two_names_share_a_file()
    {
        // Some would meet under simple rules: "a/b" and "a%2Fb" if only the slash were escaped,
        // the two long ones if they were merely cut to a length that file systems take.
        string[] names =
        [
            "../up",
            "..",
            "a/b",
            "a\\b",
            "a%2Fb",
            "/etc/passwd",
            "C:x",
            "",
            "星.png",
            "a.png",
            new string('x', 300),
            new string('x', 301),
        ];
        var cache = DataFiles.Cache;
        foreach (var name in names)
            Assert.True(cache.WriteText(name, "of " + name));

        // Reading starts after all are written, so two names in one file would show here as the
        // wrong text.
        Assert.All(names, name => Assert.Equal("of " + name, cache.ReadText(name)));
        Assert.Equal(names.Length, Directory.GetFiles(Path.Combine(folder, "cache")).Length);
        Assert.Equal(["cache"], Directory.GetFileSystemEntries(folder).Select(Path.GetFileName));
    }

    [Fact]
    public void A_file_that_cannot_be_written_leaves_the_old_one()
    {
        DataFiles.Saved.WriteText("table", "old");
        // A folder in the place of the draft stops the writing, and its content keeps it from
        // being removed as an empty one.
        Directory.CreateDirectory(Path.Combine(folder, "table~", "in the way"));

        Assert.False(DataFiles.Saved.WriteText("table", "new"));
        Assert.Equal("old", DataFiles.Saved.ReadText("table"));
    }

    [Fact]
    public void Json_tells_whole_numbers_from_decimals()
    {
        const string text = """{"a":7,"b":7.0,"c":[-1,0.5],"d":null,"e":"星\"","f":true}""";
        var map = Json.TryParseMap(text)!;
        Assert.Equal((7L, 7.0), (map["a"], map["b"]));
        // The text must come back letter for letter: 7.0 keeps its decimal, the keys their order,
        // and the star is not escaped.
        Assert.Equal(text, Json.Write(map));
    }

    [Fact]
    public void A_number_too_large_for_its_kind_becomes_the_largest_one()
    {
        // 1e20 is beyond both int and long, and the two in the list are beyond int; the last shows
        // that a number in quotes is read and limited too.
        var map = Json.TryParseMap("""{"one":1e20,"more":[-99999999999,"99999999999"]}""")!;
        Assert.Equal((int.MaxValue, long.MaxValue), (map.Int("one"), map.Long("one")));
        Assert.Equal([int.MinValue, int.MaxValue], map.Ints("more"));
    }
}
