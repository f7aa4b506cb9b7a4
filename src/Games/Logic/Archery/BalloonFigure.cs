namespace Games.Archery;

public enum BalloonLook
{
    Whole,
    Selected,
    Smile,

    /// <summary>Hit, but still in the air.</summary>
    Hurt,
    Bang,
    Broken,

    /// <summary>Burst, and it was the one that should have stayed.</summary>
    Injured,
}

/// <summary>A balloon with a face. It sways, bursts, and lies in shreds afterwards.</summary>
public sealed class BalloonFigure : Component
{
    private const float BangSeconds = 0.3f;

    private Picture whole = null!;
    private Colour colour;
    private Image body = null!;
    private Image face = null!;

    public BalloonLook Look { get; private set; }

    public bool IsBurst => Look is BalloonLook.Bang or BalloonLook.Broken or BalloonLook.Injured;

    /// <summary>For a balloon with a temper of its own: its face for a look, or null for the usual one.</summary>
    public Func<BalloonLook, Picture?>? Faces { get; private init; }

    /// <param name="whole">From white to grey, to be multiplied with the colour.</param>
    public static BalloonFigure Create(
        Node parent,
        Picture whole,
        Colour colour,
        float size,
        Func<BalloonLook, Picture?>? faces = null
    )
    {
        var node = Make.Box(parent, "balloon", new Vector2(size));
        var figure = node.Add(
            new BalloonFigure
            {
                whole = whole,
                colour = colour,
                Faces = faces,
            }
        );
        figure.body = ArcheryArt.Add(node, null, "body", size);
        figure.face = ArcheryArt.Add(figure.body.Node, null, "face", size);
        figure.body.Node.Rock(3, 1.2f + Chance.Below(8) * 0.1f);
        figure.Show(BalloonLook.Whole);
        return figure;
    }

    public void Show(BalloonLook look)
    {
        StopAllRoutines();
        Wear(look);
    }

    /// <summary>The flash, and then what is left.</summary>
    public void Burst(BalloonLook remains = BalloonLook.Broken)
    {
        Show(BalloonLook.Bang);
        Node.PunchScale(0.35f, BangSeconds, 1, 0);
        After(BangSeconds, () => Wear(remains));
    }

    /// <summary>It has survived.</summary>
    public void Rejoice()
    {
        Show(BalloonLook.Smile);
        Node.PunchScale(0.25f, 0.6f, 4, 0.3f);
    }

    private void Wear(BalloonLook look)
    {
        Look = look;
        body.Picture =
            look == BalloonLook.Bang ? ArcheryArt.Get("bang")
            : IsBurst ? ArcheryArt.Get("shreds")
            : whole;
        body.Colour = colour;
        face.Picture = Faces?.Invoke(look) ?? ArcheryArt.Get($"face_{look.ToString().ToLowerInvariant()}");
    }
}
