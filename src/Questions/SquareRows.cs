using Games.Kit;
using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Brelvox.Questions;

public static class SquareRows
{
    public static List<object?> Of(CellGrid grid, Func<Dot, string> code) => Of(new Polyomino(grid.Squares()), code);

    /// <summary>The box around a figure as a question writes it: rows from the top, with commas between the cells.</summary>
    public static List<object?> Of(Polyomino figure, Func<Dot, string> code) =>
        [
            .. Enumerable
                .Range(figure.Corner.Y, figure.Box.Rows)
                .Select(y =>
                    string.Join(',', Enumerable.Range(figure.Corner.X, figure.Box.Columns).Select(x => code(new Dot(x, y))))
                ),
        ];
}
