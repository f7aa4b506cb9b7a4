/*
 * Runs a packing puzzle in which pieces are turned in the tray and dragged into the gaps between
 * fixed blocks. Read empties the lists of the last question, CreateBoard draws blocks and gaps,
 * and CreatePieces gives each piece a CombineBlocksDrag that keeps its turns. Once the game
 * starts, every piece makes an opening turn; later taps turn single pieces.
 */
using Games.Kit.Polyominoes;
using Games.Pieces;

namespace Games.CombineBlocks;

/// <summary>Packing the last pieces into the gaps of a suitcase. There is no wrong answer.</summary>
[Game("combineblocks", Preview = 9)]
public sealed class CombineBlocksController : LayingGame<CombineBlocksBoard>
{
    private const int PackedLooks = 6;

    private const float CarriedAlpha = 0.5f,
        SlotMargin = 70,
        HopSeconds = 0.4f,
        LongestCountdown = 10;

    private static readonly Colour[] Colours = Array.ConvertAll(["#ff6464", "#45a8f5", "#5fd068", "#ffc92e"], Colour.Hex);

    private readonly List<CombineBlocksDrag> dragList = [];
    private readonly List<Node> packed = [];

    public override void Furnish() => Furnish(Colour.Hex("#ffe2a8"), frame: "suitcase", tray: "lid");

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        dragList.ForEach(drag => drag.OpeningTurn());
    }

    protected override CombineBlocksBoard Read(JsonMap question)
    {
        // OnClick uses one index for both Pieces and dragList, so entries left from an earlier
        // question would make taps turn the wrong piece.
        dragList.Clear();
        packed.Clear();
        return new CombineBlocksBoard(question);
    }

    protected override void CreateBoard()
    {
        var size = new Vector2(Cells.Cell);
        foreach (var square in Board.FixedBlocks)
        {
            // The look depends only on the question, so it stays the same on each load: square (2,
            // 1) with 5 gaps gives (2 + 4 + 5) % 6 = 5.
            var look = (square.X + square.Y * 4 + Board.Tiles.Count) % PackedLooks;
            packed.Add(Make.Picture(Ground, Art($"packed_{look}"), "block", size, Cells.At(square)).Node);
        }
        foreach (var square in Board.Tiles.Order())
            Make.Picture(AddTarget(square), Art("gap"), "floor", size);
    }

    protected override IEnumerable<PolyominoPiece> CreatePieces()
    {
        // A copy, because picking removes colours. The board allows at most four pieces, so the
        // four colours suffice.
        List<Colour> unused = [.. Colours];
        foreach (var (slot, shape) in AddSlots(new Vector2(SlotMargin)).Zip(Board.Pieces))
        {
            var piece = PolyominoPiece.Create(slot, Ground, shape, PickBlockSpite(unused));
            piece.Drag.CarriedAlpha = CarriedAlpha;
            piece.Drag.Lifted += () => AudioManager.Instance?.PlaySE(AudioName.SE_PIECE);
            dragList.Add(new CombineBlocksDrag(piece));
            // Starts one or two quarters round; the opening turn then brings the piece to two or
            // three, never back to the listed way.
            if (Board.RotatesFirst)
                dragList[^1].SetInitialRotationTimes(1 + Chance.Below(2));
            yield return piece;
        }
    }

    protected override void OnClick(int piece)
    {
        // Only a piece at home in the tray turns; a tap on one lying on the board does nothing.
        if (Pieces[piece].Drag.IsHome)
            dragList[piece].Rotate();
    }

    /// <summary>The solver's finger lets the opening turn come first.</summary>
    protected override IEnumerable<Gesture> Gestures(Laying move)
    {
        // Rests frame by frame until the game is ready, but gives up after ten seconds of game
        // time so that it can't wait forever.
        for (var waited = 0.0; !gameReady && waited < LongestCountdown; waited += GameTime.FrameStep)
            yield return Gesture.Rest(0);
        foreach (var gesture in base.Gestures(move))
            yield return gesture;
    }

    protected override void Landed() => AudioManager.Instance?.PlaySE(AudioName.SE_FITTHEBLOCK);

    protected override Task Celebrate()
    {
        Effects.Stars(Ground);
        Pieces.ForEach(piece => piece.Face.Cheer());
        // Hops run through the blocks as a wave: with 8 blocks, index 4 starts after 0.2 seconds.
        // The task returned is already complete, so nothing waits for them.
        foreach (var (index, thing) in packed.Index())
            thing.PunchScale(0.15f, HopSeconds, 2).Delay(HopSeconds * index / packed.Count);
        return Task.CompletedTask;
    }

    private static Colour PickBlockSpite(List<Colour> unused)
    {
        var colour = unused[Chance.Below(unused.Count)];
        unused.Remove(colour);
        return colour;
    }
}
