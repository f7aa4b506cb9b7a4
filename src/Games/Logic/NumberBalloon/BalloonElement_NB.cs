/*
 * Shows a cell whose balloon is either a numbered imp or a heart without a number. CreateBalloon
 * and ResetBalloonState take Hp from Spot, and each Hit lowers it until the balloon bursts. Only
 * imps have badBalloonText, so code shared with hearts must allow for null.
 */
using Games.Archery;

namespace Games.NumberBalloon;

/// <summary>A cell whose bad balloon counts its hits down.</summary>
public sealed class BalloonElement_NB : BalloonElement
{
    private const float FlipSeconds = 0.15f;

    private static readonly Colour GoodColour = Colour.Hex("#ff9ec0");

    private Label? badBalloonText;

    public int Hp { get; private set; }

    protected override string Floor => Spot.Ground == Ground.Free ? "floor" : "sky";

    private bool IsGood => Spot.Ground == Ground.GoodBalloon;

    /// <summary>An arrow that passes a burst balloon makes it flash again.</summary>
    public override void Hit()
    {
        if (Balloon is null)
            return;
        // Hp runs on below 0 when more arrows pass, so the test is not for 0 alone: from 2, three
        // hits leave 1, 0 and -1, and the last two both play the burst.
        if (--Hp <= 0)
        {
            BalloonBreakAnimation();
            return;
        }
        Controller.PlayAudio(GameSounds.Get(this, "damage"));
        Balloon.Show(BalloonLook.Hurt);
        ChangeHpTextAnimation();
    }

    public override void Result(bool isRight)
    {
        // After a wrong answer the balloon is left as the hits made it.
        if (isRight)
            base.Result(isRight);
    }

    public override void ResetBalloonState()
    {
        base.ResetBalloonState();
        // Hits have lowered Hp and a burst has hidden the label, so the count, the text and its
        // visibility are all restored.
        Hp = Spot.Hp;
        badBalloonText?.Text = $"{Hp}";
        badBalloonText?.Node.SetActive(true);
    }

    protected override BalloonFigure CreateBalloon(Colour colour)
    {
        Hp = Spot.Hp;
        if (IsGood)
            return BalloonFigure.Create(Node, Art("heart"), GoodColour, Size);
        var imp = BalloonFigure.Create(Node, Art("balloon"), colour, Size, FaceOfImp);
        badBalloonText = Make.Text(imp.Node, $"{Hp}", 92, new Vector2(130), new Vector2(0, -22), Colour.White);
        badBalloonText.Style = badBalloonText.Style with { OutlineWidth = 7, OutlineColour = Colour.Hex("#3a1f7a") };
        return imp;
    }

    private Picture? FaceOfImp(BalloonLook look) =>
        look switch
        {
            BalloonLook.Whole => Art("imp_face"),
            BalloonLook.Hurt => Art("imp_face_hurt"),
            _ => null,
        };

    private void BalloonBreakAnimation()
    {
        Controller.PlayAudio(ArcheryArt.Burst);
        badBalloonText?.Node.SetActive(false);
        Balloon!.Burst(IsGood ? BalloonLook.Injured : BalloonLook.Broken);
    }

    private void ChangeHpTextAnimation()
    {
        var text = badBalloonText!;
        Balloon!.Node.ShakePosition(30, 0.1f, vibrations: 50).Ease(Ease.OutCubic);
        // The number is squashed, changed while flat and stretched again, 0.3 s in all. Hp is read
        // at the change, not at the hit, so after two quick hits the newest count appears.
        Tween
            .Sequence(this)
            .Append(text.Node.ScaleYTo(0.3f, FlipSeconds).Ease(Ease.InBack))
            .Call(() => text.Text = $"{Hp}")
            .Append(text.Node.ScaleYTo(1, FlipSeconds).Ease(Ease.OutCubic));
    }
}
