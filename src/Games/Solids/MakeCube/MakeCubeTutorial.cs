/*
 * Plays the guided opening of a question and clears up after it. The constructor puts the missing
 * piece into the box twice, once solid and once see-through; FirstAnimation drops the box, lifts
 * the solid copy out, leaves the see-through one in the gap and brings in the cards. The
 * controller calls End before the tapped piece flies.
 */
using Games.Kit.Solids;

namespace Games.MakeCube;

/// <summary>The full box falls in, the right piece jumps out of it, and only that piece's card can be tapped.</summary>
public sealed class MakeCubeTutorial
{
    private const float FallHeight = 8,
        CardDrop = 1100,
        Dimming = 0.355f;

    private readonly OpenBox box;
    private readonly AnswerCards cards;
    private readonly FigureCard[] pieces;
    private readonly int rightSlot;
    private readonly Node tutorialCube,
        transparentCube;
    private readonly RoundBox fadeImage;

    /// <param name="pieces">By slot.</param>
    public MakeCubeTutorial(
        OpenBox box,
        CubeFigure gap,
        RoundBox fadeImage,
        AnswerCards cards,
        FigureCard[] pieces,
        int rightSlot
    )
    {
        (this.box, this.fadeImage, this.cards, this.pieces, this.rightSlot) = (box, fadeImage, cards, pieces, rightSlot);
        tutorialCube = CubeScene.Add(box.Grid, gap, pieces[rightSlot].Cubes.Colour).Node;
        transparentCube = CubeScene.Add(box.Grid, gap, Colour.White.WithAlpha(0.35f)).Node;
        transparentCube.SetActive(false);
    }

    public async Task FirstAnimation()
    {
        // Cards stay closed until both animations are over, about 1.8 seconds in all.
        cards.IsOpen = false;
        box.Node.Y = box.Middle.Y + FallHeight;
        foreach (var piece in pieces)
            piece.Node.Y = -CardDrop;
        await Wait.Seconds(0.35);
        await QuestionFallAnimation();
        await ChoicesMoveAnimation();
        cards.IsOpen = true;
    }

    public void End()
    {
        fadeImage.Alpha = 0;
        transparentCube.SetActive(false);
        // Stopping the pulse can leave the card at any size between, so the zoom is set back
        // afterwards.
        pieces[rightSlot].Node.KillTweens();
        pieces[rightSlot].Node.Zoom = 1;
    }

    private async Task QuestionFallAnimation()
    {
        foreach (var slot in Enumerable.Range(0, pieces.Length).Where(slot => slot != rightSlot))
        {
            pieces[slot].Cubes.Colour = CubeColours.Pale;
            // Disabled for the whole question, so opening the cards later frees only the right
            // one.
            cards[slot].Get<ChoiceButton>()!.Disable();
        }
        box.Node.MoveYTo(box.Middle.Y, 1).Ease(Ease.OutBounce);
        await Wait.Seconds(0.42);
        // At 0.42 s the box is still in its one-second fall. Under the box's parent, the piece
        // rises without following the bounce.
        tutorialCube.SetParent(box.Node.Parent!);
        tutorialCube.MoveBy(Vector3.UnitY * FallHeight, 0.5f).OnComplete(tutorialCube.Destroy);
        // Lasts as long as the piece's rise, so the dimming starts once it has gone.
        await Wait.Seconds(0.5);
        await fadeImage.FadeTo(Dimming, 0.2f);
        transparentCube.SetActive(true);
    }

    private async Task ChoicesMoveAnimation()
    {
        foreach (var piece in pieces)
            piece.Node.MoveYTo(0, 0.35f).Ease(Ease.OutBack);
        await Wait.Seconds(0.35);
        pieces[rightSlot].Node.Pulse(1.12f, 0.45f);
    }
}
