namespace Games.Kit;

/// <summary>Lets an animation play one of three variants, by chance each time.</summary>
public static class RandomPattern
{
    /// <summary>The variants are the clips that belong to its values 0, 1 and 2 (<see cref="ClipPlayer.When"/>).</summary>
    public const string Parameter = "Pattern";

    private const int Variants = 3,
        None = -1;

    public static void Enter(ClipPlayer clips)
    {
        // A player only hears of a value that changes, and the same variant may come twice.
        clips.SetInteger(Parameter, None);
        clips.SetInteger(Parameter, Chance.Below(Variants));
    }
}
