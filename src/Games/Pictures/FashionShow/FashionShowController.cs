/*
 * Runs the dressing game, from building the stage to sending the answer. For each question
 * Initialize clears the last show and makes a new board, which keeps count of what is still
 * missing; StartAnimation then presents the photo. A dropped item goes through TryItem, which ends
 * in one of three ways: a miss flies back, a hit leaves the round open, and the last hit starts
 * the goal show. GoalAnimation submits the answer once the balloons are gone.
 */
using Games.Kit.Dragging;

namespace Games.FashionShow;

/// <summary>The child dresses the model as on the photo. The answer goes out when the last balloon of the show has popped.</summary>
[Game("fashionshow", Preview = 6)]
public sealed class FashionShowController : ItemGame
{
    /// <summary>Units a second at which an item slides to its place.</summary>
    private const float Speed = 500;

    private static readonly BalloonTemplate[] balloons =
    [
        new("#ff6f8b", new(-540, -230), new(0.5f, 4.6f), 2.4f),
        new("#ffd84d", new(-300, -270), new(-0.4f, 5.2f), 3),
        new("#7fe08a", new(-200, -170), new(-0.7f, 4.4f), 2.1f),
        new("#6cc6ff", new(220, -250), new(0.4f, 4.8f), 3.3f),
        new("#d29bff", new(400, -180), new(-0.5f, 4.2f), 2.7f),
        new("#ffa85a", new(560, -260), new(-0.3f, 6), 1.8f),
    ];

    private FashionShowBoard board = null!;
    private int balloonCount;
    private Node balloonArea = null!;
    private FashionShowPhoto photo = null!;
    private FashionShowPlayer player = null!;
    private FashionShowAudiences audiences = null!;

    protected override Node Target => player.Node;

    public override void Furnish()
    {
        useRestart = true;
        Furnish(GameScreen.CreateWide(Node));
        var panel = Screen.Panel;
        var hall = Screen.AddLandscape(Colour.Hex("#ffd98a"), Art("stage")).Node;
        var stalls = Make.Box(hall, "stalls", Vector2.Zero, new Vector2(0, -320));
        var heads = Art("audience");
        audiences = Make.Picture(stalls, heads, "audience", heads.Size).Node.Add<FashionShowAudiences>();
        player = FashionShowPlayer.Create(panel, new Vector2(0, 15));
        var slots = new SelectAreas
        {
            Places = new CellField(2, FashionShowBoard.Slots / 2, 215),
            Frame = Art("shelf"),
            RestScale = 0.8f,
        };
        selectAreas = Make.Box(panel, "slots", Vector2.Zero, new Vector2(425, 30)).Add(slots);
        // Children made later are drawn above earlier ones: the photo held up in the middle covers
        // the model and the shelves, and the balloons float over them all.
        photo = Make.Box(panel, "photo", new Vector2(520, 760)).Add<FashionShowPhoto>();
        balloonArea = new Node("balloons", panel);
    }

    protected override IReadOnlyList<ItemCode?> Initialize(JsonMap question)
    {
        // A popped balloon only hides its picture; its node stays until it is cleared here.
        balloonArea.DestroyChildren();
        player.Initialize();
        audiences.Initialize();
        board = new FashionShowBoard(question);
        photo.Initialize(board);
        return board.itemList;
    }

    protected override Picture PictureOf(ItemCode item) => Art(Wardrobe.PictureName(item));

    protected override Node SeatOf(ItemCode item) => player.AreaOf(item);

    protected override async Task StartAnimation()
    {
        photo.PhotoAnimation();
        // A fixed time, not tied to the photo's own sequence, so change the two together.
        await Wait.Seconds(1.3);
    }

    protected override void ItemReturns() => Play("return");

    protected override async Task TryItem(SlotItem item)
    {
        Play("release");
        var area = player.AreaOf(item.itemNum);
        // The distance is measured in the units of the item's place on the model: 250 of them take
        // 0.5 seconds.
        await item.FlyTo(area, area.ToLocal(item.Node.CanvasCentre).Length() / Speed);
        // This call also strikes the item off the missing ones, so make it just once for each
        // drop.
        if (!board.CheckCorrectItem(item.itemNum))
        {
            await MissClothePlayer(item);
            return;
        }
        // The board has no way to take a worn item back, so it must not be dragged off again.
        item.Node.Group().CatchesPointer = false;
        item.Node.PunchScale(0.12f, 0.25f, 1, 0);
        if (board.goalFlag)
            await GoalAnimation();
        else
            MoveFinished();
    }

    private async Task MissClothePlayer(SlotItem item)
    {
        player.SorrySprite();
        Buddy.Startle();
        await Wait.Seconds(0.5);
        player.NormalSprite();
        await ReturnSelectArea(item);
        photo.MistakeAnimation();
        IncorrectAnswerFinished();
    }

    private async Task GoalAnimation()
    {
        await Wait.Seconds(0.25);
        Play("audience");
        Buddy.Cheer();
        audiences.Animation();
        player.StartGoalAnimation();
        // Set before the balloons exist, since each one lowers it once when it is gone.
        balloonCount = balloons.Length;
        foreach (var template in balloons)
        {
            var balloon = new FashionShowBalloon
            {
                Template = template,
                Bursts = () => Play("pop"),
                Popped = () => balloonCount--,
            };
            Make.Box(balloonArea, "balloon", new Vector2(180, 270), template.Start).Add(balloon);
        }
        // Untouched, the last balloon bursts after 3.3 seconds and needs about 0.3 more for its
        // popping pictures.
        await Wait.Until(() => balloonCount == 0);
        await SubmitAnswer(true, null);
    }
}
