namespace Games.DanmenKaizen;

/// <summary>The picture of a cut face on an answer card.</summary>
/// <param name="Kind">What a child would call it. Two of a kind are never offered together.</param>
public sealed record ModelAnswer(string Name, string Kind, Vector2[] Rim)
{
    /// <summary>In <see cref="Section.DistanceTo"/>: nearer than the one is the same shape, farther than the other plainly not.</summary>
    private const double Same = 0.035,
        Different = 0.12;

    private const float LineWidth = 9;

    private static readonly Colour Sponge = Colour.Hex("#ffe27a"),
        Crust = Colour.Hex("#a8621c");

    public Section Section { get; } = new(Rim);

    public static List<ModelAnswer> Numbered(params (string Kind, Vector2[][] Rims)[] kinds) =>
        [
            .. kinds
                .SelectMany(kind => kind.Rims, (kind, rim) => (kind.Kind, Rim: rim))
                .Select((picture, number) => new ModelAnswer($"{number} {picture.Kind}", picture.Kind, picture.Rim)),
        ];

    public bool Shows(Section face) => face.DistanceTo(Section) < Same;

    public bool CouldPassFor(Section face) => face.DistanceTo(Section) < Different;

    /// <param name="pose">How it lies on the card.</param>
    public void Draw(Node card, Matrix3x2 pose)
    {
        var rim = Array.ConvertAll(Rim, point => Vector2.Transform(point, pose));
        var bounds = Area.Around(rim);
        var room = (card.Size - new Vector2(LineWidth * 3)) / bounds.Size;
        var points = Array.ConvertAll(rim, point => (point - bounds.Centre) * MathF.Min(room.X, room.Y));
        var picture = Make.Box(card, Name, card.Size);
        picture.Add(new Polygon { Colour = Sponge }).Set(points);
        var crust = new Line
        {
            Colour = Crust,
            Width = LineWidth,
            IsClosed = true,
        };
        Make.Box(picture, "crust", card.Size).Add(crust).Set(points);
    }
}
