using Brelvox.Engine.Objects;

namespace Brelvox.Engine.Canvas;

/// <summary>Three separate switches for all below an object. Invisible things still take taps unless <see cref="CatchesPointer"/> is off too.</summary>
public sealed class CanvasGroup : Component
{
    /// <summary>The group fades as the one picture that it makes; in a <see cref="Space.Diorama"/> each thing fades by itself.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Off: buttons and fields below do not react, but still cover what lies behind them.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Off: taps go through to what lies behind.</summary>
    public bool CatchesPointer { get; set; } = true;

    /// <summary>Groups further up lock nothing here.</summary>
    public bool IgnoresParents { get; set; }
}

public static class CanvasGroupExtensions
{
    /// <summary>The object's group, added when it has none.</summary>
    public static CanvasGroup Group(this Node node) => node.GetOrAdd<CanvasGroup>();

    /// <summary>Whether no group from here up forbids it.</summary>
    public static bool IsInteractable(this Node node)
    {
        for (Node? at = node; at is not null; at = at.Parent)
        {
            if (at.Get<CanvasGroup>() is not { IsActive: true } group)
                continue;
            if (!group.Interactable)
                return false;
            if (group.IgnoresParents)
                return true;
        }
        return true;
    }
}
