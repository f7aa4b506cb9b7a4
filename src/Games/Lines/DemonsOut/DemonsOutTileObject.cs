namespace Games.DemonsOut;

/// <summary>An animal or a wolf. Its pictures are NAME, NAME_win and NAME_lose.</summary>
public sealed class DemonsOutTileObject : Component
{
    public const string Idle = "Idle",
        Win = "Win",
        Lose = "Lose";

    public const float Size = 116;

    private string art = "";
    private Image figure = null!;
    private Tween? motion;

    public string lastPlayedAnim { get; private set; } = Idle;

    public static DemonsOutTileObject Create(Node parent, string art, Vector2 at, float scale)
    {
        var creature = new Node(art, parent) { Anchored = at, Zoom = scale }.Add(new DemonsOutTileObject { art = art });
        UpdateSortingOrder(creature.Node);
        creature.figure = Make.Picture(creature.Node, null, "figure", new Vector2(Size));
        creature.InitIdleLoop();
        return creature;
    }

    /// <summary>What stands lower on the field is drawn in front.</summary>
    public static void UpdateSortingOrder(Node thing, int offset = 0) =>
        thing.Add<DrawOrder>().Order = offset - (int)(thing.Y / 2);

    public void InitIdleLoop()
    {
        Begin(Idle, art);
        TriggerIdleLoop();
    }

    /// <summary><see cref="Win"/> or <see cref="Lose"/>; it goes on until the creature is idle again.</summary>
    public void TriggerAnimation(string animation)
    {
        Begin(animation, $"{art}_{animation.ToLowerInvariant()}");
        motion =
            animation == Win
                ? figure.Node.MoveYTo(16, 0.2f).Ease(Ease.OutQuad).Loop(Loops.Yoyo)
                : Tween.Sequence(Node).Append(figure.Node.PunchAngles(new Vector3(0, 0, 12), 0.6f, 8)).Wait(0.5f).Loop();
    }

    private void Begin(string animation, string picture)
    {
        motion?.Kill();
        lastPlayedAnim = animation;
        figure.Picture = GameArt.Get(this, picture);
        figure.Node.Y = figure.Node.Angle = 0;
        figure.Node.Zoom = 1;
    }

    /// <summary>Mostly it breathes; now and then it cocks its head or hops.</summary>
    private void TriggerIdleLoop()
    {
        var body = figure.Node;
        var seconds = 0.7f + Chance.Share() * 0.5f;
        Tween idle = Chance.Below(10) switch
        {
            < 6 => body.ScaleYTo(1.06f, seconds).Ease(Ease.InOutSine).Loop(2, Loops.Yoyo),
            > 7 => body.HopTo(Vector2.Zero, 7, seconds, 2),
            _ => body.SpinTo(10, seconds).Ease(Ease.InOutSine).Loop(2, Loops.Yoyo),
        };
        motion = idle.OnComplete(TriggerIdleLoop);
    }
}
