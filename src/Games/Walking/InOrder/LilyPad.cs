/*
 * Shows one pad as two parts in different layers: the leaf on the pond's ground, and a stand among
 * the figures that carries a key or the basket. Create comes first, then AddKey or AddGoal where
 * the pad has a thing; ShowOpen and GiveKey rely on that thing. Show sets a state at once, while
 * the other movements are tweens that it can cut short.
 */
namespace Games.InOrder;

/// <summary>A leaf on the water, and the key or the basket that stands on it.</summary>
public sealed class LilyPad : Component
{
    private const float SinkSeconds = 0.6f,
        SunkScale = 0.1f,
        ThingSize = 180;

    private Node leaf = null!,
        stand = null!;
    /// <summary>
    /// Null on a pad with neither key nor basket.
    /// </summary>
    private Image? thing;
    private string thingArt = "";

    public static LilyPad Create(SlantedBoard pond, int cell)
    {
        var pad = Make.Box(pond.Ground, "pad", new Vector2(pond.Field.Cell), pond.Field.At(cell)).Add<LilyPad>();
        Make.Picture(pad.Node, GameArt.Get(pad, "ripple"), "ripple", pad.Node.Size);
        pad.leaf = Make.Picture(pad.Node, GameArt.Get(pad, "leaf"), "leaf", pad.Node.Size).Node;
        // The cell is the seed, so a pad's leaf lies at the same angle each time it is built.
        pad.leaf.Angle = new Random(cell).Next(360);
        pad.stand = Make.Box(pond.Figures, "stand", Vector2.Zero, pond.At(cell));
        return pad;
    }

    public void AddKey(int number)
    {
        var key = Add("key", $"Key-{number}");
        Make.Text(key, $"{number}", 88, new Vector2(120), new Vector2(-24, 4), Make.Ink);
    }

    public void AddGoal() => Add("basket", "Goal");

    /// <summary>At once, also while it is still sinking.</summary>
    /// <param name="isEmptied">What stood on it has been taken.</param>
    public void Show(bool isSunk, bool isEmptied)
    {
        leaf.KillTweens();
        leaf.Zoom = isSunk ? SunkScale : 1;
        if (thing is null)
            return;
        // Completing brings the angle back from a Refuse that is still running; the lines below
        // reset only size, height and visibility.
        thing.Node.KillTweens(complete: true);
        (thing.Node.Zoom, thing.Node.Y) = (1, ThingSize / 5);
        thing.Node.SetActive(!isEmptied);
    }

    /// <summary>The key whose turn it is shines golden; the basket loses its lock.</summary>
    public void ShowOpen(bool isOpen) => thing!.Picture = GameArt.Get(this, isOpen ? thingArt + "_open" : thingArt);

    public void Sink()
    {
        leaf.KillTweens(complete: true);
        leaf.ScaleTo(SunkScale, SinkSeconds).Ease(Ease.InOutBack);
    }

    public void Bob() => leaf.PunchScale(-0.08f, 0.3f, 4);

    public void Refuse()
    {
        if (thing is { Node.ActiveSelf: true })
            thing.Node.PunchAngles(new Vector3(0, 0, 14), 0.3f);
    }

    public void GiveKey()
    {
        var key = thing!.Node;
        Effects.Stars(stand);
        // The key shrinks to nothing but stays active; Show hides it later, or brings it back to
        // size and place after an undo.
        key.MoveYTo(ThingSize, 0.25f);
        key.ScaleTo(0, 0.3f).Ease(Ease.InBack);
    }

    private Node Add(string art, string name)
    {
        (thingArt, Node.Name) = (art, name);
        // No picture yet: ShowOpen picks it from thingArt, locked or open.
        thing = Make.Picture(stand, null, art, new Vector2(ThingSize));
        return thing.Node;
    }
}
