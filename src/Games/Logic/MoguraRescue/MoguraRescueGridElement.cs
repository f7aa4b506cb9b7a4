/*
 * Shows one cell of the board and hands each tap to OnClicked. OnCreated builds the hole picture
 * and adds a mole only where Value is Mole; elsewhere `mog` stays null and the mole methods change
 * nothing. New mole looks go through ShowMog, which first kills the timed step a surprise may have
 * left running.
 */
namespace Games.MoguraRescue;

/// <summary>A cell under the meadow: soft ground, a rock, or a hole with or without a mole.</summary>
public sealed class MoguraRescueGridElement : Component, IPointerClick
{
    private const float SurprisedSeconds = 1,
        EscapeSeconds = 0.1f;

    private Image hole = null!;
    private Image? mog;
    private Sequence? surprise;

    public required int Value { get; init; }

    public required Action OnClicked { get; init; }

    public void OnPointerClick(PointerEvent e) => OnClicked();

    public void SetSelectedHoleVisible(bool isOpen) =>
        hole.Picture = Art(
            isOpen ? "hole"
            : Value == MoguraRescueBoard.Ground ? "ground"
            : "rock"
        );

    public void ShowCorrectedHole() => hole.Picture = Art("hole_lit");

    /// <summary>The mole sits in its hole and waits.</summary>
    public void Reset()
    {
        ShowMog("mole_troubled");
        // EscapeAnimation shrinks the mole to nothing, so a new start must give its size back.
        mog?.Node.Zoom = 1;
    }

    public void ChangeMogAnimation()
    {
        if (mog is null)
            return;
        ShowMog("mole_surprised");
        mog.Node.PunchScale(0.12f, 0.3f, 3);
        // Kept in a field so that a look set within the next second, such as crying, is not
        // overwritten by the troubled one.
        surprise = Tween.Sequence(this).Wait(SurprisedSeconds).Call(() => mog.Picture = Art("mole_troubled"));
    }

    public void ShowCriedMogVisible()
    {
        ShowMog("mole_crying");
        mog?.Node.PunchAngles(new Vector3(0, 0, 10), 0.8f, 6);
    }

    public async Task EscapeAnimation()
    {
        if (mog is null)
            await Wait.Frame();
        else
            await mog.Node.ScaleTo(0, EscapeSeconds).Ease(Ease.OutCubic);
    }

    protected override void OnCreated()
    {
        hole = Make.Picture(Node, null, "hole", Node.Size);
        Node.Add<HitArea>();
        if (Value != MoguraRescueBoard.Mole)
            return;
        mog = Make.Picture(Node, null, "mole", Node.Size * 0.9f);
        // The random part gives moles different hover values, so that they don't bob in step.
        mog.Node.Hover(5, 0.8f + Chance.Share() * 0.5f);
    }

    private void ShowMog(string look)
    {
        surprise?.Kill();
        mog?.Picture = Art(look);
    }

    private Picture Art(string name) => GameArt.Get(this, name);
}
