/*
 * Presents one game in a growing window and reports when its button is pressed. The opener calls
 * Initialize to fill card and stages, awaits ShowAsync, and calls HideAsync once
 * OnGameDecideAsObservable or OnCloseAsObservable has fired. A button press alone leaves the
 * window open.
 */
using R3;

namespace Brelvox.UI;

/// <summary>One game that could be added, with a button to take it.</summary>
public sealed class GameDecisionView : GameChoiceView
{
    private GrowingWindow window = null!;
    private GameCard card = null!;
    private StageGridController stageGridController = null!;
    private ZuvaruvideResponse.Content? shown;

    public Observable<ZuvaruvideResponse.Content> OnGameDecideAsObservable => Chosen;

    public static GameDecisionView Create(Node parent) => Make.Cover(parent, "GameDecisionView").Add<GameDecisionView>();

    public void Initialize(ZuvaruvideResponse.Content content)
    {
        // Kept for the button, which is built before any game is known and reads this field only
        // when pressed.
        shown = content;
        stageGridController.SetStages(content.stages, null);
        card.Set(content.q_type, ZuvaruvideResponse.Content.GetKindIndex(content.kind));
        SetVisible(false);
    }

    public async Task ShowAsync(CancellationToken token)
    {
        // Must come before the window opens, or its growing would go unseen.
        SetVisible(true);
        card.ShowPreview();
        await window.Open().Until(token);
    }

    public async Task HideAsync(CancellationToken token)
    {
        card.HidePreview();
        await window.Close().Until(token);
        // Waits for the window to close. On a cancelled token Until throws, and this step is not
        // reached.
        SetVisible(false);
    }

    public void OnDecideButtonClicked(ZuvaruvideResponse.Content content) => Chosen.OnNext(content);

    protected override void OnCreated()
    {
        window = new GrowingWindow(Node);
        card = new GameCard(window.Content, OnCloseButtonClicked);
        stageGridController = StageGridController.Create(card.Footer, new Vector2(-270, 10));
        stageGridController.Node.Zoom = 0.74f;
        Make.Button(
            card.Footer,
            "orange",
            LocalText.Get("ジンドトピア/これにする"),
            new Vector2(480, 160),
            new Vector2(440, 10),
            () =>
            {
                if (shown is not null)
                    OnDecideButtonClicked(shown);
            }
        );
        SetVisible(false);
    }
}
