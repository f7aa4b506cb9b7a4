/*
 * Shows the details of one medal below the collection. Create builds the parts once, and
 * ChallengeMenuCollectionPopup calls Setup whenever another medal is marked and Hide when it
 * closes.
 */
using Brelvox.Engine.Effects;

namespace Brelvox.UI.Challenge;

/// <summary>The foot of the collection: name, stars and story of the marked medal.</summary>
public sealed class ChallengeMenuCollectionMedalDescriptionPopup : Component
{
    private Image imageThumbnail = null!;
    private Label textMedalName = null!,
        textDescription = null!;
    private Node[] goStars = [];
    private Particles particleMedalShine = null!;

    public static ChallengeMenuCollectionMedalDescriptionPopup Create(Node parent, Vector2 at)
    {
        var node = Make.Picture(parent, Props.Art("step_card"), "description", new Vector2(1000, 210), at).Node;
        var popup = node.Add<ChallengeMenuCollectionMedalDescriptionPopup>();
        popup.imageThumbnail = Props.Photo(node, "marked medal", new Vector2(180), new Vector2(-375, 0));
        popup.particleMedalShine = Effects.Sparkles(popup.imageThumbnail.Node);
        popup.textMedalName = Make.Text(node, "", 44, new Vector2(460, 64), new Vector2(-30, 52), Props.Gold)
            .AlignLeft()
            .OneLine();
        popup.textDescription = Make.Text(node, "", 34, new Vector2(730, 100), new Vector2(105, -34)).AlignLeft();
        // Five stars are made here and only switched on or off later.
        popup.goStars =
        [
            .. Enumerable
                .Range(0, 5)
                .Select(star => Make.Ornament(node, "icons/star", 52, new Vector2(240 + star * 52, 54)).Node),
        ];
        return popup;
    }

    /// <summary>
    /// Null empties the whole panel, which happens when the child's collection holds no medal.
    /// </summary>
    public void Setup(CometMedal? medal)
    {
        imageThumbnail.Picture = medal?.image?.CachedSprite;
        textMedalName.Text = medal?.name ?? "";
        textDescription.Text = medal?.description ?? "";
        // With 3 stars the places 0, 1 and 2 are lit. Without a medal the comparison with null is
        // false, so no star is. More than five stars light all five.
        foreach (var (place, star) in goStars.Index())
            star.SetActive(place < medal?.stars);
        particleMedalShine.Node.SetActive(medal is { is_shining: true });
    }

    /// <summary>
    /// Ends only the sparkling; picture and texts stay as they are. The next Setup decides anew
    /// whether the medal sparkles.
    /// </summary>
    public void Hide() => particleMedalShine.Node.SetActive(false);
}
