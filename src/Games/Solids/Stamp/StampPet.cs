namespace Games.Stamp;

/// <summary>An animal on a stamp. Its pictures are its name, and that with "_stamp" and with "_print".</summary>
public sealed record StampPet(string Name, string Cry)
{
    public static IReadOnlyList<StampPet> All { get; } =
    [
        new("cat", AudioName.SE_NAKIGOE_NEKO),
        new("frog", AudioName.SE_NAKIGOE_FROG),
        new("penguin", AudioName.SE_NAKIGOE_PENGUIN),
        new("balloon", AudioName.SE_NAKIGOE_FUSEN),
    ];
}
