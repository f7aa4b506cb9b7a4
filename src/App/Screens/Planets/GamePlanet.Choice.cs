/*
 * Lets the child add a game to the planet: a tile on the shelf opens the selection view, a
 * playable game there opens the decision view, and deciding posts the choice. The scene is then
 * loaded anew, and the static SelectedContentQtypes carries the choice across so that the new tile
 * can be animated. PrepareGameSelection needs the planet's reply and both views to be there.
 */
using R3;

namespace Brelvox.UI.GamePlanets;

// The child adds a game of its own choice.
public abstract partial class GamePlanet
{
    /// <summary>The game just added to a planet. It pops in when the scene has been loaded anew.</summary>
    private static readonly Dictionary<SpaceResponse.Planets.Planet, string> SelectedContentQtypes = [];

    /// <summary>
    /// Ends the views' showing and hiding when the planet is destroyed.
    /// </summary>
    private readonly CancellationTokenSource life = new();
    private GameSelectionView gameSelectionView = null!;
    private GameDecisionView gameDecisionView = null!;

    protected override void OnDestroyed()
    {
        life.Cancel();
        life.Dispose();
    }

    private void PrepareGameSelection()
    {
        if (Reply.contents.Length == 0)
            return;
        // At exactly MostGamesForChoice games the tile is still offered; with one more it is left
        // out.
        if (Reply.contents.Length <= MostGamesForChoice)
            Shelf.Grid.AddGameSelectionElement(
                false,
                () =>
                {
                    Shelf.Rest(RestSeconds);
                    ShowGameSelectionView();
                }
            );
        gameSelectionView.Initialize(Reply.content_candidates);
    }

    private void ListenToChoice()
    {
        var token = life.Token;
        gameSelectionView.OnCloseAsObservable.Subscribe(_ => Run(() => gameSelectionView.HideAsync(token)));
        gameSelectionView
            .OnGameSelectAsObservable.Where(content => content.can_play)
            .Subscribe(content =>
            {
                gameDecisionView.Initialize(content);
                Run(() => gameDecisionView.ShowAsync(token));
            });
        gameDecisionView.OnCloseAsObservable.Subscribe(_ => Run(() => gameDecisionView.HideAsync(token)));
        gameDecisionView.OnGameDecideAsObservable.Subscribe(content => Run(() => PostSelectionGameRoutine(content.q_type)));
    }

    private void ShowGameSelectionView() => Run(() => gameSelectionView.ShowAsync(life.Token));

    private async Task PostSelectionGameRoutine(string qtype)
    {
        // The veil and the request run side by side, and the scene is replaced once both are done.
        // A quick reply waits for the veil; after a slow one the flag is already set.
        var isCovered = false;
        SceneLoader.Instance.LoadingGradient(true, VeilTime, () => isCovered = true);
        // A cancelled request has led the child elsewhere.
        if (!await Reply.PostSelectionContent(qtype))
            return;
        await Wait.Until(() => isCovered);
        // Stored before the reload, since this object goes with the scene. A newer choice for the
        // same planet overwrites the older one.
        SelectedContentQtypes[Code] = qtype;
        SceneLoader.Instance.Replace(Scenes.Current, false);
    }

    private async Task PlayGameSelectedAnimation()
    {
        if (Shelf.TileOf(SelectedContentQtypes.GetValueOrDefault(Code)) is not { } tile)
            return;
        await tile.PlaySelectedAnimation();
        // Forgotten once played, so later visits don't repeat the animation.
        SelectedContentQtypes.Remove(Code);
    }
}
