/*
 * Shows the animal in one of five states, with a picture and a movement for each.
 * PlayAnimalAnimation is the way in: it stops a pending return to calm, calls Show and may set a
 * new timer. Show clears what the last state left on the body before it starts the next movement.
 * The eyes are a separate node on the body, and Mouth is where a swallowed fruit goes.
 */
namespace Games.FruitDelivery;

/// <summary>
/// The names choose the pictures: NoEat loads "hippo_noeat", so a renamed member needs a renamed
/// picture.
/// </summary>
public enum AnimationTriggers
{
    Default,
    Eat,
    NoEat,
    Correct,
    Want,
}

/// <summary>The hungry hippo.</summary>
public sealed class FruitDeliveryAnimal : Component
{
    private Image body = null!;
    private Node eyes = null!;
    private Routine? animalAnimationRoutine;

    public Node Mouth { get; private set; } = null!;
    public AnimationTriggers State { get; private set; }

    /// <param name="duration">After so many seconds it is calm again; without them it stays so.</param>
    public void PlayAnimalAnimation(AnimationTriggers trigger, float? duration = null)
    {
        // A timer of an earlier state would otherwise cut this one short.
        animalAnimationRoutine?.Stop();
        Show(trigger);
        if (duration is { } seconds)
            animalAnimationRoutine = After(seconds, () => Show(AnimationTriggers.Default));
    }

    protected override void OnCreated()
    {
        body = Make.Picture(Node, null, "body", Node.Size);
        eyes = Make.Box(body.Node, "eyes", Vector2.Zero, new Vector2(0, 128));
        var pupils = GameArt.Get(this, "pupils");
        Make.Picture(eyes, pupils, "pupils", pupils.Size).Node.Add<FruitDeliveryEyesController>();
        Mouth = Make.Box(Node, "mouth", Vector2.Zero, new Vector2(0, -10));
        Show(AnimationTriggers.Default);
    }

    private void Show(AnimationTriggers state)
    {
        State = state;
        var figure = body.Node;
        body.Picture = GameArt.Get(this, $"hippo_{state.ToString().ToLowerInvariant()}");
        // The pupils show in these two states alone; the other pictures go without them.
        eyes.SetActive(state is AnimationTriggers.Default or AnimationTriggers.Want);
        // Looping movements do not end by themselves, and a stopped one leaves the body squashed,
        // tilted or raised. Both must be cleared, or states would add up.
        figure.KillTweens();
        figure.Zoom = 1;
        figure.Angle = figure.Y = 0;
        switch (state)
        {
            case AnimationTriggers.Default:
                figure.Breathe(1.02f, 1.2f);
                break;
            case AnimationTriggers.Want:
                figure.ScaleTo(1.07f, 0.2f).Ease(Ease.OutBack);
                break;
            case AnimationTriggers.Eat:
                figure.ScaleTo(new Vector3(1.04f, 0.95f, 1), 0.19f).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
                break;
            case AnimationTriggers.NoEat:
                figure.Rock(4, 0.16f);
                break;
            case AnimationTriggers.Correct:
                figure.MoveYTo(40, 0.22f).Loop(Loops.Yoyo);
                break;
        }
    }
}
