using Games.ThroughMaze;

namespace Games.ExThroughMaze;

/// <summary>The piece also turns. Only the place where it lands must be free, not what it sweeps over.</summary>
public sealed class ExThroughMazeBoard(JsonMap question)
    : ThroughMazeBoard(question, TurningShapes.GetPlayerPosList(question.Int("playertype", -1), question.Int("angle", -1))),
        IHasButtons
{
    public const string TurnLeft = "TurnLeft",
        TurnRight = "TurnRight";

    public int PlayerType { get; } = question.Int("playertype");

    public int Angle { get; private set; } = question.Int("angle");

    public IReadOnlyList<string> Buttons => [TurnLeft, TurnRight];

    /// <summary>The covered cells: a piece that looks the same after half a turn is in the same position.</summary>
    public override string Key =>
        string.Create(
            Shape.Length + 1,
            this,
            static (key, board) =>
            {
                var corner = board.PlayerPos.Y * board.Grid.Columns + board.PlayerPos.X;
                for (var i = 0; i < board.Shape.Length; i++)
                    key[i] = (char)(corner + board.Shape[i].Y * board.Grid.Columns + board.Shape[i].X);
                key[..^1].Sort();
                key[^1] = board.IsSolved ? '!' : ' ';
            }
        );

    public bool CanTurn(string button) => !IsSolved && CanMoveToNextPosition(PlayerPos, ShapeAfter(button));

    public bool Press(string button)
    {
        if (!Place(PlayerPos, ShapeAfter(button)))
            return false;
        Angle = ChangeAngle(button);
        return true;
    }

    /// <summary>Every cell must reach the very side that the piece leaves by.</summary>
    protected override bool IsOut(int cell, Direction way) => Grid.Next(cell, way) is null;

    private int ChangeAngle(string button) =>
        (Angle + (button == TurnLeft ? 1 : TurningShapes.Angles - 1)) % TurningShapes.Angles;

    private (int X, int Y)[] ShapeAfter(string button) => TurningShapes.GetPlayerPosList(PlayerType, ChangeAngle(button));
}
