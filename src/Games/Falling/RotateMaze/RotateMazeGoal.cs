namespace Games.RotateMaze;

/// <summary>What waits in the gap of the outermost ring.</summary>
public sealed class RotateMazeGoal : Component
{
    private Action? onFinished;

    public void Setup(Picture picture, Colour colour, float size)
    {
        var imageGoal = Make.Picture(Node, picture, "goal", new Vector2(size));
        imageGoal.Colour = colour;
        imageGoal.Node.Pulse(1.12f, 0.6f);
    }

    public void SetOnFinishedCallback(Action onFinished) => this.onFinished = onFinished;

    /// <summary>The ball touches it. It answers once, and only with a callback.</summary>
    public void OnTouched()
    {
        if (onFinished is not { } finish)
            return;
        onFinished = null;
        ShowCleared();
        finish();
    }

    public void ShowCleared()
    {
        var maze = Node.Parent!;
        Node.ScaleTo(2, 0.4f).Ease(Ease.OutBack);
        Node.TurnBy(360, 0.8f);
        Effects.Stars(new Node("joy", maze) { Anchored = Node.Anchored, Zoom = 1 / maze.Zoom });
    }
}
