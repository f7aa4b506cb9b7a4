/*
 * Plays the passage into the treasure room as one awaited sequence. The key appears and is shot
 * off, the doors open, and the camera travels along z to 35, 47 and 57 in turn. The hall makes way
 * for the final room, whose ShakeRoom gets the play's facts and is awaited before the last camera
 * move.
 */
using static Brelvox.UI.Dungeon.DungeonAudio;

namespace Brelvox.UI.Dungeon;

// The way from the last room into the treasure room.
public sealed partial class DungeonBackground
{
    /// <param name="newUnlockableQtype">Empty when no tower was unlocked.</param>
    public async Task ShowFinalAnimation(
        bool isGameDebug,
        int lastCount,
        string qtype,
        int dungeonNum,
        string newUnlockableQtype,
        int newUnlockableNum
    )
    {
        var key = await ShowKey(StarShutsugenLast, KeyKaitenLast);
        Shoot(key);
        await Sound(KeyShootLast, then: 0.3);

        // Made before the doors open, so that the room is there behind them.
        var finalRoom = new DungeonFinalRoom(Node, space.Node);
        // Doors and camera are started without waiting, so that they move together with the sound.
        hall.Run(() => hall.OpenDoors(true));
        cameraTransform.MoveZTo(35, 2).Ease(cameraEase);
        await Sound(DoorOpenLast, then: 1.8);
        AudioManager.Instance?.FadeOutBGM(0, AudioManager.BGM_FADE_SPEED_RATE_LOW);
        await Wait.Seconds(0.4);
        // The waits of 1.8 and 0.4 seconds outlast the camera's 2-second move, so the hall goes
        // only once the camera has reached 35.
        hall.Node.Destroy();
        await cameraTransform.MoveZTo(47, 1).Ease(Ease.InOutQuad);

        cameraTransform.ShakePosition(new Vector2(1, 1), 5).Ease(Ease.InOutSine);
        await Sound(Quake, then: 1);
        await finalRoom.ShakeRoom(isGameDebug, lastCount, qtype, dungeonNum, newUnlockableQtype, newUnlockableNum);
        await cameraTransform.MoveZTo(57, 2).Ease(Ease.InOutQuad);
    }
}
