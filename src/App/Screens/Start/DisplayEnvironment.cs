namespace Brelvox.UI.Start;

/// <summary>The title's line for the name of a test server. Families never see one: it is emptied when the screen starts.</summary>
public sealed class DisplayEnvironment(Label displayEnvironment) : Component
{
    protected override void OnStart() => displayEnvironment.Text = "";
}
