/*
 * Runs the game in which one of several items is carried into the hole of a jelly. Furnish builds
 * slots and jelly; Initialize reads the puzzle, passes it to the jelly and returns the items to
 * offer. TryItem slides an item into the hole, then either celebrates and submits or sends it back
 * and reports a wrong answer. The jelly's own tweens are left to JellyShapeJellyBody.
 */
using Games.Kit.Dragging;

namespace Games.JellyShape;

/// <summary>The child carries the item whose outline fits the hole to the jelly.</summary>
[Game("jellyshape")]
public sealed class JellyShapeController : ItemGame
{
    private const float SlideSeconds = 0.4f;

    private JellyShapePuzzle puzzle = null!;
    private JellyShapeJellyBody jellyBody = null!;

    protected override Node Target => jellyBody.Node;

    public override void Furnish()
    {
        Furnish(GameScreen.CreateWide(Node));
        useRestart = true;
        Screen.AddLandscape(Colour.Hex("#ffd9a8"), Art("kitchen"));
        var slots = new SelectAreas
        {
            Places = new CellField(JellyShapePuzzle.Slots, 1, 250),
            Frame = Art("doily"),
            RestScale = 0.5f,
        };
        selectAreas = Make.Box(Screen.Panel, "slots", Vector2.Zero, new Vector2(0, -238)).Add(slots);
        jellyBody = Make.Box(Screen.Panel, "jelly", new Vector2(620, 460), new Vector2(0, 125)).Add<JellyShapeJellyBody>();
    }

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
        // Judged only after the slide, so right and wrong items move alike until they reach the
        // hole.
        await (item.itemNum == puzzle.answer ? CorrectAnimation() : InCorrectAnimation(item));
    }

    private async Task CorrectAnimation()
    {
        Buddy.Cheer();
        // The items are hidden by the callback and not at once, so the right one stays in the hole
        // while the jelly wobbles.
        jellyBody.JellyShakeAnimation(onSplash: () => selectAreas.items.ForEach(item => item.Node.SetActive(false)));
        // The jelly's sequence is not awaited: the answer goes in after 1 second, while the splash
        // comes at about 1.35.
        await Wait.Seconds(1);
        await SubmitAnswer(true, null);
    }

    private async Task InCorrectAnimation(SlotItem item)
    {
        Buddy.Startle();
        await Wait.Seconds(0.2);
        // Only scheduled here, so the item starts back first and the hole pulses 0.1 seconds
        // later.
        After(0.1, jellyBody.EmphasizeShape);
        await ReturnSelectArea(item);
        IncorrectAnswerFinished();
    }
}
