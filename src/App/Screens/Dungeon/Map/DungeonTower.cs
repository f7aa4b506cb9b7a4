/*
 * Builds a tower from its server record in two layers: the building under Node, and the path,
 * stones, sign and counter under info, before the grass. The constructor makes the parts and shows
 * or hides them by whether the tower is new or just unlocked; LoadData then draws the cleared
 * rooms, and Settle fits the tap area. One button takes the tap, and OnSelect hands a TowerChoice
 * to the map. The counts live in the record, which DungeonMap may turn back before construction
 * and ShowAnimation brings forward again.
 */
using Brelvox.UI.Menu;
using Record = Brelvox.Models.Dungeon.DungeonMapResponse.Dungeon.Dungeons;

namespace Brelvox.UI.Dungeon;

/// <summary>One tower of the map with its signs. It rises with each room that is cleared.</summary>
public sealed partial class DungeonTower : Component
{
    private const float BoardRestY = -94,
        BoardLean = 2,
        LowestY = -410,
        Rise = 490;

    private readonly DungeonMap map;
    private readonly Record towerData;
    private readonly bool justUnlocked;
    private readonly float boardRotation;
    private readonly TowerBody tower;
    private readonly Node info,
        gameBoard,
        stones,
        openInfo,
        newIcon,
        resetButton;
    private readonly Image titleBackground;
    private readonly Label title;
    private readonly RoomCounter counter;
    private readonly DungeonTowerButton button;

    /// <param name="towerNum">Its place in the row, from 0.</param>
    /// <param name="towerInfo">The layer before the grass, for the signs.</param>
    public DungeonTower(Node place, DungeonMap map, Record towerData, int towerNum, Node towerInfo, bool justUnlocked)
    {
        (this.map, this.towerData, this.justUnlocked) = (map, towerData, justUnlocked);
        // Comes first because the parts below hang on Node. The place must already have its X,
        // since info copies it once.
        place.Add(this);
        tower = new TowerBody(Node, towerData.number);
        info = new Node("info", towerInfo) { X = Node.X };
        var path = DungeonArt.Put(info, $"path_{towerNum % 3 + 1}", new Vector2(0, -425)).Node;
        var stonesSize = new Vector2(WidthOf(towerData) - 30, 120);
        stones = DungeonArt.Stretch(info, towerData.is_new ? "stones_new" : "stones", stonesSize, new Vector2(0, -245)).Node;

        // The sign stands beside a tower, and on the empty plot of a new one.
        var post = new Node("post", info)
        {
            Anchored = towerData.is_new ? new Vector2(0, -24) : new Vector2(stonesSize.X / 2 - 66, -128),
        };
        // The sign of a just unlocked tower waits high up at 1100, from where ShowUnlockable lets
        // it fall.
        gameBoard = DungeonArt
            .Put(post, "sign", new Vector2(0, justUnlocked ? 1100 : BoardRestY), towerData.is_new ? 1.3f : 0.72f)
            .Node;
        // Neighbouring signs lean opposite ways: -2 degrees for towers 0 and 2, and 2 for tower 1.
        gameBoard.Angle = boardRotation = towerNum % 2 == 1 ? BoardLean : -BoardLean;
        var icon = GamePreview.Thumbnail(towerData.q_type.ToLowerInvariant());
        Make.Picture(
            gameBoard,
            icon,
            "thumbnail",
            new Vector2(gameBoard.Size.X * 0.76f),
            new Vector2(0, gameBoard.Size.Y * 0.14f)
        );
        newIcon = Make.Ornament(gameBoard, "icons/new", 110, gameBoard.Size / 2 - new Vector2(14)).Node;
        newIcon.Add<TowerAnimator>();

        openInfo = new Node("open info", info) { Anchored = new Vector2(-8, -284) };
        counter = new RoomCounter(openInfo, 0.34f);
        counter.AddPlate(openInfo).MoveFirst();
        var titleSize = new Vector2(MathF.Min(WidthOf(towerData) - 30, 540), 84);
        titleBackground = DungeonArt.Stretch(info, "title_plate_tint", titleSize, new Vector2(0, -362));
        title = PlayLook.Shout(titleBackground.Node, GameName, 34, titleSize.X - 50, new Vector2(0, 3));
        // A mark without a tap handler of its own: a tap on a complete tower goes through
        // OnSelect, and the map then offers the reset.
        resetButton = Make.Ornament(info, "panels/round_orange", 84, new Vector2(36 - stonesSize.X / 2, -190)).Node;
        Make.Ornament(resetButton, "icons/restart", 54, new Vector2(0, 3));
        // The signs lie over the button's layer, so they must let the pointer through to it.
        info.Group().CatchesPointer = false;

        titleBackground.Node.SetActive(!justUnlocked);
        newIcon.SetActive(towerData.is_new && !justUnlocked);
        path.SetActive(!towerData.is_new);
        openInfo.SetActive(!towerData.is_new);
        button = new Node($"tower {towerNum + 1}", Node).Add(new DungeonTowerButton { rectTransforms = [gameBoard, openInfo] });
        button.Node.Add<HitArea>();
        button.OnPointerClickFinished += OnSelect;
        LoadData();
    }

