/*
 * Lays out a centred row of rocks, one for each colour from 1 to Colours, with arrows between them
 * and a cursor picture to mark a place in it. OnCreated makes the cursor, so SetCursor and Pulse
 * need it to have run. Pulse keeps its tween in a field, through which KillSequence can stop it
 * midway.
 */
namespace Games.TapInOrder;

/// <summary>Shows the order of the colours, with a marker around the one that comes next.</summary>
public sealed class TapInOrderRuleBoard : Component
{
    public const float Height = 124,
        Pitch = 176;
    /// <summary>
    /// One leg of the yoyo. The cursor is largest after the first and the third of its four legs,
    /// so the beats come at 0.075 s and 0.225 s.
    /// </summary>
    private const float PulseSeconds = 0.075f;

    private Node cursor = null!;
    private Tween? incorrectBoardSequence;

    public required int Colours { get; init; }

    public void SetCursor(int colour) => cursor.X = PlaceOf(colour).X;

    /// <param name="beat">Called at the height of each of its two beats.</param>
    public void Pulse(Action beat) =>
        incorrectBoardSequence = Tween
            .Sequence(this)
            .Append(cursor.ScaleTo(1.15f, PulseSeconds).Loop(4, Loops.Yoyo))
            .Call(PulseSeconds, beat)
            .Call(3 * PulseSeconds, beat)
            .OnEnd(() => cursor.Zoom = 1);

    public void KillSequence() => incorrectBoardSequence?.Kill();

    protected override void OnCreated()
    {
        Node.Size = new Vector2(Colours * Pitch, Height);
        Node.Add(new RoundBox { Colour = Colour.Hex("#e9f1ff"), Radius = 40 });
        cursor = Make.Picture(Node, GameArt.Get(this, "cursor"), "cursor", new Vector2(150, 140)).Node;
        for (var colour = 1; colour <= Colours; colour++)
        {
            Make.Picture(Node, GameArt.Get(this, $"rock_{colour}"), "rock", TapInOrderTile.RockSize * 0.64f, PlaceOf(colour));
            if (colour < Colours)
                Make.Picture(Node, GameArt.Get(this, "arrow"), "arrow", new Vector2(34), PlaceOf(colour + 0.5f));
        }
    }

    /// <summary>
    /// With 4 colours the middle is 2.5, so rock 1 lies at -264 and the arrow after rock 2 at 0.
    /// </summary>
    private Vector2 PlaceOf(float colour) => new((colour - (Colours + 1) / 2f) * Pitch, 0);
}
