/*
 * Runs the game in which one piece is turned, flipped and dragged into the holes. Rotate and Flip
 * act only while IsReady holds, and give the buttons back through EnableButtons when their tween
 * completes; Animate disables them again for the landing. A small tutorial runs alongside: Guide
 * points at the left button, the first turn leads to the drag hint, and the next lift of the piece
 * ends it.
 */
using Games.Kit.Polyominoes;
using Games.Pieces;

namespace Games.FitTheBlocks;

/// <summary>The child turns and flips one piece and carries it into the holes of a wall.</summary>
[Game("fittheblocks")]
public sealed class FitTheBlocksController : FittingGame<FitTheBlocksBoard>
{
    /// <summary>
    /// Begins at Turn, the enum's first value, and only moves forward, so each hint is passed once.
    /// </summary>
    private TutorialStep tutorialProgress;

    private enum TutorialStep
    {
        Turn,
        Drag,
        Done,
    }

    public override void Furnish() => FurnishWithButtons(Colour.Hex("#6ac3fb"), frame: "wall", tray: "plan");

    public override void Rotate(bool left)
    {
        if (!IsReady)
            return;
        AudioManager.Instance?.PlaySE(AudioName.SE_KAITEN);
        // Only Flip rests while the piece turns; the turn buttons are left as they are, whereas a
        // flip disables them all.
        Buttons.Flip.Disable();
        Piece.Turn(left ? -1 : 1).OnComplete(EnableButtons);
        if (isSortingNumOne && tutorialProgress == TutorialStep.Turn)
            ShowHowToDrag();
    }

    public override void Flip()
    {
        if (!IsReady)
            return;
        AudioManager.Instance?.PlaySE(AudioName.SE_KAITEN);
        Buttons.Disable();
        Piece.Flip().OnComplete(EnableButtons);
    }

    protected override FitTheBlocksBoard Read(JsonMap question) => new(question);

    protected override void CreateBoard()
    {
        foreach (var square in Board.Grid.Squares())
        {
            var isHole = Board.Holes.Contains(square);
            // Bricks alternate like a chessboard: square (1, 2) gives 3 % 2, so brick_1, and its
            // neighbour (2, 2) gives brick_0.
            AddCell(square, isHole ? "hole" : $"brick_{(square.X + square.Y) % 2}", isHole);
        }
    }

    protected override PolyominoPiece CreatePiece()
    {
        var piece = PolyominoPiece.Create(AddSlot(), Ground, Board.Piece.Turned(-RandomRotation()), ColourOf(Board.Level));
        piece.Drag.CarriedAlpha = 0.5f;
        piece.Drag.Lifted += EndTutorial;
        return piece;
    }

    protected override void Guide()
    {
        if (tutorialProgress == TutorialStep.Turn)
            PlayAssist.Tap(Buttons.Left.Node, Vector2.Zero);
    }

    protected override async Task Animate(FitTheBlocksBoard before, Polyomino move)
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_FITTHEBLOCK);
        Buttons.Disable();
        // Held is an index into the squares of the piece and of the move alike, so both must keep
        // the same order. The square under the finger decides where the piece snaps to.
        await Piece.SnapTo(Ground, Cells.At(move.Squares[Piece.Held]));
    }

    protected override Task Celebrate()
    {
        Piece.Face.Cheer();
        Effects.Stars(Ground);
        return Task.CompletedTask;
    }

    private static Colour ColourOf(int level) =>
        level switch
        {
            5 or 10 or 15 => ColorPalatte.Turquoise,
            30 => ColorPalatte.LightGreen,
            50 => ColorPalatte.Orange,
            _ => ColorPalatte.DarkRed,
        };

    /// <summary>Quarter turns against the clock.</summary>
    private int RandomRotation() => isSortingNumOne ? 1 : Chance.Below(4);

    private void ShowHowToDrag()
    {
        tutorialProgress = TutorialStep.Drag;
        // The hint aims at the mean of all hole places: holes at x 100, 200 and 300 give 200. It
        // needs at least one hole.
        var hole = Board.Holes.Aggregate(Vector2.Zero, (sum, square) => sum + OnCanvas(square)) / Board.Holes.Count;
        PlayAssist.Move(Node, Node.ToLocal(Piece.Node.CanvasCentre), Node.ToLocal(hole));
    }

    private void EndTutorial()
    {
        // Lifted is raised for other lifts too. One before the first turn must not end the
        // tutorial, and one after Done has nothing left to finish.
        if (tutorialProgress != TutorialStep.Drag)
            return;
        tutorialProgress = TutorialStep.Done;
        PlayAssist.Finish();
    }
}