    /// <summary>
    /// A new tower doesn't count as complete, whatever its counts say.
    /// </summary>
    public bool isComplete => !towerData.is_new && Cleared == towerData.total_count;

    private string GameName => ReturnDungeonContentPopup.TowerName(towerData.q_type, towerData.number);

    private int Cleared => towerData.current_clear_count;

    /// <summary>
    /// Being new outweighs the number, so a new second tower takes 420 and not 700. DungeonMap sums
    /// these widths before any tower is made, so they depend on the record alone.
    /// </summary>
    public static int WidthOf(Record tower) =>
        tower.number == 1 || tower.is_new ? 420
        : tower.number == 2 ? 700
        : 905;

    /// <summary>From the middle of the row.</summary>
    public float Position() => Node.X;

    /// <summary>
    /// -1 stands for nothing to show. BuildTowers puts the count after the play here, and
    /// ShowAnimation sets -1 again.
    /// </summary>
    public bool HasAnimation() => towerData.new_play_count != -1;

    public bool JustUnlocked() => justUnlocked;

    /// <summary>Of the building's middle. With no room cleared it lies wholly below the ground.</summary>
    public float CalculateHeight(int questionsAnswered) =>
        questionsAnswered == 0 ? -820 : Rise / towerData.total_count * questionsAnswered + LowestY;

    public void AnimateShine()
    {
        if (isComplete)
            tower.Shine();
    }

    private static Colour CalculateColor(int questionsAnswered) =>
        DungeonStage.ParseStage(DungeonColorTable.CalculateColor(questionsAnswered)).Wall;

    private void LoadData()
    {
        tower.Colour = titleBackground.Colour = CalculateColor(Cleared);
        counter.Show(Cleared, towerData.total_count, DungeonColorTable.CalculateColor(Cleared));
        // With 10 rooms each one adds 49: 3 cleared put the middle at 147 - 410 = -263, and all 10
        // at 80.
        tower.Node.Y = CalculateHeight(Cleared);
        tower.Node.SetActive(Cleared > 0 && !towerData.is_new);
        Settle();
        if (isComplete)
            Run(ShowFlags);
    }

    /// <summary>Taps count from the title up to the roof, and not in the sky above it.</summary>
    private void Settle()
    {
        const float Bottom = -405,
            TopOfNewSign = 60,
            TopOfSign = -120;
        resetButton.SetActive(isComplete);
        // A new tower has no building, so its area ends at the sign: 465 high, centred on -172.5.
        // The others follow the roof but stop at -120, so even a low tower keeps a height of 285
        // to tap.
        var top = towerData.is_new ? TopOfNewSign : MathF.Max(TopOfSign, CalculateHeight(Cleared) + TowerBody.Height / 2);
        button.Node.Size = new Vector2(WidthOf(towerData) - 30, top - Bottom);
        button.Node.Y = (top + Bottom) / 2;
    }

    private async Task ShowFlags()
    {
        foreach (var flag in tower.Flags)
        {
            Hoist(flag);
            await Wait.Seconds(0.05);
        }
    }

    private static void Hoist(Node flag)
    {
        flag.SetActive(true);
        flag.Rock(3, 0.5f);
    }

    /// <summary>
    /// The counts are read at the tap, so growth shown since the tower was built is included. The
    /// position is converted then too, because the row may have been scrolled.
    /// </summary>
    private void OnSelect() =>
        map.OnTowerSelect(
            new TowerChoice(
                towerData.q_type,
                towerData.number,
                towerData.thumbnail,
                GameName,
                Cleared,
                towerData.total_count,
                DungeonColorTable.CalculateColor(Cleared),
                info.ToCanvas(new Vector2(0, -170)),
                PlayAfterReset: towerData.clear_count >= DungeonLoader.RoomsPerTower
            )
        );
}
