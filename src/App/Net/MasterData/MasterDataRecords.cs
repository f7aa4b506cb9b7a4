using System.Globalization;

namespace Brelvox.Models.MasterData;

/// <summary>A row of a table.</summary>
public interface IMasterData;

public interface IMasterDataKey<out T> : IMasterData
{
    T Key { get; }
}

/// <summary>A table as its file holds it.</summary>
public sealed class MasterDataArray<T>
    where T : IMasterData
{
    public T[] data = [];
}

public static class MasterDataConstant
{
    public static class Names
    {
        public const string Updates = "updates";
        public const string ConstValues = "const_values";
        public const string MainMenuSerifs = "main_menu_serifs";
        public const string TextMainMenuSerifs = "text_main_menu_serifs";
    }
}

/// <summary>When a table was last changed.</summary>
public sealed class MasterDataUpdate : IMasterDataKey<string>
{
    public string table_name = "";
    public string update_at = "";

    public string Key => table_name;
}

public sealed class MasterDataConstValue : IMasterDataKey<string>
{
    public string key = "";
    public string value = "";

    public string Key => key;

    public string ValueString => value;

    public int ValueInt => int.Parse(value, CultureInfo.InvariantCulture);

    public long ValueLong => long.Parse(value, CultureInfo.InvariantCulture);

    public float ValueFloat => float.Parse(value, CultureInfo.InvariantCulture);

    public bool ValueBool => bool.Parse(value);
}

/// <summary>A line the partner may say on the main menu.</summary>
public sealed class MasterDataMainMenuSerif : IMasterData
{
    /// <summary>Higher ones are offered first.</summary>
    public int priority;

    public bool use_ja,
        use_en,
        use_zh;
    public bool use_rindle,
        use_kestle,
        use_wobin;
    public string animation_type = "";

    /// <summary>How the two dates are written.</summary>
    public string date_format = "";
    public string start_date = "";
    public string end_date = "";

    /// <summary>"asset": the detail is a text key; "master": it is the key of a <see cref="MasterDataText"/>.</summary>
    public string text_type = "";
    public string detail = "";
}

public sealed class MasterDataText : IMasterDataKey<string>
{
    public string key = "";
    public string ja = "";
    public string en = "";
    public string zh_CN = "";

    public string Key => key;

    public string GetCurrentLanguageText() =>
        LocalText.Language switch
        {
            "Japanese" => ja,
            "Chinese" => zh_CN,
            _ => en,
        };
}
