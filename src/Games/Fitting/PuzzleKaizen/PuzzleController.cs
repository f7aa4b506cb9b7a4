namespace Games.PuzzleKaizen;

/// <summary>The picture puzzle with one try: a full frame is the answer, right or wrong.</summary>
[Game("puzzlekaizen")]
public sealed class PuzzleController : Puzzle.PuzzleController
{
    /// <summary>The last piece has glided into its gap by then.</summary>
    private const float SettleSeconds = 0.25f;

    public override void Furnish() => Furnish(Colour.Hex("#bfeedd"), frame: "frame", tray: "tray");

    protected override async Task LeaveDeadEnd()
    {
        OnClickAnswer();
        await Wait.Seconds(SettleSeconds);
        Buddy.Startle();
        // In a dungeon the same question is asked again.
        if (stage != Stage.dungeon)
            foreach (var piece in Board.NowAnswerArray.Where(piece => Board.CellOf(piece) != piece))
                AnswerLight.Show(RestPieces[piece].Node, []);
        await SubmitAnswer(false, null);
    }

    protected override void OnLifted() => AudioManager.Instance?.PlaySE(AudioName.SE_PIECE);

    protected override void OnSeated(int piece, int cell)
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_FITTHEBLOCK);
        if (!GamePreview.IsRunning)
            Log.Info($"index, drag index {cell}, {piece}");
    }
}
