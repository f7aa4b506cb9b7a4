namespace Brelvox.Tools;

/// <summary>The games in a tool's drop-down.</summary>
public static class GameList
{
    /// <summary>The named games in their order, then all others: a new game needs no entry.</summary>
    /// <param name="named">Ids with white space between them.</param>
    public static string[] Of(string named)
    {
        var first = named.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        return [.. first, .. KnownGame.Qtypes.Except(first).OrderBy(Const.Qtypes.IsMixGame)];
    }

    /// <param name="defaultIcon">For a game without a thumbnail.</param>
    public static DropDown DropDown(Node parent, IEnumerable<string> qtypes, Picture? defaultIcon, Vector2 size, Vector2 at)
    {
        var choices = qtypes.Select(qtype => new Choice(
            NameOf(qtype),
            GamePreview.Thumbnail(qtype) ?? defaultIcon,
            Keyword: qtype
        ));
        var dropDown = Make.DropDown(parent, [.. choices], size, at);
        dropDown.Node.Name = "game";
        return dropDown;
    }

    private static string NameOf(string qtype) =>
        LocalText.Has("コンテンツ/名前/" + qtype) && GameTexts.NameOf(qtype) is { Length: > 0 } name ? name : qtype;
}
