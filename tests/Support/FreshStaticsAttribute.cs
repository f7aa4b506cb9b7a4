using System.Collections;
using System.Reflection;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Sound;
using Brelvox.Engine.Time;
using Brelvox.Managers;
using Brelvox.Models;
using Brelvox.UI.Menu;
using Core;
using Xunit.v3;

namespace Brelvox.Tests;

/// <summary>
/// After each test, puts the app's statics back as they are when the program starts. No test has to clean up, and a new static needs no line here
/// unless it is a read-only object with a state of its own. Chance, calendar and language are the same for each test, whatever ran before it,
/// and wherever and whenever it runs.
/// </summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class FreshStaticsAttribute : BeforeAfterTestAttribute
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private const string EmptyScene = "_Empty";

    private static readonly List<Action> Restores = [];

    static FreshStaticsAttribute()
    {
        // Generic types are the singletons, which go with their world.
        var types = typeof(LocalText)
            .Assembly.GetTypes()
            .Where(type => !type.ContainsGenericParameters && !type.Name.Contains('<'))
            .Append(typeof(Scenes));
        foreach (var field in types.SelectMany(type => type.GetFields(Own | BindingFlags.Static)))
            Remember(field);
        foreach (var field in typeof(MasterDataManager).GetFields(Own | BindingFlags.Instance))
            Restores.Add(() => field.SetValue(MasterDataManager.Instance, Activator.CreateInstance(field.FieldType)));
        Reset();
    }

    public override void After(MethodInfo methodUnderTest, IXunitTest test)
    {
        LeaveScene();
        Reset();
    }

    private static void Remember(FieldInfo field)
    {
        if (field.IsLiteral)
            return;
        if (!field.IsInitOnly)
        {
            var first = field.GetValue(null);
            Restores.Add(() => field.SetValue(null, first));
        }
        else if (IsDictionary(field.FieldType) && field.GetValue(null) is IDictionary { Count: 0 } empty)
            Restores.Add(empty.Clear);
    }

    private static bool IsDictionary(Type type) =>
        type.IsGenericType
        && type.GetGenericTypeDefinition() is var kind
        && (kind == typeof(Dictionary<,>) || kind == typeof(SortedDictionary<,>));

    /// <summary>A screen ends its subscriptions to statics only when it is destroyed.</summary>
    private static void LeaveScene()
    {
        if (World.Current is not { } world || Scenes.Current == EmptyScene)
            return;
        Scenes.Register(EmptyScene, _ => { });
        Scenes.Load(EmptyScene);
        world.Step();
    }

    private static void Reset()
    {
        foreach (var restore in Restores)
            restore();
        MainMenuModel.SetFocusPlanetCode(SpaceResponse.Planets.Planet.none);
        LocalText.Language = "Japanese";
        Device.Language = "";
        GameTime.Calendar = HandClock.OnAMonday;
        Chance.Seed(1);
        // Sounds are made at once, not whenever another thread gets to it.
        SoundClip.Background = work => work();
    }
}
