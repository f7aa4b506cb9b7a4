using Games.Pieces;

namespace Games.CombineBlocks;

/// <summary>How a piece turns in the tray. Turns are counted in quarters, clockwise from the way the question lists it.</summary>
public sealed class CombineBlocksDrag(PolyominoPiece piece)
{
    private const float TurnSeconds = 0.3f;

    private const int TimesAfterOpening = 2;

    /// <summary>The next tap leads to one more than this. After the opening turn it may differ from what is shown.</summary>
    private int rotationTimes;
    private int shown;

    public void SetInitialRotationTimes(int num)
    {
        rotationTimes = shown = num;
        piece.TurnAtOnce(num);
    }

    /// <summary>Shows the child that pieces can turn.</summary>
    public void OpeningTurn()
    {
        TurnTo(shown + 1);
        rotationTimes = TimesAfterOpening;
    }

    public void Rotate()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_KAITEN);
        rotationTimes++;
        // No tap may leave the piece as it is.
        if ((rotationTimes - shown) % 4 == 0)
            rotationTimes++;
        TurnTo(rotationTimes);
    }

    private void TurnTo(int quarters)
    {
        piece.Turn(quarters - shown, TurnSeconds).Ease(Ease.OutExpo);
        shown = quarters;
    }
}
