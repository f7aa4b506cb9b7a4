namespace Games.Kit;

/// <summary>A figure in a game's scenery that feels with the child. Its pictures are NAME, NAME_happy and NAME_oops in the game's art.</summary>
public sealed class Onlooker
{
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
        breath.ScaleYTo(1.04f, 1.3f).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
        figure = Make.Picture(breath, calm, "figure", new Vector2(size), new Vector2(0, size / 2));
        figure.CatchesPointer = false;
    }

    public void Calm() => figure.Picture = calm;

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
