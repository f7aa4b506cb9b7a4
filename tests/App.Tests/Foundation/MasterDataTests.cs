/*
 * Starts the master data again and again against a small local host and checks when a table is
 * really fetched. The host offers an "updates" list with a change mark for each table; Serve
 * alters a table's contents, Publish its mark, and Start loads everything with a new manager as a
 * new run would.
 */
using Brelvox.Constants;
using Brelvox.Engine.Storage;
using Brelvox.Managers;

namespace Brelvox.Tests.Foundation;

public sealed class MasterDataTests : AppTest, IAsyncDisposable
{
    private readonly NoteTaker host = new();

    public MasterDataTests()
    {
        Urls.SERVER_URL = host.Address;
        Serve("const_values", Value("1"));
        Publish("const_values", "monday");
    }

    public ValueTask DisposeAsync() => host.DisposeAsync();

    [Fact]
    public async Task A_table_is_fetched_only_when_the_host_has_changed_it()
    {
        Assert.Equal(1, await Start());
        // New contents under the old mark "monday" must go unnoticed, so the next start still
        // gives 1.
        Serve("const_values", Value("2"));
        Assert.Equal(1, await Start());
        Assert.Equal(
            ["updates", "const_values", "updates"],
            host.Notes.Select(note => note.Replace("GET /Jsons/stg/", "").Replace(".json", ""))
        );

        Publish("const_values", "tuesday");
        Assert.Equal(2, await Start());
        // Without the saved copy the table is fetched even though its mark is still "tuesday".
        DataFiles.Saved.Delete("const_values");
        Serve("const_values", Value("3"));
        Assert.Equal(3, await Start());
    }

    [Fact]
    public async Task An_unreadable_table_counts_as_none_and_is_fetched_again()
    {
        Serve("const_values", "<html>");
        Assert.Null(await Start());
        // The mark has not changed since the failed start, so the bad answer cannot have been
        // recorded as up to date.
        Serve("const_values", Value("4"));
        Assert.Equal(4, await Start());
    }

    private static string Value(string value) => $$"""{"data": [{"key": "k", "value": "{{value}}", "more": 1}]}""";

    /// <summary>
    /// Null means that the table came out empty, which is how an unreadable one shows.
    /// </summary>
    private static async Task<int?> Start()
    {
        var manager = new MasterDataManager();
        await manager.InitializeAsync(TestContext.Current.CancellationToken);
        return manager.ConstValues.SingleOrDefault()?.ValueInt;
    }

    private void Serve(string table, string json) => host.Replies[$"/{table}.json"] = json;

    private void Publish(string table, string changed) =>
        Serve("updates", $$"""{"data": [{"table_name": "{{table}}", "update_at": "{{changed}}"}]}""");
}
