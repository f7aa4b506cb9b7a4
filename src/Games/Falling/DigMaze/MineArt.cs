namespace Games.DigMaze;

/// <summary>The pictures that are the same in every mine.</summary>
public static class MineArt
{
    public static Picture Get(string name) => Pictures.Get($"{GameFolders.Of(typeof(MineArt))}/art/{name}");
}
