using R3;

namespace Brelvox.UI;

/// <summary>A step in choosing a further game. It only tells of a choice or of the wish to go back; its opener closes it.</summary>
public abstract class GameChoiceView : Component
{
    private readonly Subject<Unit> closeSubject = new();

    public Observable<Unit> OnCloseAsObservable => closeSubject;

    protected Subject<ZuvaruvideResponse.Content> Chosen { get; } = new();

    protected CanvasGroup cgMine => Node.Group();

    public void OnCloseButtonClicked() => closeSubject.OnNext(Unit.Default);

    protected override void OnDestroyed()
    {
        Chosen.Dispose();
        closeSubject.Dispose();
    }

    protected void SetVisible(bool visible)
    {
        cgMine.Alpha = visible ? 1 : 0;
        cgMine.CatchesPointer = visible;
    }
}
