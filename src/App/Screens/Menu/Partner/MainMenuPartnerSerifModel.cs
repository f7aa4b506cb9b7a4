/*
 * Turns the rows of two tables into lines for one partner. InitializeAsync loads the tables and
 * AddReplaceText collects the words to fill in. GetSerifModels filters, sorts and fills in the
 * rows afresh at each call, so both must come before it, and a list already handed out does not
 * change. Rows of equal priority keep their table order.
 */
using Brelvox.Models.MasterData;

namespace Brelvox.UI.Menu;

/// <summary>A line of the partner, ready to be said.</summary>
public sealed record PartnerLine(string Text, string Animation);

/// <summary>What the partner may say on the main menu. The lines are tables of the asset host.</summary>
public sealed class MainMenuPartnerSerifModel : Component
{
    private readonly Dictionary<string, string> replaceTextDict = [];

    public MasterDataMainMenuSerif[] masterSerifs { get; set; } = [];
    public MasterDataText[] masterTexts { get; set; } = [];

    /// <summary>Without the tables the partner keeps silent.</summary>
    public async Task InitializeAsync()
    {
        var tables = MasterDataManager.Instance;
        masterSerifs = (await tables.LoadAsync<MasterDataMainMenuSerif>(MasterDataConstant.Names.MainMenuSerifs))?.data ?? [];
        masterTexts = (await tables.LoadAsync<MasterDataText>(MasterDataConstant.Names.TextMainMenuSerifs))?.data ?? [];
    }

    /// <summary>
    /// A second text for the same key replaces the first. The key must not be empty, because
    /// string.Replace throws on one.
    /// </summary>
    public void AddReplaceText(string key, string text) => replaceTextDict[key] = text;

    /// <summary>This partner's lines in the current language, the most important first.</summary>
    public List<PartnerLine> GetSerifModels(int partnerId) =>
        [
            .. masterSerifs
                .Where(row => IsSaidBy(row, partnerId) && IsInLanguage(row))
                .OrderByDescending(row => row.priority)
                .Select(row => new PartnerLine(FillIn(TextOf(row)), row.animation_type)),
        ];

    /// <summary>
    /// For an id outside 1 to 3, a row counts as soon as one partner may say it.
    /// </summary>
    private static bool IsSaidBy(MasterDataMainMenuSerif row, int partnerId) =>
        partnerId switch
        {
            1 => row.use_rindle,
            2 => row.use_kestle,
            3 => row.use_wobin,
            _ => row.use_rindle || row.use_kestle || row.use_wobin,
        };

    private static bool IsInLanguage(MasterDataMainMenuSerif row) =>
        LocalText.Language switch
        {
            "Japanese" => row.use_ja,
            "English" => row.use_en,
            "Chinese" => row.use_zh,
            _ => row.use_ja || row.use_en || row.use_zh,
        };

    /// <summary>
    /// The detail is a key of LocalText, a key of masterTexts or the text itself. A key missing
    /// from masterTexts gives an empty line, not a failure.
    /// </summary>
    private string TextOf(MasterDataMainMenuSerif row) =>
        row.text_type switch
        {
            "asset" => LocalText.Get(row.detail),
            "master" => Array.Find(masterTexts, text => text.key == row.detail)?.GetCurrentLanguageText() ?? "",
            _ => row.detail,
        };

    /// <summary>
    /// Each pair works on the result of the one before, so a key inside a filled-in text can be
    /// replaced too.
    /// </summary>
    private string FillIn(string text) =>
        replaceTextDict.Aggregate(text, (filled, pair) => filled.Replace(pair.Key, pair.Value, StringComparison.Ordinal));
}
