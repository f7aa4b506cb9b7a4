using static Brelvox.UI.SeasonalDesign.DesignTemplete;

namespace Brelvox.UI.SeasonalDesign;

/// <summary>Gives its object the look of the day, once, when it is created.</summary>
public sealed class DesignChanger : Component
{
    private const float SameColour = 1e-10f;

    public enum DesignType
    {
        Default,
        Seasonal,
        Event,
    }

    public DesignTempleteTable? templeteTable { get; init; }
    public Target target { get; init; }

    /// <summary>A new picture brings its own size.</summary>
    public bool setNativeSize { get; init; }

    /// <summary>A new decoration replaces the object's children instead of joining them.</summary>
    public bool destroyOnAwake { get; init; }

    /// <summary>Lets an object follow the game's own calendar of looks. One that changes its picture calls this again.</summary>
    public static void Add(Node node, Target target, bool destroyOnAwake = false)
    {
        node.Get<DesignChanger>()?.Destroy();
        node.Add(
            new DesignChanger
            {
                templeteTable = Designs.Table,
                target = target,
                destroyOnAwake = destroyOnAwake,
            }
        );
    }

    public void ChangeDesign(DesignTemplete templete, DesignType type)
    {
        switch (target)
        {
            case Target.TopStartButton or Target.TopParticle or Target.TopFrame or Target.ZuvaruvideParticle:
                Create(templete.Decorations.GetValueOrDefault(target), type);
                break;
            case Target.GradientBackground:
                SetGradientColor(templete.GradientBackground.Top, templete.GradientBackground.Bottom);
                break;
            case Target.ZuvaruvideBackground or Target.SorryPopupBackground:
                SetColor(templete.ColourOf(target));
                break;
            case Target.TopTitleLogo when LocalText.Language != "Japanese":
                SetSprite(templete.TopTitleLogoEN);
                break;
            default:
                SetSprite(templete.Pictures.GetValueOrDefault(target));
                break;
        }
    }

    protected override void OnCreated()
    {
        if (templeteTable is not { } table)
        {
            Log.Warn("DesignTempleteTable がアタッチされてないよ！");
            return;
        }
        ChangeDesign(table.DefaultDesignTempletes, DesignType.Default);
        // A child's first sight of the game is the same all year.
        if (TutorialStatus.Progress != TutorialStatus.Status.None || Scenes.Current == SceneName.SCENE_ONBOARDING)
            return;
        var now = GameTime.LocalNow;
        foreach (var season in table.SeasonalDesignTempletes.Where(design => design.IsInSeason(now)))
            ChangeDesign(season, DesignType.Seasonal);
        foreach (var occasion in table.EventDesignTempletes.Where(design => design.IsInSeason(now)))
            ChangeDesign(occasion, DesignType.Event);
    }

    private static bool IsWhite(Colour colour) => Vector4.DistanceSquared(colour.ToVector4(), Vector4.One) < SameColour;

    private void SetSprite(Picture? sprite)
    {
        if (sprite is null || Get<Image>() is not { } image)
            return;
        image.Picture = sprite;
        if (setNativeSize)
            image.UseNaturalSize();
    }

    /// <summary>An event without a decoration takes the present one away; a season leaves it.</summary>
    private void Create(Action<Node>? decoration, DesignType type)
    {
        if (destroyOnAwake && (decoration is not null || type == DesignType.Event))
            Node.DestroyChildren();
        decoration?.Invoke(Make.Cover(Node, "decoration"));
    }

    private void SetColor(Colour color)
    {
        if (!IsWhite(color) && Get<Graphic>() is { } graphic)
            graphic.Colour = color;
    }

    private void SetGradientColor(Colour top, Colour bottom)
    {
        if (IsWhite(top) || IsWhite(bottom) || Get<Gradient>() is not { } gradient)
            return;
        gradient.Top = top;
        gradient.Bottom = bottom;
    }
}
