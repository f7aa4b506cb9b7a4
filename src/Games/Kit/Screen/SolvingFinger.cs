namespace Games.Kit;

/// <summary>Plays the mini-game on screen as a child would: the moves of its rules are made where the buttons and cells really are.</summary>
/// <param name="nextFrame">Lets one frame of the game pass.</param>
public sealed class SolvingFinger(Action nextFrame)
{
    private const int Patience = 30 * 30;

    /// <summary>In a mix the one whose turn it is.</summary>
    public static AbstractGameController? Game => World.Current.Scene.AllBelow<AbstractGameController>().LastOrDefault();

    /// <summary>Names the first move of the last play that left the board as it was, if the game can tell.</summary>
    public string? Missed { get; private set; }

    private static IPlaysMoves? Player => Game as IPlaysMoves ?? World.Current.Scene.GetBelow<IPlaysAlone>();

    /// <summary>Makes the moves to the goal, from the start of the question.</summary>
    /// <param name="share">Less than 1 leaves out the last moves.</param>
    /// <returns>Null, or what went wrong.</returns>
    public string? Solve(double share = 1) =>
        Play(
            (rules, question) =>
                rules.MovesToShow(question) is { } moves ? moves.Take((int)Math.Ceiling(moves.Count * share)).ToList() : null
        );

    /// <summary>Gives a wrong answer.</summary>
    /// <returns>Null, or what went wrong.</returns>
    public string? Miss() => Play((rules, question) => rules.Miss(question));

    /// <summary>Gives a wrong answer; in a game that has none, it makes the first move only.</summary>
    /// <returns>Null, or what went wrong.</returns>
    public string? Slip() => Play((rules, question) => rules.Miss(question) ?? rules.MovesToShow(question)?.Take(1).ToList());

    public bool WaitUntil(Func<bool> condition)
    {
        for (var frame = 0; frame < Patience; frame++)
        {
            if (condition())
                return true;
            nextFrame();
        }
        return false;
    }

    private string? Play(Func<GameRules, JsonMap, IReadOnlyList<string>?> choose)
    {
        if (!WaitUntil(() => Player is { IsReady: true }))
            return "no game came to take a move (IPlaysMoves)";
        var player = Player!;
        var (qtype, question) = player is IPlaysAlone alone
            ? (alone.Qtype, alone.Question)
            : (Game!.Node.Name, Game.GetQuestionInfo().question);
        if (GameRules.All.GetValueOrDefault(qtype) is not { } rules)
            return $"{qtype} has no rules";
        if (choose(rules, question) is not { } moves)
            return $"the rules find no moves for \"{question.Text("name")}\"";
        string NeverTook(int i) => $"\"{question.Text("name")}\" never took move {i + 1}, {moves[i]}";
        Missed = null;
        string? before = null;
        for (var i = 0; i < moves.Count; i++)
        {
            if (!WaitUntil(() => player.IsReady))
                return NeverTook(i);
            var board = (player as ITakesBack)?.BoardKey;
            if (board is not null && board == before)
                Missed ??= NeverTook(i - 1);
            before = board;
            var isGamesTurn = false;
            try
            {
                foreach (var gesture in player.Show(moves[i]))
                {
                    if (gesture.Points.Any(IsOutside))
                        return $"\"{question.Text("name")}\" has move {i + 1}, {moves[i]}, beyond the edge of the window";
                    isGamesTurn = true;
                    gesture.Make(World.Current.Input, nextFrame);
                    isGamesTurn = false;
                }
            }
            // A board that has missed a move, or was touched before, does not know those that follow.
            catch (InvalidOperationException error) when (!isGamesTurn)
            {
                return Missed
                    ?? $"\"{question.Text("name")}\" can't take move {i + 1}, {moves[i]}, as it stands: {error.Message.TrimEnd('.')}";
            }
        }
        return null;
    }

    private static bool IsOutside(Vector2 point) =>
        Math.Abs(point.X) > World.Current.CanvasSize.X / 2 || Math.Abs(point.Y) > World.Current.CanvasSize.Y / 2;
}
