using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Games.FixTheHoles;

/// <summary>The mushrooms on the pieces: at once a small one on each closed hole, and in the end a tall one on every square.</summary>
public sealed class MushroomBed : Component
{
    private const float SmallSize = 0.7f,
        GrowSeconds = 0.25f,
        SettleSeconds = 0.2f;

    private readonly Dictionary<Dot, Node> mushrooms = [];

    public required CellField Cells { get; init; }

    public IEnumerable<Dot> Squares => mushrooms.Keys;

    /// <param name="closed">Each closed hole with the colour of its piece.</param>
    public void Sprout(IReadOnlyDictionary<Dot, Colour> closed)
    {
        foreach (var opened in mushrooms.Keys.Except(closed.Keys).ToList())
        {
            mushrooms[opened].Destroy();
            mushrooms.Remove(opened);
        }
        foreach (var (hole, colour) in closed)
            if (!mushrooms.ContainsKey(hole))
                Plant(hole, colour).ScaleTo(SmallSize, GrowSeconds).Ease(Ease.OutBack);
        Node.MoveLast();
    }

    /// <param name="squares">Of all pieces, each with its colour.</param>
    public void CorrectAnimation(IReadOnlyDictionary<Dot, Colour> squares)
    {
        foreach (var (square, colour) in squares)
        {
            var mushroom = mushrooms.GetValueOrDefault(square) ?? Plant(square, colour);
            mushroom.KillTweens();
            mushroom.ScaleXTo(1, GrowSeconds);
            Tween.Sequence(mushroom).Append(mushroom.ScaleYTo(1.1f, GrowSeconds)).Append(mushroom.ScaleYTo(0.95f, SettleSeconds));
        }
    }

    private Node Plant(Dot square, Colour colour)
    {
        var mushroom = Make.Picture(Node, GameArt.Get(this, "stem"), "mushroom", new Vector2(Cells.Cell)).Node;
        mushroom.Pivot = new Vector2(0.5f, 0);
        mushroom.Anchored = Cells.At(square) - new Vector2(0, Cells.Cell * 0.4f);
        Make.Picture(mushroom, GameArt.Get(this, "cap_tint"), "cap", mushroom.Size).Colour = colour;
        Make.Picture(mushroom, GameArt.Get(this, "spots"), "spots", mushroom.Size);
        mushroom.Zoom = 0;
        return mushrooms[square] = mushroom;
    }
}
