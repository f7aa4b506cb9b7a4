namespace Game.MissionMaze;

/// <summary>The beat that a card and its cell share.</summary>
internal static class Flashing
{
    public static void Start(Component owner, float flashTime, int numOfTimes, Action<bool> light)
    {
        var flashes = Tween.Sequence(owner);
        for (var i = 0; i < numOfTimes; i++)
            flashes.Wait(flashTime).Call(() => light(true)).Wait(flashTime).Call(() => light(false));
    }
}
