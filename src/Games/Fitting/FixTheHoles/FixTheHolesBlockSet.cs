/*
 * Holds one piece of the lawn game and sets its look: solid at home, see-through while it is
 * carried or lies elsewhere. SetUp ties the fading to the drag; CorrectAnimation, which the
 * controller calls on success, makes the piece solid again and grows the mushrooms.
 */
using Games.Pieces;

namespace Games.FixTheHoles;

public sealed class FixTheHolesBlockSet : PieceSlot
{
    /// <summary>The holes must show through a piece, or the child could not tell which of them it covers.</summary>
    private const float AlphaOnBoard = 0.7f;

    protected override float TurnSeconds => 0.15f;

    /// <summary>A mushroom grows from every square.</summary>
    public void CorrectAnimation()
    {
        Piece.Node.Group().Alpha = 1;
        for (var square = 0; square < Piece.Shape.Squares.Count; square++)
        {
            var mushroom = Make.Picture(Piece.Node, GameArt.Get(this, "stem"), "mushroom", new Vector2(CellField.UsualCell)).Node;
            mushroom.Pivot = new Vector2(0.5f, 0);
            // The pivot is the mushroom's foot, placed 0.4 of its height below the square's
            // middle, so that it stands in the square.
            mushroom.Anchored = Piece.PlaceOf(square) - new Vector2(0, mushroom.Size.Y * 0.4f);
            Make.Picture(mushroom, GameArt.Get(this, "cap_tint"), "cap", mushroom.Size).Colour = Colour;
            Make.Picture(mushroom, GameArt.Get(this, "spots"), "spots", mushroom.Size);
            // With no height at first, the mushroom shoots up from its foot to 1.1 and settles at
            // 0.95.
            mushroom.Scale = new Vector3(1, 0, 1);
            Tween.Sequence(mushroom).Append(mushroom.ScaleYTo(1.1f, 0.25f)).Append(mushroom.ScaleYTo(0.95f, 0.2f));
        }
    }

    protected override void SetUp(PolyominoPiece piece)
    {
        piece.Drag.CarriedAlpha = AlphaOnBoard;
        piece.Drag.Released += () => piece.Node.Group().Alpha = piece.Drag.IsHome ? 1 : AlphaOnBoard;
    }
}
