using System.Globalization;

namespace Brelvox.UI.SeasonalDesign;

/// <summary>The pictures, colours and decorations of one look, and the days it is worn. What it leaves out stays as it was.</summary>
public sealed class DesignTemplete
{
    private static readonly string[] DateForms = ["yyyy-MM-dd", "yyyy-MM-dd HH:mm"];

    /// <summary>The places that a look can fill.</summary>
    public enum Target
    {
        RindleBody = 1,
        KestleBody,
        WobbaBody,
        RindleDrone,
        KestleDrone,
        WobbaDrone,
        RindleMiniIcon,
        KestleMiniIcon,
        WobbaMiniIcon,
        RindleSorry1,
        RindleSorry2,
        KestleSorry1,
        KestleSorry2,
        WobbaSorry1,
        WobbaSorry2,
        TopTitleLogo,
        TopStartButton,
        TopParticle,
        TopFrame,
        ZuvaruvideBoard,
        ZuvaruvideGround,
        ZuvaruvideCloud,
        ZuvaruvideParticle,
        GradientBackground,
        ZuvaruvideBackground,
        SorryPopupBackground,
        NormalTreasureBoxClose,
        NormalTreasureBoxFat,
        NormalTreasureBoxOpen,
        JackpotTreasureBoxClose,
        JackpotTreasureBoxFat,
        JackpotTreasureBoxOpen,
        NormalShower,
        JackpotShower,
        StageWindowLeftPartner,
        StageWindowRightPartner,
        UserBackgroundActive,
        UserBackgroundInactive,
        UserRocketIcon,
        UserNameRibbon,
        UserLockKeyIcon,
        FlyingObjectA,
        FlyingObjectB,
    }

    /// <summary>Local time, as "2026-12-01" or "2026-12-01 18:00".</summary>
    public string StartDate { get; init; } = "";

    /// <summary>The last day: the season ends one day after this moment.</summary>
    public string EndDate { get; init; } = "";

    /// <summary>The logo among them is the Japanese one.</summary>
    public Dictionary<Target, Picture> Pictures { get; } = [];

    /// <summary>The logo of all other languages.</summary>
    public Picture? TopTitleLogoEN { get; init; }

    /// <summary>Each builds its decoration into the object it is given.</summary>
    public Dictionary<Target, Action<Node>> Decorations { get; } = [];

    /// <summary>White counts as not set.</summary>
    public Dictionary<Target, Colour> Colours { get; } = [];

    /// <summary>With a white end it counts as not set.</summary>
    public (Colour Top, Colour Bottom) GradientBackground { get; init; } = (Colour.White, Colour.White);

    /// <summary>The picture, decoration, colour or gradient of a slot; the default when it has none of this kind.</summary>
    public T? Get<T>(Target target)
    {
        object? entry = target switch
        {
            Target.GradientBackground => GradientBackground,
            Target.ZuvaruvideBackground or Target.SorryPopupBackground => ColourOf(target),
            _ => (object?)Pictures.GetValueOrDefault(target) ?? Decorations.GetValueOrDefault(target),
        };
        return entry is T wanted ? wanted : default;
    }

    public Colour ColourOf(Target target) => Colours.GetValueOrDefault(target, Colour.White);

    /// <summary>A date that can't be read is never in season.</summary>
    public bool IsInSeason(DateTime now) => Read(StartDate) <= now && now < Read(EndDate)?.AddDays(1);

    private static DateTime? Read(string text) =>
        DateTime.TryParseExact(text, DateForms, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : null;
}

/// <summary>The look of all year, and those that are laid over it in their order: first the seasons, then the events.</summary>
public sealed record DesignTempleteTable(
    DesignTemplete DefaultDesignTempletes,
    DesignTemplete[] SeasonalDesignTempletes,
    DesignTemplete[] EventDesignTempletes
);
