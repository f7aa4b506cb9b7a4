namespace Brelvox.UI.Dungeon;

/// <summary>The dungeon's own sounds. Each is the recipe "dungeon_" and its name in small letters.</summary>
public enum DungeonAudio
{
    PaperShutsugen,
    PaperIdo,
    PaperOpen,
    NumberShutsugen,
    NumberShutsugenFast,
    NumberIdo,
    NumberIdoFast,
    MondaiStart,
    MondaiChangeColor,
    StarShutsugen,
    StarShutsugenLast,
    KeyKaiten,
    KeyKaitenLast,
    Lamp,
    KeyHover,
    KeyShoot,
    KeyShootLast,
    DoorOpen,
    DoorOpenLast,
    Stairs,
    NewStage,
    SpiderUp,
    SpiderDown,
    Quake,

    // The treasure room and the result.
    Mouse,
    MouseThrow,
    Stars,
    Firework,
    NiceTry,
    Number,

    // The map.
    Grow,
    Gold,
    BoardFall,
    BoardCrash,
    Unlocked,
}

public static class DungeonSounds
{
    public static string FileName(this DungeonAudio sound) => "dungeon_" + sound.ToString().ToLowerInvariant();

    public static void Play(this DungeonAudio sound) => AudioManager.Instance?.PlaySE(sound.FileName());
}
