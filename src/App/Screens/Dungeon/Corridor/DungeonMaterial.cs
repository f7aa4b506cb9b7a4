using Brelvox.Engine.Space;

namespace Brelvox.UI.Dungeon;

/// <summary>Shows the stones of one material of a hall in the colours of a floor.</summary>
internal sealed class DungeonMaterial(Node hall, DungeonStage.DungeonMaterial material, Mason mason)
{
    private readonly MeshView meshRenderer = new Node($"{material}", hall).Add(new MeshView { Lit = false, DoubleSided = true });

    public void SetMaterial(DungeonStage stage, bool torchesBurn) =>
        meshRenderer.Mesh = mason.Stones[material].Paint(stage.SetMaterial(material) ?? Colour.White, mason.Lamps, torchesBurn);
}
