namespace Core;

/// <summary>The developers' launcher: ./play --scene _GameDebug.</summary>
public sealed class DebugScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_GAMEDEBUG;

    public override void Build(Node root) => root.Add<DebugLoader>();
}
