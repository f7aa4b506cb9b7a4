/*
 * Fetches both pictures once, shows the first at once and swaps them after each given number of
 * seconds in a looping sequence, which the caller can end through the returned tween.
 */
namespace Games.YubiTabi;

/// <summary>Shows the pictures NAME_1 and NAME_2 in turn, without end.</summary>
public static class TwoFrames
{
    public static Tween Play(Component owner, Image image, string name, float seconds)
    {
        var (first, second) = (GameArt.Get(owner, name + "_1"), GameArt.Get(owner, name + "_2"));
        image.Picture = first;
        return Tween
            .Sequence(owner)
            .Call(() => image.Picture = first)
            .Wait(seconds)
            .Call(() => image.Picture = second)
            .Wait(seconds)
            .Loop();
    }
}
