/*
 * Lists questions with answers that can be opened, grouped under headings. The table holds only
 * text keys; SetValues turns them into elements once and keeps these for later openings. After
 * ShowAfterRest the next Show empties the list, so SetValues has to be called after Show to fill
 * it again. AnswerText also serves InquiryWindow, which shows one of these questions above its
 * form.
 */
namespace Brelvox.UI;

/// <summary>Frequent questions, in three sections.</summary>
public sealed class QAWindow : ParentWindow
{
    internal const string Restore = "保護者モード/q_and_a/restore/";

    /// <summary>
    /// Each is both the key of a section's heading and the beginning of the keys of its entries.
    /// </summary>
    private const string Usage = "保護者モード/Q&A/教材・使い方について",
        Transfer = "保護者モード/Q&A/機種変更・データ引き継ぎについて",
        Errors = "保護者モード/Q&A/エラーについて";

    /// <summary>An answer that reads so takes its question out of a language.</summary>
    private const string NoAnswer = "empty";

    /// <summary>
    /// Sections and entries appear in this order. As only keys are kept here, a change of language
    /// needs new elements but no new table.
    /// </summary>
    private static readonly (string Heading, (string Question, string Answer)[] Entries)[] Sections =
    [
        (
            Usage,
            [
                Entry(Usage, "対象年齢は何歳ですか？"),
                Entry(Usage, "一般のタブレット教材や算数アプリとは何が違うのですか？"),
                Entry(Usage, "通信環境は必要ですか？"),
                Entry(Usage, "利用規約やプライバシーポリシーはどこで確認できますか？"),
            ]
        ),
        (
            Transfer,
            [
                RestoreEntry("where_id", "a"),
                RestoreEntry("where_registration", "a-v2"),
                RestoreEntry("change_device", "a"),
                RestoreEntry("failure", "a"),
                RestoreEntry("lost_data", "a"),
                RestoreEntry("separate_devices", "a-v2"),
                RestoreEntry("account_combine", "a"),
            ]
        ),
        (
            Errors,
            [
                Entry(Errors, "アプリが落ちたり、Loadingの表示のまま画面が動きません。"),
                Entry(Errors, "「サーバーエラー」と表示され、アプリに接続できません。"),
                Entry(Errors, "「つうしんエラー」と表示され、アプリに接続できません。"),
                Entry(Errors, "「アップデートしてください」と表示されるが、ストアでアップデートができません。"),
                ("保護者モード/q_and_a/app_and_contents/no_sounds/q", "保護者モード/q_and_a/app_and_contents/no_sounds/a/google"),
            ]
        ),
    ];

    private ScrollView list = null!;
    private bool isSetQuestions,
        showAfterRest;

    public static QAWindow Create(Node parent) => Create(parent, "保護者モード/トップ/Q&A", new QAWindow());

    /// <summary>In an answer {0} is the data folder, and {1} the terms with the privacy policy.</summary>
    public static string AnswerText(string key)
    {
        // Before the contract has been loaded, an empty response takes its place, so answers can
        // still be put together.
        var contract = ContractResponse.Response ?? new ContractResponse();
        // Both values are passed for every answer, whether or not its text uses them. The trailing
        // blanks must go, or "empty" followed by a line break would not equal NoAnswer.
        return LocalText
            .Get(key, DataFiles.Saved.Folder, string.Join("\n\n", [.. contract.kiyaku, .. contract.policy]))
            .TrimEnd();
    }

    /// <summary>The questions are built anew at the next opening, for another language.</summary>
    public void ShowAfterRest() => showAfterRest = true;

    public override void Show()
    {
        if (showAfterRest)
        {
            // The headings go as well as the questions, since SetValues makes both again.
            list.Content.DestroyChildren();
            isSetQuestions = showAfterRest = false;
        }
        base.Show();
    }

    public void SetValues()
    {
        // A repeated call leaves the list as it is, with its scroll position.
        if (isSetQuestions)
            return;
        foreach (var (heading, entries) in Sections)
            CreateElements(heading, entries);
        isSetQuestions = true;
        // Set after the elements are made, so that it applies to the filled list.
        list.VerticalPosition = 1;
    }

    protected override void Build(Node page) => list = ParentParts.List(page, Inside);

    /// <summary>
    /// The answer's key is the question's key with "_本文" behind it.
    /// </summary>
    private static (string, string) Entry(string section, string question) =>
        ($"{section}/{question}", $"{section}/{question}_本文");

    /// <summary>
    /// The answer's name is given apart from the question's: ("where_registration", "a-v2") leads
    /// to "where_registration/q" and "where_registration/a-v2", both under Restore.
    /// </summary>
    private static (string, string) RestoreEntry(string name, string answer) =>
        ($"{Restore}{name}/q", $"{Restore}{name}/{answer}");

    private void CreateElements(string heading, (string Question, string Answer)[] dicQA)
    {
        var width = Inside.X - ParentParts.BarRoom;
        var section = ParentParts.Column(list.Content, "section", width);
        Make.Text(section, LocalText.Get(heading), 40, new Vector2(width, 76), colour: Make.Brown).AlignLeft();
        // The answer is looked up first, since it decides whether the question is shown in this
        // language at all.
        foreach (var (question, answer) in dicQA)
            if (AnswerText(answer) is not NoAnswer and var text)
                QAElement.Create(section, width).SetValues(LocalText.Get(question), text, "qa");
    }
}
