/*
 * Lays the challenge cards out in one row under contentRoot and shifts the whole row so that the
 * card at currentIndex sits in the middle. SetValues fills the cards, reusing earlier ones, and
 * picks the first focus. Both arrows go through MoveTo, which lets one move run at a time and
 * hands it to MoveToIndexAsync. SetValues, Stop and a finished move all end in Settle, which
 * derives the row's place, the focus and the arrows from currentIndex alone.
 */
using static Brelvox.Models.RivozoraResponse;

namespace Brelvox.UI.Rivozora;

/// <summary>The challenges as cards side by side. The one in the middle has the focus: only it is bright and takes taps.</summary>
public sealed class WorldCupChallengeCarouselView : Component
{
    /// <summary>
    /// Card i stands at i * 1260 in the row, so the row must stand at -1260 * i to centre it: card
    /// 2 is at 2520 and the row at -2520.
    /// </summary>
    private const float itemSpacing = 1260,
        moveDuration = 0.25f;

    private readonly Node contentRoot;
    private readonly PageArrows arrows;
    /// <summary>
    /// Only grows. Cards beyond the present number of challenges are switched off and kept for a
    /// later SetValues; activeItems is the part in use.
    /// </summary>
    private readonly List<WorldCupChallengeCarouselItemView> generatedItems = [];
    private List<WorldCupChallengeCarouselItemView> activeItems = [];
    private Routine? move;
    private Tween? slide;
    private int currentIndex;

    public WorldCupChallengeCarouselView(Node parent)
    {
        Make.Box(parent, "carousel", World.Current.CanvasSize).Add(this);
        // While it slides in, no card hangs out of it into the screen.
        Node.Add<ClipBox>();
        contentRoot = new Node("cards", Node);
        arrows = new PageArrows(Node, new Vector2(itemSpacing / 2, 0), OnClickedPrevious, OnClickedNext);
    }

    /// <param name="initialFocusStage">Without such a card the first one has the focus.</param>
    public void SetValues(
        Category[] categories,
        WorldCupChallengeActionState[] actionStates,
        Action<Stage> onPractice,
        Action<Stage> onPlay,
        Stage? initialFocusStage
    )
    {
        // A move still running would go on with an index that belongs to the old set of cards.
        Stop();
        // The count before the new card is added is also its index, so the third card is placed at
        // 2 * 1260 = 2520.
        while (generatedItems.Count < categories.Length)
            generatedItems.Add(new WorldCupChallengeCarouselItemView(contentRoot, generatedItems.Count * itemSpacing));
        foreach (var (index, item) in generatedItems.Index())
        {
            item.Node.SetActive(index < categories.Length);
            if (index < categories.Length)
                item.SetValues(categories[index], actionStates.ElementAtOrDefault(index), onPractice, onPlay);
        }
        activeItems = generatedItems[..categories.Length];
        // FindIndex gives -1 when no card has the stage, and Max turns that into the first card.
        currentIndex = Math.Max(0, activeItems.FindIndex(item => item.HasStage(initialFocusStage)));
        Settle();
    }

    /// <summary>A move that has not arrived yet is taken back.</summary>
    public void Stop()
    {
        // Both have to end before Settle: the routine would go on to change currentIndex, and the
        // tween would go on moving the row.
        move?.Stop();
        slide?.Kill();
        generatedItems.ForEach(item => item.StopTweens());
        Settle();
        arrows.Stop();
    }

    public Task PlayPlayButtonUnlockFlowAsync(Stage stage) =>
        CardOf(stage)?.PlayPlayButtonUnlockFlowAsync() ?? Task.CompletedTask;

    public Task PlayRankAnimationAsync(Stage stage, int previousRank, int currentRank) =>
        CardOf(stage)?.Emblem.PlayRankAnimationAsync(previousRank, currentRank) ?? Task.CompletedTask;

    public void OnClickedPrevious() => MoveTo(currentIndex - 1);

    public void OnClickedNext() => MoveTo(currentIndex + 1);

    /// <summary>
    /// Looks only at the cards in use, since a switched-off one may still hold a stage from an
    /// earlier SetValues.
    /// </summary>
    private WorldCupChallengeCarouselItemView? CardOf(Stage stage) => activeItems.Find(item => item.HasStage(stage));

    private void MoveTo(int nextIndex)
    {
        // The pattern lets a move start when there was none yet or the last one is over. Steps
        // past either end are dropped: with three cards, 2 + 1 = 3 does nothing.
        if (move is not { IsOver: false } && nextIndex >= 0 && nextIndex < activeItems.Count)
            move = Run(() => MoveToIndexAsync(nextIndex));
    }

    private async Task MoveToIndexAsync(int nextIndex)
    {
        arrows.Show(nextIndex, activeItems.Count, takesTaps: false);
        foreach (var (index, item) in activeItems.Index())
        {
            // Input goes off on all cards, the coming one too, until Settle sets the focus anew.
            item.Node.TakeInput(false);
            item.FadeFocusAsync(index == nextIndex, moveDuration);
        }
        // Not awaited, so the old card's buttons shrink while the row slides.
        activeItems[currentIndex].ScaleActionAreaAsync(visible: false);
        await (slide = contentRoot.AnchoredXTo(-itemSpacing * nextIndex, moveDuration).Ease(Ease.OutCubic).RealTime());
        // Changes only after the slide. Stop during the slide therefore returns to the old card,
        // and Stop during the growing of the buttons keeps the new one.
        currentIndex = nextIndex;
        await activeItems[currentIndex].ScaleActionAreaAsync(visible: true);
        Settle();
    }

    private void Settle()
    {
        contentRoot.Anchored = new Vector2(-itemSpacing * currentIndex, 0);
        foreach (var (index, item) in activeItems.Index())
            item.SetFocused(index == currentIndex);
        arrows.Show(currentIndex, activeItems.Count);
    }
}
