using R3;

namespace Brelvox.UI.Menu;

/// <summary>A part of the main menu. It stays blank until the menu's data is ready.</summary>
public abstract class MenuPart : Component
{
    private DisposableBag subscriptions;

    protected MainMenuModel Model { get; private set; } = null!;

    protected abstract void Initialize();

    /// <summary>Tells the value now and every later one, for as long as this part lives.</summary>
    protected void Observe<T>(Observable<T> source, Action<T> show) => source.Subscribe(show).AddTo(ref subscriptions);

    protected override void OnCreated() => Model = Node.GetAbove<MainMenuModel>()!;

    protected override void OnStart() =>
        Observe(Model.State.Where(state => state == MainMenuState.DataInitialized), _ => Initialize());

    protected override void OnDestroyed() => subscriptions.Dispose();
}
