namespace Games.InGameEditor;

/// <summary>The panel on which a question could be edited while it is played. Questions come from their makers, so it is never live and hides itself.</summary>
public sealed class InGameLevelEditor : Component
{
    /// <summary>Games ask this before any editing step.</summary>
    public bool IsLiveEditing() => false;

    protected override void OnCreated() => Node.SetActive(IsLiveEditing());
}
