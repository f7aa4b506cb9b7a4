namespace Brelvox.Engine.Time;

/// <summary>Something that can be gone while others still hold it. Ask this before use; <see cref="LivingExtensions.OrNull"/> turns a dead one into null.</summary>
public interface ILiving
{
    bool Alive { get; }
}

public static class LivingExtensions
{
    /// <summary>Null when it is null or gone, so that ?. and ?? can be trusted.</summary>
    public static T? OrNull<T>(this T? thing)
        where T : class, ILiving => thing is { Alive: true } ? thing : null;

    public static bool IsAlive(this ILiving? thing) => thing is { Alive: true };
}
