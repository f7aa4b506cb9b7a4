namespace Brelvox.UI;

/// <summary>The way into a planet that stands on the screen already: the window only lays its texts and a GO over it.</summary>
public sealed class CockpitWindowV2 : CockpitView
{
    private const float RiseOnEntry = 500;

    private Node maskLockPlanet = null!,
        planetsWrapper = null!;

    /// <param name="planetsWrapper">All planets of the screen; they grow and rise on entry.</param>
    public static CockpitWindowV2 Create(Node parent, Node planetsWrapper) =>
        Make.Cover(parent, nameof(CockpitWindowV2)).Add(new CockpitWindowV2 { planetsWrapper = planetsWrapper });

    /// <summary>Must come before every <see cref="Show"/>.</summary>
    public void SetValues(bool useLife, string planetName, string planetCatchPhrase, string planetInfo) =>
        Prepare(useLife, planetName, planetCatchPhrase, planetInfo);

    public void Show(bool lockPlanet) =>
        Open().Insert(0, maskLockPlanet.ScaleTo(lockPlanet ? 1 : 0, 1).From(0).Ease(Ease.OutElastic));

    public void Hide() => Close(() => maskLockPlanet.Zoom = 0);

    protected override Sequence Enter()
    {
        Hide();
        return Tween
            .Sequence(Node)
            .Append(planetsWrapper.ScaleTo(ZoomOnEntry, EntryTime).Ease(Ease.InExpo))
            .Join(planetsWrapper.MoveYTo(planetsWrapper.Y + RiseOnEntry, EntryTime).Ease(Ease.InExpo));
    }

    protected override void OnCreated()
    {
        BuildTexts(800, new Vector2(-400, 410), new Vector2(-290, 120));
        maskLockPlanet = Make.Ornament(PlanetGroup, "icons/lock", 240).Node;
        Make.Button(
            Node,
            "orange",
            LocalText.Get("コックピット/GO"),
            new Vector2(460, 160),
            new Vector2(0, -400),
            OnClickedGoButton,
            SEType.None
        );
        Make.BackButton(Node, OnClickedBackButton);
    }
}
