namespace Brelvox.UI;

/// <summary>Where a chosen mini-game is played.</summary>
public sealed class GameSceneTemplate : ScreenTemplate
{
    public override string Name => SceneName.SCENE_GAME;

    public override void Build(Node root) => root.Add<GameLoader>();
}
