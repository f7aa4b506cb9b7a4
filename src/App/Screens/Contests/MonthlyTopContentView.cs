using static Brelvox.Models.RivozoraResponse;

namespace Brelvox.UI.Rivozora;

/// <summary>The place of one game on either contest's screen: its thumbnail over its name.</summary>
public sealed class MonthlyTopContentView
{
    private const int Slots = 3;
    private const float NameHeight = 90;

    private readonly Node rootObject;
    private readonly Image thumbnailImage;
    private readonly Label nameText;

    private MonthlyTopContentView(Node parent, float width, Vector2 at)
    {
        var side = width * 0.9f;
        rootObject = Make.Box(parent, "game slot", new Vector2(width, side + NameHeight), at);
        thumbnailImage = Make.Picture(rootObject, null, "thumbnail", new Vector2(side), new Vector2(0, NameHeight / 2));
        nameText = Make.Text(
            rootObject,
            "",
            width * 0.125f,
            new Vector2(width - 10, NameHeight),
            new Vector2(0, -side / 2),
            Make.Ink
        );
    }

    /// <summary>Three side by side, each this wide.</summary>
    public static MonthlyTopContentView[] Row(Node parent, float width, Vector2 at) =>
        [
            .. Enumerable
                .Range(-1, Slots)
                .Select(place => new MonthlyTopContentView(parent, width, at + new Vector2(place * width, 0))),
        ];

    /// <summary>Games beyond the row are not shown, and places beyond the games are hidden.</summary>
    public static void Fill(MonthlyTopContentView[] row, Category.Content[] games)
    {
        for (var i = 0; i < row.Length; i++)
            row[i].SetValues(games.ElementAtOrDefault(i)?.q_type.ToLowerInvariant());
    }

    private void SetValues(string? qtype)
    {
        rootObject.SetActive(qtype is not null);
        if (qtype is null)
            return;
        thumbnailImage.Picture = GamePreview.Thumbnail(qtype);
        nameText.Text = GameTexts.NameOf(qtype);
    }
}
