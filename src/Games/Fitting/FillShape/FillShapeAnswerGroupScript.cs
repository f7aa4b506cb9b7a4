/*
 * Shows the wanted shape and its count on a card. Create builds the empty panel, SetupAnswer fills
 * it for a question, and each tap runs OnClickRotation, which pulses the grid and redraws it
 * through InstantiateAnswer in the next rotation. Turning changes only this view, not the answer
 * that it was given.
 */
using Games.Kit.Dots;

namespace Games.FillShape;

/// <summary>The card beside the board: the shape, and how many are wanted. A tap turns the shape.</summary>
public sealed class FillShapeAnswerGroupScript : Component, IPointerClick
{
    private const float CountHeight = 110,
        LargestCell = 100,
        PulseSeconds = 0.1f;

    private Node answerGrid = null!;
    private Label answerIndex = null!;
    /// <summary>
    /// Null until the first SetupAnswer; taps before that do nothing.
    /// </summary>
    private FillShapeAnswerShape? currentAnswer;
    private FillShapeFaceType colours = null!;
    private int rotationIndex;
    private bool isAnimRotating;

    public static FillShapeAnswerGroupScript Create(Node card)
    {
        var panel = card.Add<FillShapeAnswerGroupScript>();
        card.Group().CatchesPointer = true;
        var room = card.Size - new Vector2(80, 90 + CountHeight);
        panel.answerGrid = Make.Box(card, "shape", room, new Vector2(0, CountHeight / 2));
        panel.answerIndex = Make.Text(card, "", 88, room with { Y = 130 }, new Vector2(0, -room.Y / 2));
        return panel;
    }

    public void SetupAnswer(FillShapeAnswerShape answer, FillShapeFaceType faceType)
    {
        (currentAnswer, colours) = (answer, faceType);
        rotationIndex = 0;
        isAnimRotating = false;
        answerGrid.Zoom = 1;
        answerIndex.Text = $"× {answer.answerBlockNum}";
        Get<Image>()!.Colour = colours.answerBackGroundColor;
        InstantiateAnswer(answer);
    }

    public void OnClickRotation()
    {
        if (isAnimRotating || currentAnswer is not { } answer)
            return;
        // Locked before the pulse starts, so taps during it are dropped and two pulses never scale
        // the grid at once.
        isAnimRotating = true;
        Run(async () =>
        {
            await answerGrid.ScaleTo(1.2f, PulseSeconds).Ease(Ease.Linear);
            await answerGrid.ScaleTo(1, PulseSeconds).Ease(Ease.Linear);
            rotationIndex++;
            InstantiateAnswer(answer);
            await Wait.Seconds(PulseSeconds / 2);
            isAnimRotating = false;
        });
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => OnClickRotation();

    private void InstantiateAnswer(FillShapeAnswerShape answer)
    {
        answerGrid.DestroyChildren();
        // The index only grows, and the remainder wraps it: with two rotations, taps show 1, 0, 1.
        // A shape with a single rotation pulses and looks the same.
        var shape = answer.AnswerShapeGroup[rotationIndex % answer.AnswerShapeGroup.Count];
        var cells = new CellField(shape.Box);
        // Divides the box's shorter side by the shape's longer one, so a turn does not change the
        // size of the cells. In a box of 300 × 400, a shape of 4 × 1 gets cells of 75 lying or
        // standing.
        var cell = MathF.Min(answerGrid.Size.X, answerGrid.Size.Y) / Math.Max(cells.Columns, cells.Rows);
        var tiles = new Node("tiles", answerGrid) { Zoom = MathF.Min(cell, LargestCell) / cells.Cell };
        foreach (var square in shape.Squares)
        {
            // Each side of a tile is told whether the shape goes on there.
            FillShapeTileScript
                .Create(tiles, cells.At(square.X, square.Y), colours, hasBubble: true)
                .UpdateBorder(way => shape.Squares.Contains(new Dot(square.X + way.Step().Columns, square.Y + way.Step().Rows)));
        }
    }
}
