namespace Brelvox.ApiTest;

/// <summary>Tries the server's routes through the game's own models: ./play --scene ApiTest.</summary>
public sealed class ApiTestScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_API_TEST;

    public override void Build(Node root) => root.Add<ApiTestSceneController>();
}
