using Games.Kit.Solids;

namespace Games.ShadowPicture;

/// <summary>The figure behind the screen, two others, and the sliders with which it may be turned.</summary>
public sealed record ShadowPictureQuestion(string Sliders, IReadOnlyList<CubeStack> Stacks)
{
    /// <summary>Of the stacks; the first is the figure itself.</summary>
    public static IReadOnlyList<string> Keys { get; } = ["cubes", "fakecubes1", "fakecubes2"];

    /// <summary>How the stacks are turned on their cards, and the figure when it is shown.</summary>
    public static Vector3 AnswerPosition { get; } = new(330, 305, 35);

    public bool TurnsSideways => Sliders is "both" or "yoko";

    public bool TipsOver => Sliders is "both" or "tate";

    /// <summary>The sides whose outlines the sliders bring into view.</summary>
    public IEnumerable<LookFrom> SidesInReach
    {
        get
        {
            yield return LookFrom.Front;
            if (TurnsSideways)
                yield return LookFrom.Right;
            if (TipsOver)
                yield return LookFrom.Top;
        }
    }

    /// <summary>Tipped over, the figure can be told from more of the others than turned sideways.</summary>
    public bool ShowsMoreWhenTipped => TipsOver && (!TurnsSideways || ToldApart(LookFrom.Top) > ToldApart(LookFrom.Right));

    public static ShadowPictureQuestion Read(JsonMap question) =>
        new(
            question.GetValueOrDefault("sliders") as string ?? throw new FormatException("The question has no \"sliders\"."),
            [.. Keys.Select(key => new CubeStack(new StringGrids(question.GetValueOrDefault(key))))]
        );

    /// <summary>The squares in which the outlines of the figure and another one differ.</summary>
    public int Difference(CubeFigure other, LookFrom side) =>
        FlatFigure.Of(Stacks[0].Figure, side).Difference(FlatFigure.Of(other, side));

    private int ToldApart(LookFrom side) => Stacks.Skip(1).Count(fake => Difference(fake.Figure, side) > 0);
}
