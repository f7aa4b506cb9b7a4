namespace Brelvox.UI;

/// <summary>Covers the weekly content's start.</summary>
public sealed class VazirorerezCountdownFader : Veil
{
    public void Show() => Node.SetActive(true);

    public void Hide() => HideNow(null);

    protected override void OnCreated() => Cover(Node, "background", "scenery/sky_dawn", Colour.White);
}
