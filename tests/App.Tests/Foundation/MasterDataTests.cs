using System.Net;
using System.Net.Sockets;
using System.Text;
using Brelvox.Constants;
using Brelvox.Engine.Storage;
using Brelvox.Managers;
using Brelvox.Models.MasterData;

namespace Brelvox.Tests.Foundation;

public sealed class MasterDataTests : IDisposable
{
    private readonly HttpListener host = new();
    private readonly Dictionary<string, string> tables = new() { ["const_values"] = Value("1") };
    private readonly List<string> asked = [];

    public MasterDataTests()
    {
        PlayerData.Open(null);
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            Urls.SERVER_URL = $"http://{free.LocalEndpoint}";
        }
        host.Prefixes.Add(Urls.SERVER_URL + "/");
        host.Start();
        _ = Serve();
        Publish("const_values", "monday");
    }

    public void Dispose() => host.Close();

    [Fact]
    public async Task A_table_is_fetched_only_when_the_host_has_changed_it()
    {
        Assert.Equal(1, await Start());
        tables["const_values"] = Value("2");
        Assert.Equal(1, await Start());
        Assert.Equal(["updates", "const_values", "updates"], asked);

        Publish("const_values", "tuesday");
        Assert.Equal(2, await Start());
        DataFiles.Saved.Delete("const_values");
        tables["const_values"] = Value("3");
        Assert.Equal(3, await Start());
    }

    [Fact]
    public async Task An_unreadable_table_leaves_the_last_good_one()
    {
        await Start();
        Publish("const_values", "tuesday");
        tables["const_values"] = "<html>";
        Assert.Equal(1, await Start());
        tables["const_values"] = Value("4");
        Assert.Equal(4, await Start());
    }

    private static string Value(string value) => $$"""{"data": [{"key": "k", "value": "{{value}}", "more": 1}]}""";

    private static async Task<int> Start()
    {
        var manager = new MasterDataManager();
        await manager.InitializeAsync(TestContext.Current.CancellationToken);
        return Assert.Single(manager.ConstValues).ValueInt;
    }

    private void Publish(string table, string changed) => tables["updates"] = $$"""{"data": [{"table_name": "{{table}}", "update_at": "{{changed}}"}]}""";

    private async Task Serve()
    {
        while (host.IsListening)
        {
            var context = await host.GetContextAsync();
            var table = context.Request.Url!.AbsolutePath.Replace("/Jsons/stg/", "", StringComparison.Ordinal).Replace(".json", "", StringComparison.Ordinal);
            asked.Add(table);
            context.Response.Close(Encoding.UTF8.GetBytes(tables[table]), willBlock: false);
        }
    }
}
