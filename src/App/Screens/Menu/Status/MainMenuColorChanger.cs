namespace Brelvox.UI.Menu;

/// <summary>Paints the cockpit to go with the rocket's colour.</summary>
public sealed class MainMenuColorChanger(Image[] walls, Image[] lights) : Component
{
    private static readonly (Colour Wall, Colour Light)[] Paints =
    [
        (Colour.Hex("#ff9fa6"), Colour.Hex("#fff09a")),
        (Colour.Hex("#8fd0ff"), Colour.Hex("#c9ffb0")),
        (Colour.Hex("#ffdf7a"), Colour.Hex("#a8ecff")),
    ];

    public int RocketColorId { get; private set; } = 1;

    public void SetRocketColorId(int id)
    {
        RocketColorId = id;
        var paint = Paints[id is 2 or 3 ? id - 1 : 0];
        foreach (var wall in walls) wall.Colour = paint.Wall;
        foreach (var light in lights) light.Colour = paint.Light;
    }

    protected override void OnCreated() => SetRocketColorId(RocketColorId);
}
