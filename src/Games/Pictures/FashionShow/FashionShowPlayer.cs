using Games.Kit.Dragging;

namespace Games.FashionShow;

/// <summary>The model, on the stage or on the photo: a body with a place for each kind of item.</summary>
public sealed class FashionShowPlayer : Component
{
    private const float PoseSeconds = 0.3f,
        PoseAngle = 4;

    /// <summary>The height of each kind's place, in the order of drawing: shoes, shirt, belt, glasses, hat.</summary>
    private static readonly (int Kind, float Y)[] Areas = [(5, -262), (3, -70), (4, -148), (2, 105), (1, 235)];

    private readonly Dictionary<int, Node> itemAreaWithinPlayer = [];
    private Image image = null!;

    public static FashionShowPlayer Create(Node parent, Vector2 at) =>
        Make.Box(parent, "model", new Vector2(400, 660), at).Add<FashionShowPlayer>();

    public Node AreaOf(ItemCode item) => itemAreaWithinPlayer[item.Set];

    public void Initialize()
    {
        foreach (var area in itemAreaWithinPlayer.Values)
            area.DestroyChildren();
        Node.Angle = 0;
        NormalSprite();
    }

    /// <summary>Wears this and nothing else.</summary>
    public void Dress(IEnumerable<ItemCode> outfit)
    {
        Initialize();
        foreach (var item in outfit)
        {
            var picture = GameArt.Get(this, Wardrobe.PictureName(item));
            Make.Picture(AreaOf(item), picture, "worn", picture.Size);
        }
    }

    public void SorrySprite() => Show("sorry");

    public void NormalSprite() => Show("normal");

    /// <summary>Waves with one paw, then with the other, until the next question.</summary>
    public void StartGoalAnimation() =>
        Tween
            .Sequence(this)
            .Call(() => Pose("goal_left", PoseAngle))
            .Wait(PoseSeconds)
            .Call(() => Pose("goal_right", -PoseAngle))
            .Wait(PoseSeconds)
            .Loop();

    protected override void OnCreated()
    {
        image = Node.Add<Image>();
        foreach (var (kind, y) in Areas)
            itemAreaWithinPlayer[kind] = Make.Box(Node, Wardrobe.Kinds[kind - 1], Vector2.Zero, new Vector2(0, y));
        NormalSprite();
    }

    private void Pose(string look, float angle)
    {
        Show(look);
        Node.TurnTo(angle, PoseSeconds / 2);
    }

    private void Show(string look) => image.Picture = GameArt.Get(this, $"model_{look}");
}
