/*
 * Shows one try as a lit lamp, a dark lamp or nothing. StateOf works out the state from the step's
 * counts, and SetState switches between the two lamps made in OnCreated.
 */
namespace Brelvox.UI.Challenge;

/// <summary>One try at the answer.</summary>
public sealed class ChallengeMenuRemainingMove : Component
{
    private Node goActive = null!,
        goUsed = null!;

    public enum MoveState
    {
        Active,
        Used,

        /// <summary>Beyond the tries that this step allows.</summary>
        InActive,
    }

    public MoveState State { get; private set; }

    /// <summary>
    /// With 3 tries allowed and 1 used, slots 0 and 1 are Active, slot 2 is Used, and slots 3 and 4
    /// are InActive: the lamps go out from the right.
    /// </summary>
    public static MoveState StateOf(int slot, CometSubQuestion step) =>
        slot < step.maximum_answers - step.answers_count ? MoveState.Active
        : slot < step.maximum_answers ? MoveState.Used
        : MoveState.InActive;

    public void SetState(MoveState state)
    {
        State = state;
        goActive.SetActive(state == MoveState.Active);
        goUsed.SetActive(state == MoveState.Used);
    }

    protected override void OnCreated()
    {
        goActive = Make.Ornament(Node, "effects/lamp_on", Node.Size.X).Node;
        goUsed = Make.Ornament(Node, "effects/lamp_off", Node.Size.X).Node;
    }
}
