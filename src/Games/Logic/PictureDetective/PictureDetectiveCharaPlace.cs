/*
 * Marks a hidden place with a question mark. Whether the mark is active is itself the record of
 * vacancy, so IsVacant has to be set before the pulse is started: an occupied place doesn't pulse.
 */
namespace Games.PictureDetective;

/// <summary>A hidden place: its question mark shows while nobody stands there, and pulses while a character is carried.</summary>
public sealed class PictureDetectiveCharaPlace : Component
{
    private Node questionMark = null!;
    private Tween? appealQuestionMarkSequence;

    public bool IsVacant
    {
        get => questionMark.ActiveSelf;
        set => questionMark.SetActive(value);
    }

    public void PlayAppealQuestionMarkAnimation()
    {
        KillAppealQuestionMarkAnimation();
        if (!IsVacant)
            return;
        var pulse = Tween.Sequence(this);
        // Two beats of 0.3 seconds and the rest of 0.8 make a round of 1.4 seconds.
        foreach (var scale in (float[])[1.15f, 1, 1.15f, 1])
            pulse.Append(questionMark.ScaleTo(scale, 0.15f).Ease(Ease.Linear));
        appealQuestionMarkSequence = pulse.Wait(0.8f).Loop();
    }

    public void KillAppealQuestionMarkAnimation()
    {
        appealQuestionMarkSequence?.Kill();
        // The kill may come in mid-beat, with the mark at up to 1.15, so its size is set back
        // here.
        questionMark.Zoom = 1;
    }

    protected override void OnCreated() =>
        questionMark = Make.Picture(Node, GameArt.Get(this, "question_mark"), "question mark", Node.Size).Node;
}
