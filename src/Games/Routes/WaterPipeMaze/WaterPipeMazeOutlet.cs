/*
 * Draws one end of the water's way and plays its changes. OnCreated lays a pipe stub turned
 * towards Inwards, then builds a tank when Petals is null, or else a rocking plant in a pot.
 * Afterwards Fill swaps the stub's picture, StartDraining empties the tank, and DoFlowerBlooming
 * opens the bud; the last two do nothing on the other kind of outlet, because the field they work
 * on stays null there.
 */
namespace Games.WaterPipeMaze;

/// <summary>What stands on the ring, with a stub of pipe towards the bed: the tank, or a flower in its pot.</summary>
public sealed class WaterPipeMazeOutlet : Component
{
    private const float Sway = 18,
        FirstSwaySeconds = 0.18f,
        SwaySeconds = 0.35f;
    private const int Sways = 9;

    private static readonly Vector2 Root = new(0, -6);

    private Image frameImg = null!;
    private Image? sourceCoreImg;
    private Node? goalFlowerRootRect;

    public required Direction Inwards { get; init; }

    /// <summary>Null for the tank.</summary>
    public required Colour? Petals { get; init; }

    /// <summary>From the beginning, as in an example.</summary>
    public bool IsWatered { get; init; }

    public void Fill() => frameImg.Picture = GameArt.Get(this, "stub_water");

    public void StartDraining(float seconds) => sourceCoreImg?.FillTo(0, seconds);

    public void DoFlowerBlooming()
    {
        if (goalFlowerRootRect is null)
            return;
        Effects.Sparkles(Open().Node);
        // Stops the endless rocking begun in OnCreated, which would pull at the same angle as the
        // sequence below.
        goalFlowerRootRect.KillTweens();
        goalFlowerRootRect.ScaleTo(1.25f, SwaySeconds).From(0.6f).Ease(Ease.OutBack);
        // The first swing covers 18 in 0.18 s, the later ones 36 in 0.35 s, so the speed stays at
        // about 100 a second.
        Tween
            .Sequence(goalFlowerRootRect)
            .Append(goalFlowerRootRect.SpinTo(Sway, FirstSwaySeconds).Ease(Ease.Linear))
            .Append(goalFlowerRootRect.SpinTo(-Sway, SwaySeconds).Ease(Ease.Linear).Loop(Sways, Loops.Yoyo));
    }

    protected override void OnCreated()
    {
        frameImg = Add(IsWatered ? "stub_water" : "stub");
        var way = CellField.Way(Inwards);
        frameImg.Node.Angle = way.Degrees();
        if (Petals is null)
        {
            Add("tank");
            sourceCoreImg = Add("tank_water");
            sourceCoreImg.FillWay = FillWay.Up;
            Add("tank_face");
            return;
        }
        goalFlowerRootRect = Make.Box(Node, "plant", Vector2.Zero, Root);
        if (IsWatered)
            Open();
        else
            AddToPlant("bud");
        goalFlowerRootRect.Rock(4, 1.2f);
        Add("pot");
    }

    /// <summary>The bud becomes a flower.</summary>
    private Image Open()
    {
        // Clears the bud, or an earlier flower, so that pictures don't pile up. Needs a plant, and
        // so Petals.
        goalFlowerRootRect!.DestroyChildren();
        AddToPlant("petals").Colour = Petals!.Value;
        return AddToPlant("bloom");
    }

    private Image Add(string art) => Make.Picture(Node, GameArt.Get(this, art), art, Node.Size);

    private Image AddToPlant(string art) =>
        Make.Picture(goalFlowerRootRect!, GameArt.Get(this, art), art, Node.Size * 0.6f, new Vector2(0, Node.Size.Y * 0.24f));
}
