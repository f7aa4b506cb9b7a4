/*
 * Walks the player from one question's room to the next through a 3D corridor drawn behind the
 * game. SetQuestion builds the first room and leaves ShowQuestion to its caller; for a later
 * question it starts ShowNextQuestion, which brings the key, opens the door, drives the camera,
 * swaps the halls and then calls ShowQuestion itself. Tweens act on cameraTransform, whose pose is
 * copied to the diorama each late frame. The fields first, hall and currentStage carry the state
 * between questions, so one walk has to end before the next begins.
 */
using Brelvox.Engine.Space;
using static Brelvox.UI.Dungeon.DungeonAudio;

namespace Brelvox.UI.Dungeon;

/// <summary>
/// The corridor behind the game, and the walk from room to room. It holds one hall at a time: the next is built beyond the door,
/// the camera travels into it, and then both are moved so that the camera is at rest again.
/// </summary>
public sealed partial class DungeonBackground : Component
{
    private static readonly Vector3 RestPosition = new(0, -0.8f, 0),
        RestAngles = new(-5, 0, 0);

    /// <summary>
    /// The power runs the turn ahead of the clock: at half the time 0.5 becomes about 0.64, and the
    /// sine ease makes that about 71% of the angle. Most of a corner is therefore turned early,
    /// while the camera still follows its path.
    /// </summary>
    private static readonly Ease cameraEase = Ease.OutExpo,
        cameraRotation = new(share => Ease.InOutSine.At(MathF.Pow(share, 0.65f)));

    private readonly DungeonView view;
    private readonly Diorama space;
    private readonly PaperSheet questionBackground;
    private readonly DungeonFloorPopup floorPopup;
    private readonly Node spider;
    private DungeonHall hall = null!;
    private bool first = true;

    public DungeonBackground(Node parent, DungeonView view)
    {
        this.view = view;
        var canvas = World.Current.CanvasSize;
        Make.Cover(parent, "corridor").Add(this);
        space = Make.Space(Node, canvas, Vector2.Zero, RestAngles, fieldOfView: 56);
        space.Near = 0.4f;
        cameraTransform = new Node("camera", space.Node) { Position = RestPosition, Angles = RestAngles };
        questionBackground = new PaperSheet(Node, new Vector2(canvas.X - 22, 924), new Vector2(0, -56));
        spider = DungeonArt.Put(Node, "spider").Node.Hidden();
        floorPopup = new DungeonFloorPopup(Node);
    }

    public enum Type
    {
        Straight,
        RightCorner,
        LeftCorner,
        Stairs,
    }

    public Node cameraTransform { get; }

    /// <summary>Only stairs change it.</summary>
    public DungeonStage currentStage { get; private set; } = null!;

    public bool CoversGame { get; private set; }

    private DungeonHeader Header => view.Header;

    /// <summary>
    /// The match is exact, and whatever matches no name, null included, gives a straight hall. That
    /// is also the way of "short", which SetQuestion compares a second time to choose the brief
    /// animation.
    /// </summary>
    public static Type ParseHall(string hall) =>
        hall switch
        {
            "rightcorner" => Type.RightCorner,
            "leftcorner" => Type.LeftCorner,
            "stairs" => Type.Stairs,
            _ => Type.Straight,
        };

    /// <summary>A new question has been loaded: the way to its room begins.</summary>
    public void SetQuestion(JsonMap question, int questionNum)
    {
        var color = DungeonColorTable.CalculateColor(questionNum);
        var stage = DungeonStage.ParseStage(color);
        var way = question.Text("dungeon_room");
        // The flag stays true until ShowQuestion has run to its end, so that must happen before
        // the next question is set, or this branch would be taken again.
        if (first)
            CreateFirstRoom(stage);
        else
            Run(() => ShowNextQuestion(ParseHall(way), way == "short", stage, color, questionNum), scope: null);
    }

    /// <summary>Unrolls the paper, shows the room's number and uncovers the game.</summary>
    /// <param name="onQuestionLoadedOverride">Instead of starting the clock again.</param>
    /// <param name="isFirstQuestion">The tower's first room gets the start banner.</param>
    public async Task ShowQuestion(bool shortAnimation, Action? onQuestionLoadedOverride, bool isFirstQuestion)
    {
        if (isFirstQuestion)
        {
            floorPopup.StartAnimation(1, false, Colour.Black);
            await Sound(NewStage, then: 2);
        }
        if (shortAnimation)
        {
            questionBackground.Unroll(0.1f);
            await Wait.Seconds(0.1);
        }
        else
        {
            questionBackground.FlyIn();
            await Sound(PaperShutsugen, then: 0.3);
            await Sound(PaperIdo, then: 1);
            await Sound(PaperOpen, then: 0.7);
        }
        view.SetNextNumber();
        if (!shortAnimation)
            await Header.PresentRoomNumber();
        CoverGame(false);
        if (first)
            Header.TogglePermanent(true);
        Header.ToggleHidable(true);
        Header.ToggleRoomNumbers(true);
        await Wait.Seconds(0.15);
        MondaiStart.Play();
        // Cleared only here, since the header's permanent part is switched on above by the old
        // value.
        first = false;
        if (onQuestionLoadedOverride is not null)
            onQuestionLoadedOverride();
        else
            view.ToggleTimer(false);
    }

