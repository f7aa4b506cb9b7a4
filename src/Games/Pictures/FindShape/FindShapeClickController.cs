/*
 * Handles the tap on one wanted shape and its way to the middle of the picture. The tap sets
 * isOnAnimation, which the targets share, so further taps are ignored while it holds.
 * PlayTapAnimation then swaps in the bigger picture, flies the shape to the centre and hands over
 * to the question's GaugeCheckAnimation.
 */
namespace Games.FindShape;

/// <summary>A wanted shape. Tapped, it wakes up and comes to the middle of the picture.</summary>
public sealed class FindShapeClickController(FindShapeQuestion findShapeQuestion, Image tapImage, Picture biggerSprite)
    : Component,
        IPointerClick
{
    private const float BeatScale = 1.5f,
        BeatSeconds = 0.1f,
        ShownScale = 2,
        FlightSeconds = 0.5f;
    private const int OverThePicture = 2;

    public void OnPointerClick(PointerEvent e)
    {
        var game = findShapeQuestion.findShapeController;
        if (game.isOnAnimation)
            return;
        game.isOnAnimation = true;
        game.PlayAudio(GameSounds.Get(this, "found"));
        Run(PlayTapAnimation);
    }

    private async Task PlayTapAnimation()
    {
        Node.Add(new DrawOrder { Order = OverThePicture });
        findShapeQuestion.LetGo(Node);
        Node.ScaleTo(BeatScale, BeatSeconds).Ease(Ease.Linear).Loop(2, Loops.Yoyo);
        // Covers the first half of the beat, so the picture changes when the shape is at its
        // largest.
        await Wait.Seconds(BeatSeconds);
        Node.GetBelow<HitArea>()!.Enabled = false;
        tapImage.Picture = biggerSprite;
        await MoveToCenterAnimation();
        await findShapeQuestion.GaugeCheckAnimation(tapImage, findShapeQuestion.questions.IndexOf(this));
    }

    private async Task MoveToCenterAnimation()
    {
        Node.TurnTo(0, FlightSeconds).Ease(Ease.Linear);
        Node.ScaleTo(ShownScale, FlightSeconds).Ease(Ease.Linear);
        // The turn and the growth last as long as the move, so awaiting this one covers all three.
        await Node.MoveTo(Vector2.Zero, FlightSeconds).Ease(Ease.Linear);
    }
}
