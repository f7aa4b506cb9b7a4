namespace Games.Kit;

/// <summary>
/// Makes the solver's moves in a preview, slowly enough for a child to follow. A game that shows itself there is simply never
/// <see cref="IPlaysMoves.IsReady"/>, and hands in its answer when it has done.
/// </summary>
public sealed class ShowingSolver : PreviewSolver
{
    private const float StrokeUnitsPerSecond = 520;

    public override async Task Solve(AbstractGameController game, PreviewFinger finger)
    {
        if (game is not IPlaysMoves player || GameRules.All.GetValueOrDefault(game.Node.Name) is not { } rules)
            return;
        await Wait.Until(() => player.IsReady);
        foreach (var move in rules.MovesToShow(game.GetQuestionInfo().question) ?? [])
        {
            await Wait.Until(() => player.IsReady);
            var isAwaited = false;
            foreach (var gesture in player.Show(move))
            {
                // After a rest the game has waited for just this moment.
                if (gesture.Points.Count > 0 && !isAwaited)
                    await finger.Reach(gesture.Points[0]);
                isAwaited = gesture.Points.Count == 0;
                await Make(Slowed(gesture), finger);
            }
        }
    }

    private static async Task Make(Gesture gesture, PreviewFinger finger)
    {
        foreach (var place in gesture.Frames(World.Current.Input))
        {
            if (place is { } down)
                finger.Touch(down);
            else
                finger.Lift();
            await Wait.Frame();
        }
    }

    private static Gesture Slowed(Gesture gesture)
    {
        var length = gesture.Points.Zip(gesture.Points.Skip(1), Vector2.Distance).Sum();
        return gesture with { Seconds = MathF.Max(gesture.Seconds, length / StrokeUnitsPerSecond) };
    }
}
