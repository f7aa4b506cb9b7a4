namespace Games.KeyMaze;

public enum KeyType
{
    Rectangle,
    Circle,
    Triangle,
    Star,
}

public static class KeyMazeParameter
{
    /// <summary>The shapes are dealt to the key numbers by chance, anew at every start.</summary>
    public const bool UsedRandomizeKey = true;

    /// <summary>Seconds in which a key is spent and its gate opens.</summary>
    public const float KeyUnlockedDuration = 0.3f;

    /// <summary>Seconds of a step.</summary>
    public const float BaseSpeed = 0.2f;

    /// <param name="thing">key, slot, gate or gate_open.</param>
    public static Picture PictureOf(Component asking, string thing, KeyType shape) =>
        GameArt.Get(asking, $"{thing}_{shape.ToString().ToLowerInvariant()}");
}
