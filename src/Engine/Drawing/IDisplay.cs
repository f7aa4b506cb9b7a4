namespace Brelvox.Engine.Drawing;

/// <summary>The GPU side. The engine runs without one in tests.</summary>
public interface IDisplay
{
    /// <summary>How many screen pixels one canvas unit covers.</summary>
    float PixelsPerUnit { get; }

    /// <summary>Draws onto the screen, or into a page made as a target.</summary>
    void Draw(DrawList list, TexturePage? target = null);
}
