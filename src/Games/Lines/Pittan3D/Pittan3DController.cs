/*
 * Shows a question in one of two ways. In play, Build reads it and shows its board and block. In
 * live editing, Build only resets the editor, which then sends its question to
 * ConvertFromJsonToGridLayout after each change, and that method shows the board.
 */
using Games.Kit.Dots;
using Games.Pittan;

namespace Games.Pittan3D;

/// <summary>Drawing the edges of a block on slanted paper.</summary>
[Game("pittan3d")]
public sealed class Pittan3DController : FigureCopyGame
{
    private Pittan3DEditor? editor;

    public BlockPreview Preview { get; private set; } = null!;

    /// <summary>A tap on a dot means the nearest of its lines.</summary>
    protected override float DotTapReach => 0;

    public override void Furnish()
    {
        var card = Furnish("clouds", "#b9a0f5", "unicorn");
        Preview = Make.Box(card, "preview", card.Size - new Vector2(20, 30), new Vector2(0, 6)).Add<BlockPreview>();
    }

    protected override void Build(JsonMap question)
    {
        if (inGameLevelEditor.IsLiveEditing())
        {
            // The field must be set before ResetConnections, which calls back into
            // ConvertFromJsonToGridLayout, where the editor is used.
            editor ??= new Pittan3DEditor(inGameLevelEditor, Preview, ConvertFromJsonToGridLayout);
            editor.ResetConnections();
            return;
        }
        var level = new LevelData(question);
        ShowBoard(level.NewBoard(), MapOf(level.Paper), question.Int("sortingnum"));
        Preview.SpawnPreview(level.block, CurrentLevelColor, level.is_rotating);
    }

    private static DotMap MapOf(IReadOnlySet<Dot> paper)
    {
        // Puts the middle of the shown dots at the origin, so a cut-out of the paper is centred
        // wherever it lies on the lattice.
        var middle = Area.Around(paper.Select(Lattice.Place)).Centre;
        return new DotMap(paper.ToDictionary(dot => dot, dot => (Lattice.Place(dot) - middle) * Spacing), Lattice.Lines, Spacing);
    }

    private void ConvertFromJsonToGridLayout(JsonMap question, bool isGameView)
    {
        var level = new LevelData(question);
        var paper = isGameView ? level.Paper : Lattice.Dots;
        // A new board is needed only at the start or when other dots are to be shown; a mere
        // change of lines keeps the one that is there.
        if (Pen is null || !paper.SetEquals(Map.Places.Keys))
        {
            ShowBoard(level.NewBoard(), MapOf(paper), question.Int("sortingnum"));
            BeginEditing(editor!.IncrementNodeConnection);
        }
        ShowEdited(level.NewBoard(), question.Int("sortingnum"));
        Preview.SpawnPreview(level.block, CurrentLevelColor, level.is_rotating);
    }
}
