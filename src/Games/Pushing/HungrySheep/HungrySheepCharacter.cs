/*
 * Draws one sheep with its scarf ends and changes its pose when the controller asks. The sheep
 * hangs below Node, but the scarf ends hang in a node of the links layer, so a change of place has
 * to be made to both. Sideways and upright ends have separate roots because lifting and eating
 * shift them by different amounts. Pose sets the pictures and puts these heights back to 0, so an
 * offset has to be set after it. Body and head have no picture until the first pose.
 */
namespace Games.HungrySheep;

/// <summary>A sheep or a lamb in three layers, with the ends of the scarf that ties it to its neighbours in the chain.</summary>
public sealed class HungrySheepCharacter : Component
{
    private const float Cell = CellField.UsualCell,
        LinkWidth = 30,
        LinkOutline = 5,
        LinkDrop = -24,
        EatDrop = -8,
        StepSeconds = 0.1f,
        BounceScale = 1.1f;

    private static readonly (int Frame, float Seconds)[] Chewing = [(0, 0.05f), (1, 0.2f), (0, 0.05f), (2, 0.2f)];

    private readonly Dictionary<Direction, Node> scarfs = [];
    private string kind = "";
    private Node figure = null!,
        horizontalScarfRoot = null!,
        verticalScarfRoot = null!;
    private Image headImage = null!,
        bodyImage = null!,
        scarfImage = null!;
    private Routine? bounceRoutine;

    /// <param name="links">The layer for the scarves, below all sheep.</param>
    public static HungrySheepCharacter Create(Node parent, Node links, Sheep sheep)
    {
        var character = Make.Box(parent, "sheep", new Vector2(Cell)).Add<HungrySheepCharacter>();
        character.Initialize(links, sheep);
        return character;
    }

    /// <summary>The scarves are laid at once; the sheep trots after them.</summary>
    public void StepTo(Vector2 at)
    {
        horizontalScarfRoot.Parent!.Anchored = at;
        Node.KillTweens();
        Node.AnchoredTo(at, StepSeconds);
        // A wobble cut short would leave the figure tilted, so it is completed before the next one
        // starts. The new one lasts 0.2 s and outlives the 0.1 s step.
        figure.KillTweens(complete: true);
        figure.PunchAngles(new Vector3(0, 0, 8), 2 * StepSeconds, 4);
    }

    public void Place(Vector2 at) => Node.Anchored = horizontalScarfRoot.Parent!.Anchored = at;

    public void ShowScarfs(Predicate<Direction> isLinked)
    {
        foreach (var (side, scarf) in scarfs)
            scarf.SetActive(isLinked(side));
    }

    public void StandOnGrand() => Pose("stand", "stand");

    public void StandOnGrass() => Pose("grass", "stand");

    public void Lift(float height)
    {
        Pose("lift", "lift");
        figure.Y = horizontalScarfRoot.Y = height;
        verticalScarfRoot.Y = height / 2;
    }

    public void Eat() =>
        Run(async () =>
        {
            // One round takes 0.5 s and is played twice, so a sheep chews for about 1 s and stops
            // on frame 2.
            foreach (var (frame, seconds) in Chewing.Concat(Chewing))
            {
                SetEatSprite(frame);
                await Wait.Seconds(seconds);
            }
        });

    public void StartBounce() =>
        bounceRoutine = Run(async () =>
        {
            while (true)
            {
                // One turn of the loop takes about 1.9 s: rests of 1 s and 0.5 s, each followed by
                // 0.2 s of swelling.
                await Bounce(after: 1);
                await Bounce(after: 0.5f);
            }
        });

    public void StopBounce()
    {
        bounceRoutine?.Stop();
        // The routine may be stopped while the figure is swollen to 1.1, and nothing else would
        // bring it back.
        figure.Zoom = 1;
    }

    private static Colour GetColor(ColorType colour) =>
        Colour.Hex(
            colour switch
            {
                ColorType.Red => "#ff5566",
                ColorType.Blue => "#3f9bff",
                ColorType.Yellow => "#ffd52e",
                _ => "#12a889",
            }
        );

    private async Task Bounce(float after)
    {
        await Wait.Seconds(after);
        figure.Zoom = BounceScale;
        await Wait.Seconds(0.2);
        figure.Zoom = 1;
    }

    private void Initialize(Node links, Sheep sheep)
    {
        kind = sheep.IsParent ? "parent" : "lamb";
        var colour = GetColor(sheep.ColorType);
        var ties = new Node("scarves", links);
        // AddScarf hangs each end below one of these two roots, so they must exist before the loop
        // that calls it.
        horizontalScarfRoot = new Node("across", ties);
        verticalScarfRoot = new Node("along", ties);
        foreach (var side in Ways.All)
            scarfs[side] = AddScarf(side, colour);
        var shadowSize = new Vector2(sheep.IsParent ? 140 : 104, 28);
        Make.Picture(Node, MazePictures.Art("shadow"), "shadow", shadowSize, new Vector2(0, sheep.IsParent ? -80 : -62));
        figure = new Node("figure", Node);
        bodyImage = Make.Picture(figure, null, "body", Node.Size);
        scarfImage = Make.Picture(figure, GameArt.Get(this, $"{kind}_scarf_tint"), "scarf", Node.Size);
        scarfImage.Colour = colour;
        headImage = Make.Picture(figure, null, "head", Node.Size);
    }

    /// <summary>It reaches from the sheep to the side of its tile, where the neighbour's begins.</summary>
    private Node AddScarf(Direction side, Colour colour)
    {
        var way = CellField.Way(side);
        // Half a cell plus 2, centred a quarter of a cell out, reaches 1 past the side of the
        // tile, so the neighbour's end overlaps it.
        var along = Vector2.Abs(way) * (Cell / 2 + 2);
        var across = Vector2.One - Vector2.Abs(way);
        var root = side.IsVertical() ? verticalScarfRoot : horizontalScarfRoot;
        var at = way * Cell / 4 + new Vector2(0, side.IsVertical() ? 0 : LinkDrop);
        var scarf = Make.Box(root, $"{side}", along + across * (LinkWidth + 2 * LinkOutline), at);
        scarf.Add(new Fill { Colour = Make.Ink });
        // The wool is 4 longer than the ink and 10 narrower, so the outline shows along the sides
        // only and no dark line crosses the scarf where two ends meet.
        Make.Box(scarf, "wool", along + Vector2.Abs(way) * 4 + across * LinkWidth).Add(new Fill { Colour = colour });
        return scarf;
    }

    private void SetEatSprite(int frame)
    {
        Pose($"eat_{frame}", "stand");
        horizontalScarfRoot.Y = EatDrop;
    }

    private void Pose(string head, string body)
    {
        headImage.Picture = GameArt.Get(this, $"{kind}_head_{head}");
        bodyImage.Picture = GameArt.Get(this, $"{kind}_body_{body}");
        figure.Y = horizontalScarfRoot.Y = verticalScarfRoot.Y = 0;
    }
}
