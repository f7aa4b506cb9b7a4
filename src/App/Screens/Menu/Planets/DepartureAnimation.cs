namespace Brelvox.UI.Menu;

/// <summary>The rocket starts: the cockpit shakes, and space and the planet rush towards it.</summary>
/// <param name="screens">They go dark at once.</param>
public sealed class DepartureAnimation(Node backgroundSpace, Node backgroundRocket, Node selectedPlanet, Node[] screens)
    : Component
{
    /// <param name="action">Called in mid-flight, when it is time to cover the screen.</param>
    public void StartAnimation(Action action)
    {
        foreach (var screen in screens)
            screen.Group().Alpha = 0;
        AudioManager.Instance?.FadeOutBGM(0, AudioManager.BGM_FADE_SPEED_RATE_LOW);
        AudioManager.Instance?.PlaySE(AudioName.SE_DEPARTURE);
        Tween
            .Sequence(this)
            .Delay(0.5f)
            .Append(backgroundRocket.ShakePosition(20, 1, vibrations: 30, randomness: 30, fades: false))
            .Join(backgroundSpace.ScaleTo(3, 1))
            .Join(selectedPlanet.ScaleTo(2, 1))
            .Join(selectedPlanet.FadeTo(0, 1));
        Run(async () =>
        {
            await Wait.RealSeconds(1);
            action();
        });
    }
}
