/*
 * Shows an animal as two stacked pictures, body and face, so that its look changes by swapping the
 * face alone. Create is the way in, since it sets the face that PlayClearedAnimation changes.
 */
namespace Games.PictureDetective;

/// <summary>One of the animals, wherever it is shown.</summary>
public sealed class CharaFigure : Component
{
    public const float Size = 124;

    private Image face = null!;

    public static CharaFigure Create(Node parent, int charaId)
    {
        var figure = Make.Box(parent, "chara", new Vector2(Size)).Add<CharaFigure>();
        figure.Node.Group().CatchesPointer = false;
        Make.Picture(figure.Node, GameArt.Get(figure, $"chara_{charaId}"), "body", new Vector2(Size));
        figure.face = Make.Picture(figure.Node, GameArt.Get(figure, "face"), "face", new Vector2(Size));
        return figure;
    }

    /// <summary>
    /// A round is a hop with the glad face and an equally long rest with the plain one. Rounds end
    /// on the plain face, so the glad one is put back at the end.
    /// </summary>
    public void PlayClearedAnimation(float interval, int repeat)
    {
        void Show(string look) => face.Picture = GameArt.Get(this, look);
        Tween
            .Sequence(this)
            .Call(() => Show("face_cleared"))
            .Append(Node.HopTo(Vector2.Zero, 26, interval))
            .Call(() => Show("face"))
            .Wait(interval)
            .Loop(repeat)
            .OnComplete(() => Show("face_cleared"));
    }
}
