/*
 * Builds the heading, the carousel and the button to the results, and places them for one of two
 * cases. SetSectionsVisible puts them at rest, ready to use. PrepareSectionsForSceneIntro puts the
 * carousel outside the screen and shrinks the button to nothing, and PlaySectionsIntroAsync has to
 * follow to bring both in.
 */
namespace Brelvox.UI.Rivozora;

/// <summary>The world cup's challenges, and the way to its results.</summary>
public sealed class WorldCupTopView : ContestTopView
{
    private const float carouselIntroDuration = 0.2f,
        CarouselIntroOutsideMargin = 100;

    private readonly Node resultButton;

    public WorldCupTopView(Node parent, Node sky, Action onClickedResult)
        : base(parent, sky, "worldcup")
    {
        Heading.Text = LocalText.Get("プレイ/ワールドカップ");
        Make.Ornament(Rosette(-1, "#ffd24a").Node, "icons/trophy", 124);
        carouselView = new WorldCupChallengeCarouselView(Node);
        // The press effect scales the button, so the intro scales a holder.
        resultButton = new Node("result button", Node) { Anchored = new Vector2(0, -458) };
        var button = Make.Button(
            resultButton,
            "purple",
            LocalText.Get("diziz/けっかをみる"),
            new Vector2(440, 104),
            default,
            onClickedResult
        );
        Make.Ornament(button.Node, "icons/ranking", 96, new Vector2(-205, 12));
    }

    public WorldCupChallengeCarouselView carouselView { get; }

    /// <summary>
    /// The carousel is as wide as the canvas and rests at 0, so a full width plus the margin clears
    /// the screen. On a canvas 1920 wide it starts at 2020, with its left edge 100 beyond the right
    /// border.
    /// </summary>
    private static float GetCarouselIntroStartPosition() => World.Current.CanvasSize.X + CarouselIntroOutsideMargin;

    public override void SetVisible(bool visible)
    {
        // Ends a move between cards first, so that the carousel is settled on one card when it is
        // shown again.
        if (!visible)
            carouselView.Stop();
        base.SetVisible(visible);
    }

    public void SetSectionsVisible(bool showCarousel, bool showResultButton)
    {
        PlaceCarousel(showCarousel, 0);
        SetSection(resultButton, showResultButton, zoom: 1);
    }

    public void PrepareSectionsForSceneIntro(bool showCarousel, bool showResultButton)
    {
        PlaceCarousel(showCarousel, GetCarouselIntroStartPosition());
        SetSection(resultButton, showResultButton, zoom: 0);
    }

    /// <summary>
    /// Both run side by side, and the task is done when the slower one is.
    /// </summary>
    protected override Task PlaySectionsIntroAsync() =>
        Task.WhenAll(PlaySectionIntroAsync(resultButton, SectionIntroInterval), PlayCarouselIntroSlideAsync());

    private void PlaceCarousel(bool visible, float x)
    {
        carouselView.Node.SetActive(visible);
        carouselView.Node.Anchored = new Vector2(x, 0);
    }

    private async Task PlayCarouselIntroSlideAsync()
    {
        // A hidden carousel has no slide to wait for, so the task ends at once.
        if (carouselView.Node.ActiveSelf)
            await carouselView
                .Node.AnchoredXTo(0, carouselIntroDuration)
                .From(GetCarouselIntroStartPosition())
                .Ease(Ease.OutCubic)
                .RealTime();
    }
}
