using Games.Kit.Dragging;

namespace Games.JellyShape;

/// <summary>The child carries the item whose outline fits the hole to the jelly.</summary>
public sealed class JellyShapeController : ItemGame
{
    private const float SlideSeconds = 0.4f;

    private JellyShapePuzzle puzzle = null!;

    public required JellyShapeJellyBody jellyBody { get; init; }

    protected override Node Target => jellyBody.Node;

    protected override IReadOnlyList<ItemCode?> Initialize(JsonMap question)
    {
        puzzle = JellyShapePuzzle.Read(question);
        jellyBody.Initialize(puzzle);
        return puzzle.itemList;
    }

    protected override Picture PictureOf(ItemCode item) => Art(JellyShapePuzzle.PictureName(item));

    protected override Node SeatOf(ItemCode item) => jellyBody.holeRect;

    protected override async Task StartAnimation()
    {
        await Wait.Seconds(0.1);
        jellyBody.StartAnimation();
    }

    protected override void ItemPressed() => Play("drag");

    protected override void ItemReturns() => Play("incorrect");

    protected override async Task TryItem(SlotItem item)
    {
        await item.FlyTo(jellyBody.holeRect, SlideSeconds);
        await (item.itemNum == puzzle.answer ? CorrectAnimation() : InCorrectAnimation(item));
    }

    private async Task CorrectAnimation()
    {
        Buddy.Cheer();
        jellyBody.JellyShakeAnimation(onSplash: () => selectAreas.items.ForEach(item => item.Node.SetActive(false)));
        await Wait.Seconds(1);
        await SubmitAnswer(true, null);
    }

    private async Task InCorrectAnimation(SlotItem item)
    {
        Buddy.Startle();
        await Wait.Seconds(0.2);
        After(0.1, jellyBody.EmphasizeShape);
        await ReturnSelectArea(item);
        IncorrectAnswerFinished();
    }
}
