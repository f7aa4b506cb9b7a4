using Brelvox.Engine.Time;
namespace Brelvox.Engine.Tweens;
public sealed class TweenRunner {
  public static TweenRunner Current { get; set; } = new();
  public static Func<ILiving?, object?>? ScopeOf { get; set; }
  public void Step(float game, float real) { }
  public void KillScope(object scope) { }
}
