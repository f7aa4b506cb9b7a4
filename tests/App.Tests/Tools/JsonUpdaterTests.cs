/*
 * Lets a NoteTaker play the spreadsheet and checks both the text JsonUpdater ends up with and the
 * requests it made.
 */
using Brelvox.Engine.Storage;
using Brelvox.Utils;

namespace Brelvox.Tests.Tools;

public sealed class JsonUpdaterTests
{
    /// <param name="expected">Null for the table that came with the game.</param>
    [Theory]
    [InlineData(true, "\uFEFF{\"a\": 1}", "{\"a\": 1}")]
    [InlineData(true, "?エラー", null)]
    [InlineData(false, "?{}", null)]
    public async Task The_spreadsheet_counts_only_when_it_is_asked_and_has_the_table(bool asks, string reply, string? expected)
    {
        await using var sheet = new NoteTaker { Reply = reply };
        PlayerData.Open(null);
        // Written after PlayerData.Open and before the update, which takes the address from here.
        DataFiles.Saved.WriteText("settings.json", $$"""{"spreadsheet_url": "{{sheet.Address}}/sheet"}""");
        var updater = new JsonUpdater { shouldUpdateJson = asks };

        await updater.UpdateJson("blacklist");

        // Ordinal, because a comparison by culture can ignore a byte order mark left at the start.
        Assert.Equal(expected ?? BuiltInJson.ReadText("blacklist"), updater.GetText(), StringComparer.Ordinal);
        Assert.Equal(asks ? ["GET /sheet?file=blacklist.json"] : [], sheet.Notes);
    }
}
