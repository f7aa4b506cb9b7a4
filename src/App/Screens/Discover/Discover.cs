namespace Brelvox.UI.Discover;

/// <summary>Celebrates a planet that the child has just discovered.</summary>
public sealed partial class Discover
{
    /// <summary>Set before the scene is opened.</summary>
    public static SpaceResponse.Planets.Planet planet { get; set; }
}
