namespace Core;

/// <summary>All the stars a child has.</summary>
public sealed class StarCounter
{
    private readonly Label number;

    public StarCounter(Node parent, Vector2 at)
    {
        Node = Make.Picture(parent, "play/hud_bar", new Vector2(270, 100), at).Node;
        Node.Name = "star total";
        Star = Make.Ornament(Node, "icons/star", 110, new Vector2(-90, 4)).Node;
        number = Make.Text(Node, "", 62, new Vector2(140, 90), new Vector2(40, 3));
    }

    public Node Node { get; }

    /// <summary>Where arriving stars fly to.</summary>
    public Node Star { get; }

    public int Count
    {
        get;
        set
        {
            field = value;
            number.Text = $"{value}";
        }
    }

    /// <summary>A star has arrived: the counter swells and counts it.</summary>
    public Sequence Take(int stars = 1) =>
        Tween
            .Sequence(Node)
            .Append(Node.ScaleTo(1.2f, 0.1f))
            .Call(() =>
            {
                Count += stars;
                AudioManager.Instance?.PlaySE(AudioName.SE_JUNBAN_GET_ITEM);
            })
            .Append(Node.ScaleTo(1, 0.1f));
}
