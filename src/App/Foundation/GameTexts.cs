namespace Brelvox;

/// <summary>What a mini-game's own texts.json says about it.</summary>
public static class GameTexts
{
    public static string NameOf(string qtype) => LocalText.Get("コンテンツ/名前/" + qtype.ToLowerInvariant());

    public static string RulesOf(string qtype) => LocalText.Get("コンテンツ/ルール/" + qtype.ToLowerInvariant());
}
