/*
 * Sets two halls under one node, a lower one without a room and an upper one with the room and its
 * door. SetMaterials needs both floors' stages and must come before LightTorches.
 */
namespace Brelvox.UI.Dungeon;

/// <summary>The stairs between two floors. Halfway up the stones change their colour.</summary>
public sealed class DungeonStairsHall : DungeonHall
{
    public DungeonStairsHall(Node space)
        : base(space, null)
    {
        bottomHall = new DungeonHall(Node, HallPlan.StairsBottom);
        topHall = new DungeonHall(Node, HallPlan.StairsTop);
    }

    public DungeonHall bottomHall { get; }
    public DungeonHall topHall { get; }

    public void SetMaterials(DungeonStage oldStage, DungeonStage newStage)
    {
        bottomHall.SetMaterials(oldStage);
        topHall.SetMaterials(newStage);
    }

    /// <summary>
    /// The base got no plan and so has no torches or doors of its own; both overrides go to the
    /// upper half alone.
    /// </summary>
    public override void LightTorches() => topHall.LightTorches();

    public override Task OpenDoors(bool final) => topHall.OpenDoors(final);
}
