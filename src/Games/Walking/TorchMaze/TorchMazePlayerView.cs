/*
 * Draws the walker, the torches at its sides and a light whose strength follows the number of
 * torches shown. ShowTorches creates the torch nodes and sets which ones are visible. Remove hides
 * one and sends a separate flame flying, counted in flights, so that IsFireMoving stays true until
 * the last one has ended. ShowTorches has to run before Remove, which looks the torch up without
 * creating it.
 */
namespace Games.TorchMaze;

/// <summary>The cub and the torches that it holds out to its sides.</summary>
public sealed class TorchMazePlayerView : MazeWalker
{
    public const float Size = 150;

    private const float Reach = 76,
        FlightLength = 150,
        BounceLength = 16,
        BounceSeconds = 0.1f;

    /// <summary>Of the light around the cub, for each torch that it holds.</summary>
    private const float Brightness = 0.16f;

    private readonly Dictionary<Direction, Node> torches = [];
    private Image light = null!;
    /// <summary>
    /// A count and not a flag, because flights can overlap: with two flames out, the first to
    /// finish leaves 1.
    /// </summary>
    private int flights;

    public bool IsFireMoving => flights > 0;

    public void ShowTorches(Func<Direction, bool> holds)
    {
        foreach (var side in Ways.All)
        {
            // A torch is built once for its side and later only switched on or off, so repeated
            // calls add no nodes.
            if (!torches.ContainsKey(side))
                torches[side] = CreateTorch(side);
            torches[side].SetActive(holds(side));
        }
        Shine();
    }

    public Tween Bounce(Direction way)
    {
        Face(way);
        // Both tweens are measured from here, so the node should be at rest when a bounce starts,
        // or it settles at an in-between spot.
        var home = Node.Anchored;
        return Tween
            .Sequence(this)
            .Append(Node.AnchoredTo(home + CellField.Way(way) * BounceLength, BounceSeconds).Ease(Ease.InOutExpo))
            .Append(Node.AnchoredTo(home, BounceSeconds).Ease(Ease.OutCirc));
    }

    /// <summary>The torch's flame flies off on its own, while the cub may walk on.</summary>
    public void Remove(Direction side, float seconds)
    {
        torches[side].SetActive(false);
        Shine();
        MoveFire(side, seconds);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        light = Make.Picture(Node, "effects/glow", new Vector2(3 * Size));
        light.Colour = TorchMazeTargetView.Warmth;
    }

    /// <summary>
    /// Counts the active torches, so it has to run after SetActive: three held give 3 * 0.16 =
    /// 0.48, none gives 0.
    /// </summary>
    private void Shine() => light.Alpha = Brightness * torches.Values.Count(torch => torch.ActiveSelf);

    private void MoveFire(Direction side, float seconds)
    {
        // The flame hangs on the walker's parent, so the walker's own steps do not drag it along.
        var flame = CreateFlame(Node.Parent!, Node.Anchored + CellField.Way(side) * Reach);
        flights++;
        flame
            .MoveBy(CellField.Way(side) * FlightLength, seconds)
            .Ease(Ease.InSine)
            .OnComplete(() =>
            {
                flame.Destroy();
                flights--;
            });
    }

    private Node CreateTorch(Direction side)
    {
        var way = CellField.Way(side);
        var torch = new Node($"torch {side}", Body);
        var handle = Make.Picture(
            torch,
            GameArt.Get(this, "handle"),
            "handle",
            new Vector2(56, 22),
            way * (Reach - 20) - new Vector2(0, 20)
        );
        // The handle is drawn lying, 56 wide and 22 high, so it is turned upright for up and down.
        handle.Node.Angle = side.IsVertical() ? 90 : 0;
        CreateFlame(torch, way * Reach);
        if (side != Direction.Down)
            torch.MoveFirst();
        return torch;
    }

    private Node CreateFlame(Node parent, Vector2 at)
    {
        var flame = Make.Picture(parent, GameArt.Get(this, "torch"), "flame", new Vector2(92), at).Node;
        flame.ScaleYTo(1.1f, 0.28f).Ease(Ease.InOutSine).Loop(Loops.Yoyo).InSteps();
        return flame;
    }
}
