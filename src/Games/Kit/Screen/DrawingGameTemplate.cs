namespace Games.Kit;

/// <summary>The screen of a drawing game: the board, the partner, and below the partner a card for the model to copy or an example of the rule.</summary>
/// <param name="panel">Which of the shared panels lies below the board.</param>
public abstract class DrawingGameTemplate<TGame>(string panel, string cardPanel) : GameTemplate
    where TGame : DrawingGame, new()
{
    /// <summary>The card shows a model to copy, and not an example of the rule.</summary>
    protected virtual bool HasModel => false;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root, panel);
        var card = ExampleCard.Empty(screen, cardPanel, isModel: HasModel);
        return root.Add<TGame>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side, small: HasModel);
            Furnish(game, card);
        });
    }

    /// <summary>Lays a landscape of the game's art behind the board, and puts an <see cref="Onlooker"/> into it.</summary>
    protected Image SetScene(TGame game, string landscape, string frameColour, string onlooker)
    {
        game.Onlooker = Onlooker.BesideBoard(game, game.Screen, game.Buddy, onlooker);
        return game.Screen.AddLandscape(Colour.Hex(frameColour), Pictures.Get($"{Folder}/art/{landscape}"));
    }

    /// <summary>Fills the card, and adds what else stays from question to question.</summary>
    protected abstract void Furnish(TGame game, Node card);
}
