namespace Games.Archery;

/// <summary>The pictures and sounds that games with arrows and bombs share.</summary>
public static class ArcheryArt
{
    private const string Folder = "Games/Logic/Archery";

    public static SoundClip? Lift { get; } = Sound("lift");
    public static SoundClip? Drop { get; } = Sound("drop");
    public static SoundClip? Shot { get; } = Sound("shot");
    public static SoundClip? Burst { get; } = Sound("burst");
    public static SoundClip? Stone { get; } = Sound("stone");
    public static SoundClip? Explosion { get; } = Sound("explosion");

    public static Picture Get(string name) => Pictures.Get($"{Folder}/art/{name}");

    /// <summary>A square picture that takes no taps.</summary>
    public static Image Add(Node parent, Picture? picture, string name, float size, Vector2 at = default)
    {
        var image = Make.Picture(parent, picture, name, new Vector2(size), at);
        image.CatchesPointer = false;
        return image;
    }

    /// <summary>Lays a frame below the cells to come, and scales the field so that it fills the panel.</summary>
    public static void AddFrame(GameScreen screen, Node field, CellGrid grid, Colour colour)
    {
        var rim = new Vector2(60, 72);
        field.Size = new CellField(grid).Size + rim;
        Make.Picture(field, "panels/panel_tint", field.Size, new Vector2(0, -6)).Colour = colour;
        field.Zoom = screen.FillScale(field.Size, most: 1.3f);
        screen.FitScenery(field);
    }

    /// <summary>A fireball that swells to this size, fades and goes.</summary>
    public static void Blast(Node parent, Vector2 at, float size)
    {
        var fire = Add(parent, Get("blast"), "blast", size, at).Node;
        fire.ScaleTo(1, 0.25f).From(0.25f).Ease(Ease.OutCubic);
        fire.FadeTo(0, 0.2f).Delay(0.25f).OnComplete(fire.Destroy);
    }

    private static SoundClip? Sound(string name) => SoundClip.FromFile(Path.Combine(Content.Root, $"{Folder}/sounds/{name}.txt"));
}
