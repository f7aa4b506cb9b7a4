using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using DataController;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>Any game on one hand-made question, after its countdown. No fault may have been logged when it ends.</summary>
public sealed class OneQuestion : IDisposable
{
    private const int Countdown = 40;

    public OneQuestion(string qtype, string keys)
    {
        Player = new TestPlayer(qtype, [Json.TryParseMap($$"""{"name": "by hand", "sortingnum": 2, {{keys}}}""")!], Stage.normal);
        Player.Steps(Countdown);
    }

    public TestPlayer Player { get; }

    public T Find<T>()
        where T : Component => Player.Game.Node.AllBelow<T>().Last();

    public void Stroke(float seconds, IEnumerable<Vector2> points) => Player.Make(new Gesture([.. points], seconds));

    public void Dispose()
    {
        Player.End();
        Assert.Empty(Player.Faults);
    }
}
