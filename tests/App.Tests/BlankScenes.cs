using Brelvox.Engine.Objects;
using Brelvox.UI;

namespace Brelvox.Tests;

internal static class BlankScenes
{
    /// <summary>Makes every scene known, but empty, so that a test ends where another screen begins.</summary>
    /// <param name="except">The screens under test: these are real.</param>
    public static void Register(params string[] except)
    {
        ScreenTemplate.RegisterAll();
        foreach (var name in Scenes.Names.Except(except).ToList())
            Scenes.Register(name, _ => { });
    }
}
