using Brelvox.Engine.Time;

namespace Brelvox.Engine.Tweens;

/// <summary>Moves nothing: a moment to hang a callback on.</summary>
internal sealed class Pause(ILiving owner) : Tween(owner, 0)
{
    private protected override void Show(int time, bool loud) { }
}
