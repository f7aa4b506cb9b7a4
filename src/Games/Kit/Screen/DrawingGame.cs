namespace Games.Kit;

/// <summary>A game in which the child draws until the board is right. It has no wrong answer.</summary>
public abstract class DrawingGame : MiniGame
{
    /// <summary>Where the game has one, it cheers with the partner.</summary>
    public Onlooker? Onlooker { get; private set; }

    /// <summary>There is nothing beside the board to press.</summary>
    public override void SetToLeftHandMode() { }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        Onlooker?.Calm();
    }

    /// <summary>Board and partner, and below the partner a card for an example of the rule.</summary>
    /// <param name="panel">Which of the shared panels lies below the board.</param>
    /// <param name="isModel">The card shows a model to copy instead.</param>
    /// <returns>The card.</returns>
    protected Node FurnishWithCard(string panel, string cardPanel, bool isModel = false)
    {
        useRestart = true;
        var screen = GameScreen.Create(Node, panel);
        var card = ExampleCard.Empty(screen, cardPanel, isModel);
        Furnish(screen, smallBuddy: isModel);
        return card;
    }

    /// <summary>Lays a landscape of the game's art behind the board, and puts an <see cref="Onlooker"/> into it.</summary>
    protected Image SetScene(string landscape, string frameColour, string onlooker)
    {
        Onlooker = Onlooker.BesideBoard(this, Screen, Buddy, onlooker);
        return Screen.AddLandscape(Colour.Hex(frameColour), Art(landscape));
    }

    /// <summary>On the easiest questions the guiding finger begins the first stroke, until the child does. Call it for each new board.</summary>
    /// <param name="player">The game itself.</param>
    /// <param name="isDrawing">Whether the child's finger is on the board.</param>
    protected void Guide(IPlaysMoves player, Func<bool> isDrawing)
    {
        PlayAssist.Finish();
        if (!isSortingNumOne || GameRules.All[Node.Name].MovesToShow(nextQuestion) is not [var move, ..])
            return;
        var points = player.Show(move).First().Points;
        PlayAssist.Move(Node, Node.ToLocal(points[0]), Node.ToLocal(points[1]));
        Run(async () =>
        {
            await Wait.Until(isDrawing);
            PlayAssist.Finish();
        });
    }

    /// <summary>Ends the stroke although the finger is still down.</summary>
    protected abstract void LiftPen();

    /// <summary>Locks the board, lets the game show its joy and hands in the answer. A stroke that ends after the time is up counts for nothing.</summary>
    protected void Win(Func<Task> celebrate)
    {
        if (!TakesInput)
            return;
        OnClickAnswer();
        LiftPen();
        Buddy.Cheer();
        Onlooker?.Cheer();
        Effects.Stars(Screen.Board);
        Run(async () =>
        {
            await celebrate();
            await SubmitAnswer(true, null);
        });
    }
}
