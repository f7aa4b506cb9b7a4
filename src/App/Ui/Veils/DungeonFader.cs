namespace Brelvox.UI;

/// <summary>The three partners look on while the dungeon opens.</summary>
public sealed class DungeonFader : Veil
{
    private Node faces = null!;

    public void Show(Action? onFinished)
    {
        EndFade();
        Node.SetActive(true);
        faces.Anchored = new Vector2(0, -500);
        NewFade().Append(faces.AnchoredTo(Vector2.Zero, 0.2f).Ease(Ease.OutBack));
        onFinished?.Invoke();
    }

    public void Hide(Action? onFinished)
    {
        EndFade();
        Node.SetActive(false);
        onFinished?.Invoke();
    }

    /// <summary>The three partners at the lower edge of the screen, where the countdown finds them again.</summary>
    public static Node AddPartners(Node screen)
    {
        var partners = new Node("faces", screen);
        foreach (var partner in PartnerIds.All)
            PartnerFaceController
                .Create(partners, partner, 360, new Vector2((partner - 2) * 420, -350))
                .IdleAnimtion(true, EyesDirection.Center);
        return partners;
    }

    protected override void OnCreated()
    {
        Make.Cover(Node, "night").Add<Fill>().Colour = Colour.Hex("#21074f");
        faces = AddPartners(Node);
    }
}
