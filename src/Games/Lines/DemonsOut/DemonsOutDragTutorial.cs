/*
 * Plays a looping demonstration of a stroke between two posts. Show builds the pictures and one
 * endless sequence on this node, and Hide stops and removes them. Each Show adds a new set, so
 * Hide has to come between two calls.
 */
namespace Games.DemonsOut;

/// <summary>A finger that draws the missing fence again and again, and leaves a trail of sparkles.</summary>
public sealed class DemonsOutDragTutorial : Component
{
    private const int Sparkles = 9;
    private const float MoveSeconds = 1.5f,
        RestSeconds = 0.5f;

    private static readonly Vector2 Fingertip = new(0.2f, 0.82f);

    public void Show(Vector2 post1, Vector2 post2)
    {
        Node.SetActive(true);
        var trail = Enumerable
            .Range(0, Sparkles)
            .Select(i =>
                Make.Picture(Node, "effects/sparkle", new Vector2(44), Vector2.Lerp(post1, post2, (i + 0.5f) / Sparkles))
            )
            .ToArray();
        var finger = Make.Picture(Node, "icons/finger", new Vector2(120)).Node;
        finger.Pivot = Fingertip;
        void Follow(float share)
        {
            finger.Anchored = Vector2.Lerp(post1, post2, share);
            // Half-way, share * 9 is 4.5: sparkles 0 to 3 are full, number 4 is half visible, the
            // rest unseen.
            for (var i = 0; i < Sparkles; i++)
                trail[i].Alpha = Math.Clamp(share * Sparkles - i, 0, 1);
        }

        Follow(0);
        Tween.Sequence(Node).Append(Tween.Count(Node, 0f, 1f, MoveSeconds, Follow).Ease(Ease.InOutQuad)).Wait(RestSeconds).Loop();
    }

    public void Hide()
    {
        // The endless sequence writes to the finger and sparkles, so it has to end before they are
        // destroyed.
        Node.KillTweens();
        Node.DestroyChildren();
        Node.SetActive(false);
    }
}
