using Brelvox.Engine.Space;
using Games.Nets;

namespace Games.OverlapBox;

/// <summary>On the paper of a face: lets the finger touch it, and tells the game.</summary>
public sealed class OverlapBoxFaceClickHandler : Component, IPointerClick
{
    public required NetFace Face { get; init; }

    public void OnPointerClick(PointerEvent e) => Node.GetAbove<OverlapBoxController>()!.OnClickFace(Face);

    protected override void OnCreated() => Node.Add(new SolidShape { Mesh = Get<MeshView>()!.Mesh });
}
