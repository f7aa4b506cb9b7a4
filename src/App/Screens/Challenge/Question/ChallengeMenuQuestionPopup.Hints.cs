/*
 * Runs two looping tweens, each begun by a short delay kept in pendingHint. Init prepares them,
 * but they play only for the first sub-question of a question marked is_first. MinimizeAnswerPopup
 * ends the blinking when the panel first goes up, which starts the arrow half a second later, and
 * ends the arrow at the next toggle. A typed or erased digit ends the arrow as well, and Hide ends
 * both.
 */
namespace Brelvox.UI.Challenge;

// At the child's first puzzle the button blinks until the panel is raised; then an arrow shows that it can be lowered again.
public sealed partial class ChallengeMenuQuestionPopup
{
    private Tween? seqTutorialMinimizeOn,
        seqTutorialMinimizeOff;
    private Routine? pendingHint;
    /// <summary>
    /// Set when the first toggle has been made with hints wanted; from then on a toggle only ends
    /// the arrow.
    /// </summary>
    private bool isMinimizeOffTutorialDone;

    private bool WantsHints => question.is_first && subQuestion == question.sub_questions[0];

    private void PrepareHints()
    {
        StopHints();
        isMinimizeOffTutorialDone = false;
        if (WantsHints)
            pendingHint = After(0.01, StartMinimizeOnTutorial);
    }

    private void StartMinimizeOnTutorial()
    {
        var blinking = Tween.Sequence(this).Wait(2);
        // After 2 s of rest come four faces of 0.15 s each, so one round lasts 2.6 s and ends on
        // the plain face.
        foreach (var face in (string[])["up_emphasis", "up_off", "up_emphasis", "up_off"])
            blinking.Call(() => imageTutorialMinimize.Picture = ButtonFace(face)).Wait(0.15f);
        seqTutorialMinimizeOn = blinking.Loop();
    }

    private void StopMinimizeOnTutorial()
    {
        StopHints();
        if (!WantsHints)
            return;
        isMinimizeOffTutorialDone = true;
        pendingHint = After(0.5, StartMinimizeOffTutorial);
    }

    private void StartMinimizeOffTutorial() =>
        seqTutorialMinimizeOff = Tween
            .Sequence(this)
            .Append(imageTutorialArrow.FadeTo(1, 0.2f))
            .Append(imageTutorialArrow.Node.AnchoredYTo(-100, 0.75f).From(0))
            .Append(imageTutorialArrow.FadeTo(0, 0.2f))
            .Loop();

    private void StopMinimizeOffTutorial()
    {
        pendingHint?.Stop();
        seqTutorialMinimizeOff?.Kill();
        imageTutorialArrow.Alpha = 0;
    }

    private void StopHints()
    {
        // This also stops pendingHint, which holds whichever delayed start is waiting, so neither
        // tween can begin afterwards.
        StopMinimizeOffTutorial();
        seqTutorialMinimizeOn?.Kill();
        imageTutorialMinimize.Picture = null;
    }
}
