using Brelvox.Engine.Net;
using Brelvox.HTTP;
using Brelvox.Models.MasterData;

namespace Brelvox.Managers;

/// <summary>Small tables from the asset host. Each is kept on this computer and fetched again only when the host has changed it.</summary>
public sealed class MasterDataManager
{
    private MasterDataArray<MasterDataUpdate> _updates = new();
    private MasterDataArray<MasterDataUpdate> _localUpdates = new();
    private MasterDataArray<MasterDataConstValue> _constValues = new();

    public static MasterDataManager Instance { get; } = new();

    public MasterDataUpdate[] Updates => _updates.data;

    public MasterDataConstValue[] ConstValues => _constValues.data;

    /// <summary>The local server is an asset host too.</summary>
    private static string Host => Settings.Text("asset_host", Urls.SERVER_URL);

    public async Task InitializeAsync(CancellationToken cancellationToken = default)
    {
        _updates = await LoadFromWebAsync<MasterDataUpdate>(MasterDataConstant.Names.Updates, cancellationToken) ?? new();
        _localUpdates =
            JsonRecord.Read<MasterDataArray<MasterDataUpdate>>(Preferences.Text(PlayerPrefsKey.MASTAER_DATA_UPDATE_HISTORY))
            ?? new();
        _constValues = await LoadAsync<MasterDataConstValue>(MasterDataConstant.Names.ConstValues, cancellationToken) ?? new();
    }

    /// <returns>Null when the table can't be had at all.</returns>
    public async Task<MasterDataArray<T>?> LoadAsync<T>(string name, CancellationToken cancellationToken = default)
        where T : IMasterData
    {
        var local = Array.Find(_localUpdates.data, row => row.table_name == name);
        var update = Array.Find(_updates.data, row => row.table_name == name);
        if (local != null && update != null && local.update_at == update.update_at && LoadFormLocal<T>(name) is { } kept)
            return kept;

        if (await LoadFromWebAsync<T>(name, cancellationToken) is not { } table)
            return null;
        if (update == null || !DataFiles.Saved.WriteText(name, JsonRecord.Write(table)))
            return table;
        if (local == null)
            _localUpdates.data = [.. _localUpdates.data, local = new MasterDataUpdate { table_name = name }];
        local.update_at = update.update_at;
        Preferences.Set(PlayerPrefsKey.MASTAER_DATA_UPDATE_HISTORY, JsonRecord.Write(_localUpdates));
        return table;
    }

    private static MasterDataArray<T>? LoadFormLocal<T>(string name)
        where T : IMasterData
    {
        if (Read<T>(DataFiles.Saved.ReadText(name)) is not { } table)
            return null;
        Log.Info($"[MasterData] Local Loading : {name}");
        return table;
    }

    private static async Task<MasterDataArray<T>?> LoadFromWebAsync<T>(string name, CancellationToken cancellationToken)
        where T : IMasterData
    {
        var address = $"{Host}/Jsons/stg/{name}";
        if (!address.Contains(".json", StringComparison.Ordinal))
            address += ".json";
        var reply = await Http.Send(new HttpCall(address), cancellationToken);
        if (reply.Outcome == HttpOutcome.Answered && Read<T>(reply.Text) is { } table)
        {
            Log.Info($"[MasterData] Web Loading: {name}");
            return table;
        }
        var error = reply.Outcome == HttpOutcome.Answered ? "The table can't be read." : reply.Error;
        // The dialog only tells: whichever button closes it, the game goes on with what it has.
        var dialog = World.Current.Scene.GetBelow<ErrorPopup>(alsoInactive: true);
        if (dialog is { IsOpen: false })
            _ = dialog.Show(Scenes.Current, address, "", reply.Text, error, timeout: false);
        else
            Log.Error($"Could not load Serif model: {error}");
        return null;
    }

    /// <summary>A text that holds no table counts as none.</summary>
    private static MasterDataArray<T>? Read<T>(string? json)
        where T : IMasterData =>
        Json.TryParseMap(json) is { } map && map.TryGetValue("data", out var rows) && rows is List<object?>
            ? JsonRecord.Read<MasterDataArray<T>>(map)
            : null;
}
