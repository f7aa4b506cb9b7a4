using Brelvox.Engine.Space;

namespace Brelvox.UI.Dungeon;

/// <summary>A stretch of the corridor with the room at its end: stones, torches and the door.</summary>
public class DungeonHall : Component
{
    private const float DoorZ = HallPlan.RoomLength - 0.3f,
        DoorTop = Mason.SpringY + Mason.DoorRadius,
        DoorMiddle = (Mason.FloorY + DoorTop) / 2,
        HaloWidth = 7;

    private readonly List<DungeonMaterial> dungeonMaterials = [];
    private readonly List<MeshView> banners = [],
        leaves = [];
    private readonly List<Vector3> torches = [];
    private Node room = null!,
        leftDoor = null!,
        rightDoor = null!;
    private MeshView halo = null!,
        lightBack = null!;

    internal DungeonHall(Node space, HallPlan? plan)
    {
        new Node("hall", space).Add(this);
        if (plan is null)
            return;
        dungeonMaterials.AddRange(plan.Mason.Stones.Keys.Select(material => new DungeonMaterial(Node, material, plan.Mason)));
        plan.Lanterns.ForEach(at => Props.Lantern(Node, at));
        if (plan.Room is not var (at, turn))
            return;
        Furnish(new Node("room", Node) { Position = at, Angles = new Vector3(0, turn, 0) });
        if (turn != 0)
            Decorate(at with { X = 0 });
    }

    /// <summary>Where the key goes in, seen from the room's own origin.</summary>
    public static Vector3 Keyhole => new(0, -2.4f, DoorZ);

    public DungeonStage? Stage { get; private set; }

    public void SetMaterials(DungeonStage stage)
    {
        Stage = stage;
        dungeonMaterials.ForEach(stones => stones.SetMaterial(stage, torchesBurn: false));
        banners.ForEach(banner => banner.Colour = stage.Accent);
        leaves.ForEach(leaf => leaf.Colour = stage.SetMaterial(DungeonStage.DungeonMaterial.Door)!.Value);
    }

    public virtual void LightTorches()
    {
        dungeonMaterials.ForEach(stones => stones.SetMaterial(Stage!, torchesBurn: true));
        torches.ForEach(at => Props.Flame(room, at).PopIn(0.3f));
    }

    /// <param name="final">The glow stays.</param>
    public virtual async Task OpenDoors(bool final)
    {
        const float Seconds = 0.35f;
        if (final)
            MoveHaloToTreasure();
        else
            lightBack.Alpha = 0.5f;
        halo.Node.ScaleTo(new Vector3(4 * HaloWidth, 4 * HaloWidth, 1), Seconds).Ease(Ease.InQuad);
        halo.FadeTo(0.6f, Seconds).Ease(Ease.InQuad);
        leftDoor.TurnTo(new Vector3(0, -90, 0), Seconds).Ease(Ease.InQuad);
        rightDoor.TurnTo(new Vector3(0, 90, 0), Seconds).Ease(Ease.InQuad);
        if (final)
            return;
        await Wait.Seconds(0.75);
        // On a wide screen their edges would stay in sight of a camera that stands in the doorway.
        leftDoor.TurnTo(new Vector3(0, -130, 0), Seconds);
        rightDoor.TurnTo(new Vector3(0, 130, 0), Seconds);
        lightBack.FadeTo(0, 1.5f);
        halo.FadeTo(0, 1.5f);
    }

    /// <summary>The last camera ride goes on beyond the door, and this hall is taken away: the glow stays at the ride's end.</summary>
    private void MoveHaloToTreasure()
    {
        halo.Node.SetParent(Node.GetAbove<Diorama>()!.Node, keepPlace: false);
        halo.Node.Position = Keyhole with { Z = DungeonFinalRoom.BehindTreasure };
    }

    private void Furnish(Node place)
    {
        const float WallX = Mason.HalfWidth - 0.45f;
        room = place;
        foreach (var side in (int[])[-1, 1])
        {
            Banner(room, new Vector3(side * (WallX - 0.35f), -2.2f, 17.2f), side * 90);
            Props.Put(room, "window", 4.6f, new Vector3(side * WallX, -2.6f, 28), side * 90);
            Props.Stand(room, DungeonArt.Get("crystals"), 4.2f, side * 8.6f, 29);
            Props.Stand(room, DungeonArt.Get(side < 0 ? "pots" : "mushrooms"), 4.2f, side * 8.2f, 20.4f);
            foreach (var torch in HallPlan.Torches.Select(torch => torch with { X = side * torch.X }))
            {
                Props.Put(room, "torch", 2.2f, torch - new Vector3(0, 1.6f, 0.1f));
                torches.Add(torch);
            }
        }
        Props.Put(room, "crest", 4.2f, new Vector3(0, DoorTop + 1.4f, DoorZ - 1.5f));
        leftDoor = Leaf(-1);
        rightDoor = Leaf(1);
        // Beyond the place where the camera stops: one that it passes through is gone in a single frame.
        halo = Props.Glow(room, HaloWidth, Keyhole with { Z = HallPlan.RoomLength + 0.9f }, Colour.Clear);
        lightBack = Props.Glow(room, 34, new Vector3(0, DoorMiddle, HallPlan.RoomLength + 1), Props.Warm.WithAlpha(0));
    }

    /// <summary>The wall that a child walks towards before it turns the corner.</summary>
    private void Decorate(Vector3 chamber)
    {
        var wallZ = chamber.Z + Mason.HalfWidth - 0.45f;
        Props.Put(Node, "window", 6, new Vector3(0, 2, wallZ));
        Props.Stand(Node, DungeonArt.Get("crystals"), 5.5f, 0, wallZ - 1.5f);
        foreach (var side in (int[])[-1, 1])
            Banner(Node, new Vector3(side * 6.5f, -2.5f, wallZ), 0);
    }

    private void Banner(Node parent, Vector3 at, float turn)
    {
        var cloth = Props.Put(parent, "banner_tint", 4, at, turn);
        // Solid, so that the emblem is always drawn after it.
        cloth.SeeThrough = false;
        Props.Put(cloth.Node, "banner_trim", 1, new Vector3(0, 0, -0.01f)).Node.Zoom = 1;
        banners.Add(cloth);
    }

    private Node Leaf(int side)
    {
        var hinge = new Node("door", room) { Position = new Vector3(side * Mason.DoorRadius, DoorMiddle, DoorZ) };
        var leaf = Props.Put(hinge, "door_leaf", Mason.DoorRadius, new Vector3(-side * Mason.DoorRadius / 2, 0, 0));
        leaf.Node.Scale *= new Vector3(-side, 1, 1);
        leaf.SeeThrough = false;
        leaves.Add(leaf);
        return hinge;
    }
}
