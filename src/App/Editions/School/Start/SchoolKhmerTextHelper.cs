namespace Brelvox.UI.School;

/// <summary>Khmer letters are small for their size, because they keep room above and below for their signs.</summary>
public static class SchoolKhmerTextHelper
{
    /// <summary>Small print and what people type keep their size.</summary>
    private static readonly string[] ignoreList =
    [
        "TextRights",
        "TextVersion",
        "TextBoard",
        "TextFormID",
        "IDPlaceholder",
        "IDText",
        "PasswordPlaceholder",
        "PasswordText",
        "RegisterText",
        "EditText",
        "TextName",
    ];

    /// <summary>Lets a text grow to twice its size, as far as its box allows.</summary>
    public static void KhmerFontCheck(Label text)
    {
        if (!ignoreList.Contains(text.Node.Name))
            text.Style = text.Style with { Size = text.Style.Size * 2, MinSize = text.Style.Size / 2 };
    }
}
