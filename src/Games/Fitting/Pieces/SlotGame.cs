using Games.Kit.Polyominoes;

namespace Games.Pieces;

/// <summary>A laying game whose question says by "rotatebutton" whether each piece has a button that turns it.</summary>
public abstract class SlotGame<TBoard, TSet> : LayingGame<TBoard>
    where TBoard : LayingBoard
    where TSet : PieceSlot
{
    private const float Margin = 30,
        ButtonRoom = 270;

    /// <summary>The buttons beat only until the first question that asks for it is solved.</summary>
    private bool firstEmits = true;
    private bool isMirrored;

    public List<TSet> BlockSetList { get; } = [];

    /// <summary>Shown on every square of a piece.</summary>
    protected virtual Picture? Top => null;

    private ButtonState RotateState =>
        Board.Freedom == Freedom.Fixed ? ButtonState.Disable
        : firstEmits && (RotateButton)nextQuestion.Int("rotatebutton") == RotateButton.Pulses ? ButtonState.Emits
        : ButtonState.Enable;

    public override void SetToLeftHandMode()
    {
        isMirrored = !isMirrored;
        base.SetToLeftHandMode();
        BlockSetList.ForEach(set => set.SetButtonForLefty());
    }

    public override void LoadQuestion(JsonMap question)
    {
        BlockSetList.Clear();
        base.LoadQuestion(question);
    }

    protected abstract TSet CreateSet(int index, ButtonState rotateState);

    protected override IEnumerable<PolyominoPiece> CreatePieces()
    {
        foreach (
            var (index, slot) in AddSlots(new Vector2(RotateState == ButtonState.Disable ? Margin : ButtonRoom, Margin)).Index()
        )
        {
            var set = slot.Add(CreateSet(index, RotateState));
            set.Initialize(Board.Pieces[index], Ground, Top);
            if (isMirrored)
                set.SetButtonForLefty();
            BlockSetList.Add(set);
        }
        return BlockSetList.Select(set => set.Piece);
    }

    protected override void OnClick(int piece) => BlockSetList[piece].Rotate();

    protected override Task Celebrate()
    {
        firstEmits &= RotateState != ButtonState.Emits;
        return Task.CompletedTask;
    }
}
