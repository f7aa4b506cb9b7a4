/*
 * Answers a wrong entry with a sound, if there is an AudioManager, and a short shake of the panel.
 */
namespace Brelvox.UI;

internal static class GateRefusal
{
    /// <summary>The gate shakes its head.</summary>
    public static void Play(Node panel)
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_INCORRECT);
        panel.ShakePosition(50, 0.2f, vibrations: 100);
    }
}
