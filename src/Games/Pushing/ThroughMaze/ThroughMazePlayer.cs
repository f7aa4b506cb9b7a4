/*
 * Draws the piece as one coloured blob with spots and a face, and changes the face picture over
 * time. SetPlayer has to come first, since it makes the body, the blob and the face image that the
 * other methods work on. Blink is the resting routine. Reactions replace it through Feel, which
 * stops the running routine before it starts the next, so that two of them don't fight over the
 * one face image.
 */
namespace Games.ThroughMaze;

/// <summary>The jelly: a piece of several cells with a face. Its object stands on the anchor cell.</summary>
public class ThroughMazePlayer : Component
{
    protected const float Cell = CellField.UsualCell;

    private (int X, int Y)[] shape = [];
    private Node? blockImage;
    private Image faceImage = null!;
    private bool painRoutineFlag;

    /// <summary>Of the box around all its cells.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>All of it but the face.</summary>
    protected Node Body { get; private set; } = null!;

    /// <param name="face">The cell with the face; without one, the most central.</param>
    public void SetPlayer((int X, int Y)[] shape, Colour colour, (int X, int Y)? face = null)
    {
        Body = new Node("body", Node);
        Size = new Vector2(shape.Max(cell => cell.X) + 1, shape.Max(cell => cell.Y) + 1) * Cell;
        this.shape = shape;
        ChangeBlockColor(colour);
        // Rows count downwards but positions upwards, so y changes sign: cell (1, 2) lies at
        // (Cell, -2 * Cell).
        var places = Array.ConvertAll(shape, cell => new Vector2(cell.X, -cell.Y) * Cell);
        // Without a given face, the cell with the smallest sum of distances to the others wins. In
        // a row of three, the middle one has 2 cells against 3 for the ends. On a tie the first in
        // the shape's order is taken.
        var middle = face is var (x, y)
            ? new Vector2(x, -y) * Cell
            : places.MinBy(place => places.Sum(other => Vector2.Distance(place, other)));
        foreach (var place in places.Where(place => place != middle))
            Make.Picture(Body, GameArt.Get(this, "spots"), "spots", new Vector2(Cell), place);
        faceImage = Make.Picture(Node, null, "face", new Vector2(Cell * 0.95f), middle);
        Feel(Blink);
    }

    public void ChangeBlockColor(Colour colour)
    {
        blockImage?.Destroy();
        blockImage = CellBlob.Create(Body, shape, Cell, colour);
        // On a later change of colour the spots already exist, so the new blob has to go before
        // them or it would cover them.
        blockImage.MoveFirst();
    }

    public void StartPainReaction()
    {
        // A second hit while the pained face plays is dropped, so the grimace runs to its end and
        // does not start over.
        if (painRoutineFlag)
            return;
        Feel(async () =>
        {
            painRoutineFlag = true;
            await Show("face_pain", 0.3);
            await Show("face", 0.2);
            painRoutineFlag = false;
            await Blink();
        });
    }

    public void StartGoalReaction() =>
        Feel(async () =>
        {
            // No Blink follows here, so the proud face stays until another reaction begins.
            await Wait.Seconds(0.25);
            await Show("face_proud", 0);
        });

    private void Feel(Func<Task> faces)
    {
        StopAllRoutines();
        Run(faces);
    }

    private async Task Blink()
    {
        while (true)
        {
            await Show("face", 2.2);
            await Show("face_blink", 0.3);
        }
    }

    private Wait Show(string face, double seconds)
    {
        faceImage.Picture = GameArt.Get(this, face);
        return Wait.Seconds(seconds);
    }
}
