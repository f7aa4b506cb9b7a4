using Brelvox.UI.InGame;

namespace Core;

/// <summary>The partner's verdict: a cheer in a shower of stars over the board, or a kind shake of the head beside it.</summary>
public sealed class AnswerMarks
{
    private const float MarkSize = 470,
        RaysSize = 1000;

    private static readonly Vector2 BannerSize = new(660, 170);

    private readonly Node place,
        objectCorrect,
        cheering,
        objectIncorrect,
        game;
    private Node? givesWay;

    /// <param name="game">Where the game stands, with its <see cref="MarkPlace"/>.</param>
    public AnswerMarks(Node parent, Node game)
    {
        this.game = game;
        place = Make.Box(parent, "marks", new Vector2(MarkSize), new Vector2(0, -30));
        objectCorrect = new Node("correct", place);
        // It doesn't shake with the partner: something so large, over a view into space, is the dearest thing to draw.
        Make.StillRays(objectCorrect, RaysSize);
        cheering = new Node("cheering", objectCorrect);
        objectIncorrect = new Node("incorrect", place);
        place.Add<CorrectImageChanger>(changer =>
        {
            changer.correctImage = Fill(cheering, "mark_correct_1", "プレイ/せいかい", "pink");
            changer.incorrectImage = Fill(objectIncorrect, "mark_incorrect_1", "プレイ/おしい", "violet");
        });
        Hide();
    }

    public void Show(bool correct)
    {
        AudioManager.Instance?.PlaySE(correct ? AudioName.SE_CORRECT : AudioName.SE_INCORRECT);
        if (correct)
            Cheer();
        else
            Comfort();
    }

    public void Hide()
    {
        objectCorrect.SetActive(false);
        objectIncorrect.SetActive(false);
        if (givesWay is { Alive: true })
            givesWay.Group().Alpha = 1;
        givesWay = null;
    }

    private void Cheer()
    {
        objectCorrect.PopIn(0.3f);
        cheering.PunchAngles(new Vector3(0, 0, 8), 0.8f, 4);
        var stars = Effects.Stars(place).Node;
        stars.Zoom = 2.1f;
        stars.MoveFirst();
    }

    private void Comfort()
    {
        objectIncorrect.SetActive(true);
        var figure = objectIncorrect.Children[0];
        if (game.GetBelow<MarkPlace>() is { } spared)
        {
            givesWay = spared.Node;
            givesWay.Group().Alpha = 0;
            Lay(figure, spared.Node);
            Lay(objectIncorrect.Children[1], spared.Words);
        }
        figure.PunchAngles(new Vector3(0, 0, 10), 0.7f, 6);
    }

    private void Lay(Node part, Node over)
    {
        var room = over.Size * over.WorldScale.Y / part.Size;
        part.Anchored = objectIncorrect.ToLocal(over.CanvasCentre);
        part.Zoom = MathF.Min(room.X, room.Y);
    }

    private static Image Fill(Node mark, string art, string wordKey, string banner)
    {
        var picture = Make.Ornament(mark, "partners/" + art, MarkSize);
        PlayLook.Banner(mark, banner, LocalText.Get(wordKey), BannerSize, new Vector2(0, -295));
        return picture;
    }
}
