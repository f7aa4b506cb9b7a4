namespace Games.Kit;

/// <summary>A figure in a game's scenery that feels with the child. Its pictures are NAME, NAME_happy and NAME_oops in the game's art.</summary>
public sealed class Onlooker
{
    private const float LeastSize = 140;

    private readonly Image figure;
    private readonly Picture calm,
        happy,
        surprised;

    /// <param name="foot">Where it stands in its parent.</param>
    public Onlooker(Component game, Node parent, string name, float size, Vector2 foot)
    {
        (calm, happy, surprised) = (
            GameArt.Get(game, name),
            GameArt.Get(game, name + "_happy"),
            GameArt.Get(game, name + "_oops")
        );
        var breath = Make.Box(parent, name, Vector2.Zero, foot);
        breath.OutlivesQuestions = true;
        breath.Breathe(1.04f, 1.3f);
        figure = Make.Picture(breath, calm, "figure", new Vector2(size), new Vector2(0, size / 2));
        figure.CatchesPointer = false;
    }

    /// <summary>
    /// Narrows the board's room to a square, so that the landscape shows on both sides, and stands at its right.
    /// On a screen too narrow for that it stands on the partner's speech bubble.
    /// </summary>
    public static Onlooker BesideBoard(Component game, GameScreen screen, Buddy buddy, string name)
    {
        const float BoardWidth = 810,
            MostSize = 270,
            FootHeight = 50;
        var size = MathF.Min(MostSize, (screen.Panel.Size.X - BoardWidth) / 2);
        if (size < LeastSize)
            return OnBubble(game, screen, buddy, name);
        screen.Board.Size = screen.Board.Size with { X = BoardWidth };
        var foot = new Vector2((BoardWidth + size) / 2 - 8, FootHeight - screen.Panel.Size.Y / 2);
        return new Onlooker(game, screen.Panel, name, size, foot);
    }

    /// <summary>Stands on the partner's speech bubble, where the board leaves no other room.</summary>
    public static Onlooker OnBubble(Component game, GameScreen screen, Buddy buddy, string name)
    {
        var foot = new Vector2((LeastSize - screen.Side.Size.X) / 2, buddy.Node.Y - buddy.Node.Size.Y / 2 - 26);
        return new Onlooker(game, screen.Side, name, LeastSize, foot);
    }

    /// <summary>Stands large at the foot of the column, where nothing else lies below the partner.</summary>
    public static Onlooker BelowBuddy(MiniGame game, string name)
    {
        const float Size = 330;
        var side = game.Screen.Side;
        return new Onlooker(game, side, name, Size, new Vector2(0, -side.Size.Y / 2));
    }

    /// <summary>Stands in the column between the partner's bubble and the undo button, takes nothing from the board, and feels with the partner.</summary>
    public static void AboveUndo(MiniGame game, string name)
    {
        const float Size = 180,
            FootHeight = 182;
        var side = game.Screen.Side;
        game.Buddy.ShareFeelingsWith(new Onlooker(game, side, name, Size, new Vector2(0, FootHeight - side.Size.Y / 2)));
    }

    public void Calm() => figure.Picture = calm;

    /// <summary>After a move: startled by a mishap, or calm again.</summary>
    public void React(bool isMishap)
    {
        if (isMishap)
            Startle();
        else
            Calm();
    }

    public void Cheer()
    {
        figure.Picture = happy;
        figure.Node.PunchPosition(new Vector2(0, 30), 0.8f, 5, 0);
    }

    public void Startle()
    {
        figure.Picture = surprised;
        figure.Node.PunchAngles(new Vector3(0, 0, 9), 0.6f, 8);
    }
}
