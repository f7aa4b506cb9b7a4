namespace Brelvox.UI.School;

/// <summary>How the menus of the schools and the kids' store arrive and leave: behind the gradient veil.</summary>
public abstract class SchoolScreen : Component
{
    protected const float VeilTime = 0.3f;

    private const float BeforeUncovering = 0.1f;

    protected static void GoTo(string scene) => PlayExit.To(scene, addToBackQueue: true);

    protected override void OnStart() =>
        After(BeforeUncovering, () => SceneLoader.Instance.LoadingGradient(false, VeilTime, OnUncovered));

    protected virtual void OnUncovered() { }
}
