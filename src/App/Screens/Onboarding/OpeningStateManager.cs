/*
 * Turns a newly set opening state into its consequence: a scene opened behind a veil, a further
 * state set at once, or the removal of this node. Screens call SetState, which stores the value
 * and, once the first frame has come, hands it to React. States without a case in React, such as
 * None, are stored and start nothing. A scene is replaced in the callback of the veil, so the old
 * one stays until then.
 */
using Brelvox.Common;
using Brelvox.Utils.V2;

namespace Brelvox.UI.OnBoarding;

/// <summary>Leads a new child from scene to scene. The scenes never load each other: each only sets the next state.</summary>
public sealed class OpeningStateManager : SingletonComponent<OpeningStateManager>
{
    private const float VeilTime = 0.3f;

    private bool hasStarted;

    public OpeningState State { get; private set; }

    /// <summary>The state it already holds changes nothing. One set before the manager's first frame is acted on in that frame.</summary>
    public void SetState(OpeningState value)
    {
        if (value == State)
            return;
        // Stored before React runs, because React can call SetState again:
        // RegisterUserNameCompleted leads to a nested call with PreGame, and State ends as
        // PreGame.
        State = value;
        if (hasStarted)
            React(value);
    }

    protected override void OnStart()
    {
        hasStarted = true;
        React(State);
    }

    private static void Report(string progress) =>
        AnalyticsManager.Instance?.LogEvent(AnalyticsActions.TUTORIAL, "progress", progress);

    private static void Open(string scene, OpeningState reached)
    {
        Report(reached.ToString());
        SceneLoader.Instance.LoadingGradient(true, VeilTime, () => SceneLoader.Instance.Replace(scene, false));
    }

    private static void OpenGuide()
    {
        AnalyticsManager.Instance?.LogEvent(AnalyticsActions.ONBOARDING_COMPLETION);
        SceneLoader.Instance.LoadingGradient(
            true,
            VeilTime,
            () =>
            {
                AnalyticsManager.Instance?.SetProperty("is_tutorial", "True");
                Report("space_to_guide");
                SceneLoader.Instance.Replace(SceneName.SCENE_GUIDE, false);
            }
        );
    }

    private void React(OpeningState reached)
    {
        switch (reached)
        {
            case OpeningState.RegisterUserName:
                Open(SceneName.REGISTER_USER_NAME, reached);
                break;
            case OpeningState.RegisterUserNameCompleted:
                SetState(OpeningState.PreGame);
                break;
            // Both states open the same scene. The talk reads State when it starts to learn which
            // of its two versions to play.
            case OpeningState.PreGame or OpeningState.PrePartnerSelection:
                Open(SceneName.OPENING_TALK, reached);
                break;
            case OpeningState.Game:
                Open(SceneName.OPENING_GAME, reached);
                break;
            case OpeningState.GameCompleted:
                SetState(OpeningState.PrePartnerSelection);
                break;
            case OpeningState.PartnerSelection:
                Open(SceneName.PARTNER_SElECTION, reached);
                break;
            case OpeningState.PartnerSelectionCompleted:
                OpenGuide();
                break;
            case OpeningState.OpeningCompleted:
                ToTovrinPopup.SetTriggerTutorialProgress();
                Node.Destroy();
                break;
        }
    }
}
