namespace Games.MagicMaze;

/// <summary>A floating stone, perhaps with a gem or a magic circle. It cracks and darkens when it closes.</summary>
public sealed class MagicMazeTile : Component
{
    public const float Size = 180;

    private MagicMazeLevel level = null!;
    private Image floor = null!;
    private Image? gem,
        magicCircle;

    public void Initialize(TileTypes type, MagicMazeLevel level)
    {
        this.level = level;
        floor = Make.Picture(Node, null, "floor", new Vector2(Size), new Vector2(0, -10));
        if (type == TileTypes.MagicCircle)
        {
            magicCircle = Make.Picture(Node, null, "circle", new Vector2(Size * 0.76f), new Vector2(0, 2));
            magicCircle.Node.TurnBy(360, 16).Ease(Ease.Linear).Loop().InSteps();
        }
        if (type != TileTypes.Gem)
            return;
        gem = Make.Picture(Node, GameArt.Get(this, "gem_tint"), "gem", new Vector2(Size * 0.7f), new Vector2(0, 4));
        gem.Colour = level.Gem;
        gem.Node.Hover(10, 0.9f);
    }

    /// <param name="reached">The walker stands here or has been here: the gem is gone, the circle is lit.</param>
    /// <param name="closed">It has gone on.</param>
    public void SetTile(bool reached, bool closed)
    {
        floor.Picture = GameArt.Get(this, closed ? "floor_used_tint" : "floor_tint");
        floor.Colour = closed ? level.Used : level.Floor;
        gem?.Node.SetActive(!reached);
        var look = reached ? "circle_used" : "circle_empty";
        magicCircle?.Picture = GameArt.Get(this, closed ? "circle_done" : look);
    }

    public void Crumble() => Node.PunchScale(-0.12f, 0.3f, 4);

    /// <summary>It does not let the walker in.</summary>
    public void Refuse() => Node.PunchAngles(new Vector3(0, 0, 7), 0.35f);

    /// <summary>The circle takes its gem: a ring of light spreads from it.</summary>
    public void Magic()
    {
        var ring = Make.Picture(Node, GameArt.Get(this, "circle_used"), "magic", new Vector2(Size * 0.76f));
        ring.Node.ScaleTo(2.2f, 0.4f);
        ring.FadeTo(0, 0.4f).OnComplete(ring.Node.Destroy);
    }
}
