using Brelvox.UI.InGame;

namespace Core;

/// <summary>The partner's verdict over the board: a cheer in a shower of stars, or a kind shake of the head.</summary>
public sealed class AnswerMarks
{
    private const float MarkSize = 470;

    private readonly Node place,
        objectCorrect,
        objectIncorrect;

    public AnswerMarks(Node parent)
    {
        place = Make.Box(parent, "marks", new Vector2(MarkSize), new Vector2(0, -30));
        objectCorrect = new Node("correct", place);
        Make.Rays(objectCorrect, 1100, secondsPerTurn: 9);
        objectIncorrect = new Node("incorrect", place);
        place.Add<CorrectImageChanger>(changer =>
        {
            changer.correctImage = Fill(objectCorrect, "mark_correct_1", "プレイ/せいかい", "pink");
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
    }

    private void Cheer()
    {
        objectCorrect.PopIn(0.3f);
        objectCorrect.PunchAngles(new Vector3(0, 0, 8), 0.8f, 4);
        var stars = Effects.Stars(place).Node;
        stars.Zoom = 2.1f;
        stars.MoveFirst();
    }

    private void Comfort()
    {
        objectIncorrect.SetActive(true);
        objectIncorrect.ScaleTo(0.85f, 0.2f).From(0.5f);
        objectIncorrect.PunchPosition(new Vector2(26, 0), 0.7f, 6);
    }

    private static Image Fill(Node mark, string art, string wordKey, string banner)
    {
        var picture = Make.Ornament(mark, "partners/" + art, MarkSize);
        PlayLook.Banner(mark, banner, LocalText.Get(wordKey), new Vector2(660, 170), new Vector2(0, -295));
        return picture;
    }
}
