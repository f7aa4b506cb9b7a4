/*
 * Colours the cockpit's rims and lights to match a rocket colour id, first with id 1 on creation
 * and then whenever SetRocketColorId is called.
 */
namespace Brelvox.UI.Menu;

/// <summary>Paints the cockpit to go with the rocket's colour.</summary>
public sealed class MainMenuColorChanger(Image[] rims, Image[] lights) : Component
{
    private static readonly Colour[] Lights = [Colour.Hex("#fff09a"), Colour.Hex("#c9ffb0"), Colour.Hex("#ffffff")];

    public int RocketColorId { get; private set; } = 1;

    public void SetRocketColorId(int id)
    {
        RocketColorId = id;
        foreach (var rim in rims)
            rim.Colour = RocketPicture.ColourOf(id);
        // Id 2 takes Lights[1] and id 3 Lights[2]; any other id takes Lights[0], so the index
        // stays within the array.
        foreach (var light in lights)
            light.Colour = Lights[id is 2 or 3 ? id - 1 : 0];
    }

    protected override void OnCreated() => SetRocketColorId(RocketColorId);
}
