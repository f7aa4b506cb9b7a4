/*
 * Adds two badges to the planet and sets them from the menu's comet data. PlanetController.Create
 * calls BuildMarks before it follows the model, so both badges exist when Initialize runs.
 */
using Brelvox.UI.Menu;

namespace Brelvox.UI;

/// <summary>The challenge planet tells whether a problem waits for an answer, and whether it is a new one.</summary>
public sealed class PlanetChallengeController : PlanetController
{
    private Node canBeAnsweredMark = null!,
        newProblemMark = null!;

    public void SetChallengePlanetState(bool canBeAnswered, bool newProblemArrived)
    {
        canBeAnsweredMark.SetActive(canBeAnswered);
        newProblemMark.SetActive(newProblemArrived);
    }

    protected override void BuildMarks(float size)
    {
        canBeAnsweredMark = Badge("icons/letter", size * 0.28f, new Vector2(0.32f, -0.28f) * size);
        newProblemMark = Badge("icons/new", size * 0.28f, new Vector2(-0.32f, 0.3f) * size);
    }

    protected override void Initialize(MainMenuModel model)
    {
        base.Initialize(model);
        // Without comet data the badges stay as they were, at first switched off.
        if (model.GetPlanetDataByCode(PlanetCode)?.comet is not { } challenge)
            return;
        // The letter is hidden just when the challenge is available but cannot be answered.
        SetChallengePlanetState(
            challenge.can_be_answered || !challenge.is_available,
            challenge.is_available && (challenge.is_first || challenge.to_be_watched_arrival)
        );
    }
}