    public async Task ClearQuestion(bool final)
    {
        // After the last question the permanent part of the header goes too; otherwise it stays
        // and only the hidable part makes way for the walk.
        if (final)
            Header.TogglePermanent(false);
        Header.ToggleHidable(false);
        await Sound(MondaiChangeColor, then: 0.15);
        CoverGame(true);
    }

    public void HideBackground()
    {
        questionBackground.Node.SetActive(false);
        CoverGame(true);
    }

    /// <summary>
    /// The camera follows the node only through this copy, so a pose written straight to the space
    /// would be overwritten in the next late frame.
    /// </summary>
    protected override void OnLateFrame() =>
        (space.CameraPosition, space.CameraAngles) = (cameraTransform.Position, cameraTransform.Angles);

    private static async Task Sound(DungeonAudio sound, double then)
    {
        sound.Play();
        await Wait.Seconds(then);
    }

    /// <summary>The game goes on living while it is covered: it loads its next question meanwhile.</summary>
    private void CoverGame(bool cover)
    {
        // Transparency and input change together: a game that can't be seen must not take touches,
        // though it stays active.
        CoversGame = cover;
        view.PlaceForGame.Group().Alpha = cover ? 0 : 1;
        view.PlaceForGame.TakeInput(!cover);
    }

    private void CreateFirstRoom(DungeonStage stage)
    {
        currentStage = stage;
        hall = CreateHall(Type.Straight, stage);
        CoverGame(true);
    }

    /// <summary>
    /// Only stairs use nextStage; the other halls are painted in currentStage, which must therefore
    /// be set before the first call.
    /// </summary>
    private DungeonHall CreateHall(Type type, DungeonStage nextStage)
    {
        if (type == Type.Stairs)
        {
            var stairs = new DungeonStairsHall(space.Node);
            // The lower half needs the old floor and the upper half the new one, so currentStage
            // may move on only after this call.
            stairs.SetMaterials(currentStage, nextStage);
            currentStage = nextStage;
            return stairs;
        }
        var plan = type switch
        {
            Type.RightCorner => HallPlan.RightCorner,
            Type.LeftCorner => HallPlan.LeftCorner,
            _ => HallPlan.Straight,
        };
        var level = new DungeonHall(space.Node, plan);
        level.SetMaterials(currentStage);
        return level;
    }

    private async Task ShowNextQuestion(
        Type hallType,
        bool shortAnimation,
        DungeonStage nextStage,
        ColorName nextColor,
        int questionNum
    )
    {
        // The key is made before CreateHall can change currentStage, so even on the way to the
        // stairs its jewel has the colour of the floor being left.
        var key = await (shortAnimation ? ShowKeyBriefly() : ShowKey(StarShutsugen, KeyKaiten));
        Shoot(key);
        // The wait equals the key's flight of 0.2 s, so the door opens as the key arrives.
        await Sound(KeyShoot, then: 0.2);

        var nextHall = CreateHall(hallType, nextStage);
        // The next hall's entrance is laid at the current door, which is also where the camera's
        // first ride ends.
        nextHall.Node.Position = new Vector3(0, 0, HallPlan.RoomLength);
        hall.Run(() => hall.OpenDoors(false));
        cameraTransform.MoveZTo(HallPlan.RoomLength, 2).Ease(cameraEase);
        var isCorner = hallType is Type.RightCorner or Type.LeftCorner;
        // A corner waits 0.2 s less because TurnCorner spends 0.2 s on the spider before it moves
        // the camera: 1.8 + 0.2 = 2, the length of the ride to the door.
        await Sound(DoorOpen, then: isCorner ? 1.8 : 2);
        if (isCorner)
            await TurnCorner(hallType == Type.RightCorner);
        else if (hallType == Type.Stairs)
            await ClimbStairs(nextColor, questionNum);

        hall.Node.Destroy();
        hall = nextHall;
        ComeToRest(hallType);
        await Wait.FixedStep();
        await ShowQuestion(shortAnimation, null, false);
    }

    /// <summary>
    /// The waits add up to 1.6 s, as do the quick steps of DungeonKey.Appear (0.3 + 0.4 + 0.7 +
    /// 0.2), so the key has taken aim when it is returned.
    /// </summary>
    private async Task<DungeonKey> ShowKeyBriefly()
    {
        var key = BringKey(quickly: true);
        await Wait.Seconds(0.3);
        await Sound(StarShutsugen, then: 0.4);
        PutPaperAway();
        hall.LightTorches();
        await Wait.Seconds(0.2);
        await Sound(DungeonAudio.Lamp, then: 0.7);
        return key;
    }

    /// <summary>
    /// These waits make 4 s against 3.9 s for the slow form of DungeonKey.Appear; change the two
    /// together.
    /// </summary>
    private async Task<DungeonKey> ShowKey(DungeonAudio appearing, DungeonAudio turning)
    {
        var key = BringKey(quickly: false);
        await Wait.Seconds(0.3);
        await Sound(appearing, then: 0.4);
        await Sound(turning, then: 0.8);
        PutPaperAway();
        await Wait.Seconds(1);
        hall.LightTorches();
        await Sound(KeyHover, then: 0.2);
        await Sound(DungeonAudio.Lamp, then: 1.3);
        return key;
    }

