namespace Core;

/// <summary>
/// The base of games for two. It has the question cycle of all games, but a wrong answer is scored in every kind of play, and there is no left-
/// hand mode.
/// </summary>
public abstract class IMultiplayerGameController : SimpleGameController
{
    public void Set(GameModel model, GameView view, string qtype, Stage stage, bool mixController) =>
        Set(model, view, qtype, stage, mixController, isLefty: false);

    public void SetIsFirstQuestion(bool value) => SetFirstQuestionFrag(value);

    public override Task SubmitAnswer(bool correct, string? answerData) => Score(correct, answerData);
}
