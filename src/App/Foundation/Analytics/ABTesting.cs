/*
 * Holds "a" until ServicesInitializer.OnStart puts in the value from Settings; a text other than
 * the three compared here makes each flag false.
 */
namespace Brelvox.Common;

/// <summary>The variant of the running experiment.</summary>
public static class ABTesting
{
    public const string VariantName = "rocket_result";

    public static string Variant { get; set; } = "a";

    public static bool IsBaseline => Variant == "baseline";

    public static bool IsVariantA => Variant == "a";

    public static bool IsVariantB => Variant == "b";
}