    private DungeonKey BringKey(bool quickly)
    {
        questionBackground.RollUp();
        var key = new DungeonKey(space.Node, currentStage);
        key.Appear(quickly);
        After(0.4, () => Effects.Stars(Node));
        return key;
    }

    private void PutPaperAway()
    {
        questionBackground.Node.SetActive(false);
        Header.ToggleRoomNumbers(false);
    }

    private void Shoot(DungeonKey key)
    {
        key.Shoot();
        // Flight and shrinking take 0.3 s in all, so nothing is left to see when the node goes.
        After(0.5, key.Node.Destroy);
    }

    private async Task TurnCorner(bool right)
    {
        DropSpider();
        await Sound(SpiderDown, then: 0.2);
        cameraTransform.MoveZTo(48, 1).Ease(Ease.InSine);
        await Wait.Seconds(0.95);
        cameraTransform.TurnTo(RestAngles with { Y = right ? 90 : -90 }, 2).Ease(cameraRotation);
        // The path ends at the origin of the next room: the hall lies at z = 33 and its room at
        // (±12, 0, 27) within it, which gives z = 60.
        cameraTransform
            .MoveAlong([new(right ? 3 : -1, RestPosition.Y, 57), new(right ? 12 : -12, RestPosition.Y, 60)], 2)
            .Ease(Ease.OutSine);
        await Wait.Seconds(1);
        await Sound(SpiderUp, then: 1);
        spider.SetActive(false);
    }

    /// <summary>
    /// Drop, sway and climb last 0.8 + 1.3 + 0.6 = 2.7 s, within the 3.15 s that TurnCorner takes
    /// before it hides the spider. The climb starts at 2.1 s, close to the SpiderUp sound at 2.15
    /// s.
    /// </summary>
    private void DropSpider()
    {
        const float Ceiling = 540;
        // It hangs by the upper end of its thread, and starts wholly above the screen.
        spider.Pivot = new Vector2(0.5f, 1);
        spider.Anchored = new Vector2(Chance.Below(920) - 320, Ceiling + spider.Size.Y);
        spider.SetActive(true);
        Tween
            .Sequence(spider)
            .Append(spider.AnchoredYTo(Ceiling + 90, 0.8f).Ease(Ease.OutBack))
            .Append(spider.PunchAngles(new Vector3(0, 0, 7), 1.3f, 3))
            .Append(spider.AnchoredYTo(Ceiling + spider.Size.Y, 0.6f).Ease(Ease.InBack));
    }

    private async Task ClimbStairs(ColorName nextColor, int questionNum)
    {
        cameraTransform.MoveZTo(47, 1).Ease(Ease.InSine);
        cameraTransform.TurnTo(new Vector3(-15, 0, 0), 1).Ease(Ease.InSine);
        await Sound(Stairs, then: 0.95);
        // The height is that of the upper room, 40, with the resting camera's -0.8 added. The last
        // ride then ends at z = 115, which is 33 + 82, the room's origin.
        cameraTransform.MoveTo(new Vector3(0, 39.2f, 110), 3);
        await Wait.Seconds(2.95);
        cameraTransform.TurnTo(RestAngles, 1).Ease(Ease.InOutSine);
        cameraTransform.MoveZTo(115, 1).Ease(Ease.OutSine);
        await Wait.Seconds(1);
        floorPopup.StartAnimation(
            DungeonColorTable.CalculateFloorNum(questionNum),
            nextColor == ColorName.gold,
            DungeonColorTable.ParseColor(nextColor)
        );
        // The popup runs on its own for 1.9 s, so this wait outlasts it before the paper comes.
        await Sound(NewStage, then: 2);
    }

    /// <summary>Nothing seems to move: the hall takes the place in which the resting camera sees what the travelling one saw last.</summary>
    private void ComeToRest(Type hallType)
    {
        // Each case undoes the pose of the room within its hall, so that the room's origin lands
        // on zero. On a right corner the room stands at (12, 0, 27), turned by 90; turning the
        // hall by 270 brings that point to (-27, 0, 12), and the position (27, 0, -12) cancels it.
        var corner = HallPlan.AfterCorner;
        (hall.Node.Position, hall.Node.Angles) = hallType switch
        {
            Type.RightCorner => (new Vector3(corner.Z, 0, -corner.X), new Vector3(0, 270, 0)),
            Type.LeftCorner => (new Vector3(-corner.Z, 0, -corner.X), new Vector3(0, 90, 0)),
            Type.Stairs => (-HallPlan.AfterStairs, Vector3.Zero),
            _ => (Vector3.Zero, Vector3.Zero),
        };
        // A ride still running would pull the camera away from the pose set next.
        cameraTransform.KillTweens();
        (cameraTransform.Position, cameraTransform.Angles) = (RestPosition, RestAngles);
    }
}
