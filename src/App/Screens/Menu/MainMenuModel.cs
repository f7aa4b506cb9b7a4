using R3;
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.UI.Menu;

public enum MainMenuState
{
    DataReady,
    DataInitialized,
}

/// <summary>What the server said at this visit of the main menu, and the planet the child looks at. The menu's parts wait for it to be ready.</summary>
public sealed class MainMenuModel : Component
{
    private static readonly ReactiveProperty<Planet> focusPlanetCode = new(Planet.none);

    private readonly ReactiveProperty<MainMenuState> state = new(MainMenuState.DataReady);

    /// <summary>Outlives the scene: who comes back from a planet finds it still in the window.</summary>
    public static ReadOnlyReactiveProperty<Planet> FocusPlanetCode => focusPlanetCode;

    public ReadOnlyReactiveProperty<MainMenuState> State => state;

    public SpaceResponse SpaceResponse { get; set; } = new();

    /// <summary>Null while the contest planet is undiscovered.</summary>
    public SpaceResponse.TaikaiInfo? Contest => GetPlanetDataByCode(Planet.taikai)?.taikai;

    /// <summary>A contest can be played, or its results can be seen.</summary>
    public bool IsContestOn => Contest?.status is SpaceResponse.TaikaiInfo.Status.open or SpaceResponse.TaikaiInfo.Status.result;

    public static void SetFocusPlanetCode(Planet code) => focusPlanetCode.Value = code;

    public void SetState(MainMenuState value) => state.Value = value;

    /// <returns>False when the request was cancelled.</returns>
    public async Task<bool> GetDataAsync()
    {
        var request = new SpaceResponse();
        if (!await request.GetContents())
            return false;
        SpaceResponse = request.NewResponse!;
        return true;
    }

    /// <returns>Null for a planet that the child has not discovered.</returns>
    public SpaceResponse.Planets? GetPlanetDataByCode(Planet code) =>
        Array.Find(SpaceResponse.planets, planet => planet.id == code);

    public bool ExistsDungeon() => GetPlanetDataByCode(Planet.dungeon) is not null;

    public bool ExistsVazirorerez() => GetPlanetDataByCode(Planet.vazirorerez) is not null;

    public bool IsDungeonDiscovered() => GetPlanetDataByCode(Planet.dungeon)?.dungeon?.is_first == true;

    public bool IsVazirorerezDiscovered() => GetPlanetDataByCode(Planet.vazirorerez)?.extra?.is_first == true;

    public bool ExistsNewQuestion() => SpaceResponse.expedition is { type: not SpaceResponse.Expedition.Finding.none };

    /// <summary>Turns to the planet on which the expedition's find lies.</summary>
    public void SetFocusPlanetCodeByExpedition()
    {
        switch (SpaceResponse.expedition)
        {
            case { type: SpaceResponse.Expedition.Finding.content } found:
                SetFocusPlanetCode(found.treasure?.kind == "premium" ? Planet.premium : Planet.zindo);
                break;
            case { type: SpaceResponse.Expedition.Finding.dungeon }:
                SetFocusPlanetCode(Planet.dungeon);
                break;
        }
    }
}
