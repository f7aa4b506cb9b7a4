using Brelvox.Engine.Time;

namespace Brelvox.Engine.Tweens;

/// <summary>Moves nothing: its time and its callbacks are all that matters.</summary>
internal sealed class Pause(ILiving? owner, float seconds) : Tween(owner, seconds)
{
    private protected override void Show(int time, bool loud) { }
}
