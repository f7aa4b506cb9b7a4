/*
 * Draws three partners as rows of faces, one column per feeling, with the moving finger and a
 * working switch below. Nothing is kept after Build except the switch's state, which lives in the
 * closure of its click handler.
 */
namespace Brelvox.Tools;

/// <summary>The partners' faces, the guiding finger, and the switch.</summary>
public sealed class PartnersPage : GalleryPage
{
    private const float Size = 230;

    public override string Title => "Partners";

    public override void Build(Node page)
    {
        Action<PartnerFaceController>[] feelings =
        [
            face => face.IdleAnimtion(true, EyesDirection.Center),
            face => face.IdleAnimtion(false, EyesDirection.TopRight),
            face => face.SuprisedAnimtion(EyesDirection.Left),
            face => face.BarefacedAnimtion(EyesDirection.Right),
            face => face.ProudAnimtion(),
        ];
        for (var partner = 1; partner <= 3; partner++)
        {
            // Columns run from x -520 to 520 in steps of 260; the rows lie at y 395, 150 and -95.
            for (var i = 0; i < feelings.Length; i++)
                feelings[i](PartnerFaceController.Create(page, partner, Size, new Vector2((i - 2) * 260, 640 - partner * 245)));
        }
        UI.InGame.PlayAssist.Move(page, new Vector2(-500, -340), new Vector2(-250, -340));
        var isOn = true;
        var toggle = SwitchButtonController.Create(page, isOn, new Vector2(0, -380));
        // The state is flipped before it is passed on, so the first click sends false.
        toggle.SetOnClickedOwn(() => toggle.Switch(isOn = !isOn));
    }
}
