/*
 * Adds the game's name plate and a "new" badge to the shared card, and chooses frame and planet by
 * the kind of game.
 */
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.UI.Menu;

/// <summary>A new game was found.</summary>
public sealed class ReturnContentPopup : ReturnCardPopup
{
    /// <summary>
    /// The order must match the indexes from GetKindIndex: index 2 gives "premium". An index
    /// outside 0 to 2 would throw.
    /// </summary>
    private static readonly string[] Frames = ["free", "standard", "premium"];

    private Label textGameName = null!;

    public static ReturnContentPopup Create(Node parent) => Create<ReturnContentPopup>(parent);

    public void SetValues(string qtype, string kind)
    {
        textGameName.Text = GameTexts.NameOf(qtype);
        Fill(
            qtype,
            GameTexts.NameOf(qtype),
            Frames[ZuvaruvideResponse.Content.GetKindIndex(kind)],
            kind == "premium" ? Planet.premium : Planet.zindo
        );
    }

    protected override void Build()
    {
        // Comes first because it creates rectContent, to which the plate and the badge are
        // attached.
        base.Build();
        var plate = Make.Picture(rectContent, "panels/button_white", new Vector2(340, 64), new Vector2(0, -165));
        plate.BorderScale = 0.64f;
        textGameName = Make.Text(plate.Node, "", 30, new Vector2(290, 44), new Vector2(0, 3), Make.Ink);
        Make.Picture(rectContent, "icons/new", new Vector2(96), new Vector2(165, 165));
    }
}
