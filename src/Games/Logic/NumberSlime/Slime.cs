namespace Games.NumberSlime;

public enum SlimeLook
{
    Floor,
    Normal,
    Missed,
    Gold,
}

/// <summary>The slime of one cell. A main slime wears a crown and shows its number.</summary>
public sealed class Slime : Component
{
    private Image body = null!,
        face = null!;

    /// <summary>Null for one that the child drops.</summary>
    public required int? Number { get; init; }

    public void Show(SlimeLook look, Colour colour)
    {
        body.Node.SetActive(look != SlimeLook.Floor);
        body.Colour = colour;
        if (look != SlimeLook.Floor)
            face.Picture = GameArt.Get(this, $"face_{look}".ToLowerInvariant());
    }

    /// <summary>It falls in, and wobbles.</summary>
    public void Drop(float seconds)
    {
        body.Node.ScaleTo(1, seconds).From(0.5f).Ease(Ease.OutBack);
        Node.PunchScale(new Vector3(0.16f, -0.16f, 0), 3 * seconds, 4);
    }

    protected override void OnCreated()
    {
        body = Make.Picture(Node, GameArt.Get(this, "body_tint"), "body", Node.Size);
        Make.Picture(body.Node, GameArt.Get(this, "shine"), "shine", Node.Size);
        face = Make.Picture(body.Node, null, "face", Node.Size);
        if (Number is null)
            return;
        face.Node.Zoom = 0.72f;
        face.Node.Y = 42;
        Make.Picture(body.Node, GameArt.Get(this, "crown"), "crown", new Vector2(84), new Vector2(-52, 76)).Node.Angle = 28;
        Make.Picture(body.Node, GameArt.Get(this, "belly"), "belly", new Vector2(104), new Vector2(0, -24));
        Make.Text(body.Node, $"{Number}", 80, new Vector2(96, 110), new Vector2(0, -21), Make.Ink).OneLine();
    }
}
