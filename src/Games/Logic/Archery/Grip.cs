namespace Games.Archery;

/// <summary>Lets a press on its object pick up a piece, and tells the game where the finger takes it.</summary>
internal sealed class Grip(ArcheryGame game, Action<Vector2> pressed) : Component, IPointerDown, IDrag, IPointerUp
{
    void IPointerDown.OnPointerDown(PointerEvent e) => pressed(e.At);

    void IDrag.OnDrag(PointerEvent e) => game.Carry(e.At);

    void IPointerUp.OnPointerUp(PointerEvent e) => game.Release(e.At);
}
