/*
 * Plays the two shows that follow a play: ShowAnimation raises the building from its old height to
 * its new one, and ShowUnlockable drops the sign of a new tower onto its plot. DungeonMap awaits
 * them one tower after another, with its blocker still up. Growth starts from what LoadData drew
 * and writes the new count to the record near its end, so Cleared gives the old value until then.
 */
using Brelvox.Engine.Effects;

namespace Brelvox.UI.Dungeon;

// What a tower does when the child comes back from a play: it grows, or it arrives.
public sealed partial class DungeonTower
{
    private static readonly Flight Billow = new()
    {
        PerSecond = 12,
        Start = FlightStart.Anywhere,
        Direction = 90,
        Spread = 150,
        Life = new(0.7f, 1.2f),
        Speed = new(60, 180),
        Spin = new(-40, 40),
        Size = new(0.6f, 1.2f),
        Twinkles = true,
    };

    public async Task ShowAnimation()
    {
        var (before, now) = (Cleared, towerData.new_play_count);
        await Wait.Seconds(1);
        DungeonAudio.Quake.Play();
        // LoadData hides a building without cleared rooms, so it must be switched on before it can
        // rise.
        tower.Node.SetActive(true);
        map.ShakeMountains(3);
        map.ShakeGrass(5);
        stones.ShakePosition(new Vector2(0, 20), 5).Ease(Ease.InOutSine);
        await Wait.Seconds(1.5);
        var smoke1 = Smoke();
        await Wait.Seconds(0.5);
        var smoke2 = Smoke();
        tower.Node.ShakePosition(new Vector2(30, 0), 3).Ease(Ease.InOutSine);
        // The rise lasts 2 seconds after a delay of 1, so the counter, which starts 1.5 seconds
        // from here, begins to run while the tower is still moving.
        tower.Node.MoveYTo(CalculateHeight(now), 2).Delay(1).Ease(Ease.InOutExpo);
        DungeonAudio.Grow.Play();
        await Wait.Seconds(1.5);
        await CountUp(before, now);
        smoke1.Emits = smoke2.Emits = false;
        Effects.Stars(Make.Box(info, "stars", new Vector2(400), new Vector2(0, CalculateHeight(now) + 200)));
        await ChangeColour(now);
        if (now == towerData.total_count)
            await RaiseFlags();
        await Wait.Seconds(0.5);
        (towerData.current_clear_count, towerData.new_play_count) = (now, -1);
        // Must follow the new counts, as it reads Cleared for the reset mark and the height of the
        // tap area.
        Settle();
    }

    public async Task ShowUnlockable()
    {
        DungeonAudio.BoardFall.Play();
        var fall = Tween.Sequence(gameBoard).Append(gameBoard.MoveYTo(BoardRestY, 1).Ease(Ease.InExpo));
        Wobble(fall.Join(gameBoard.TurnTo(-boardRotation, 0.2f)), 0.2f, 1, -1, 1);
        await Wait.Seconds(0.95);
        DungeonAudio.BoardCrash.Play();
        Effects.Smoke(stones);
        map.ShakeMountains(0.5f);
        map.ShakeGrass(0.5f);
        await Wait.Seconds(1);

        // The last lean of 1 leaves the sign at its resting angle. With a boardRotation of 2 it
        // turns to -4, 4, -4 and 2 degrees.
        Wobble(Tween.Sequence(gameBoard), 0.15f, -2, 2, -2, 1);
        DungeonAudio.Unlocked.Play();
        titleBackground.Node.SetActive(true);
        titleBackground.FadeTo(1, 1).From(0);
        title.FadeTo(1, 1).From(0);
        await newIcon.PopIn(1).Ease(Ease.OutBounce);
    }

    /// <param name="leans">Multiples of the angle at which the sign rests.</param>
    private void Wobble(Sequence sequence, float seconds, params float[] leans)
    {
        foreach (var lean in leans)
            sequence.Append(gameBoard.TurnTo(boardRotation * lean, seconds));
    }

    private Particles Smoke() =>
        Make.Cover(stones, "smoke").Add(new Particles { Flight = Billow, Pictures = [Make.Art("effects/puff")] });

    /// <summary>
    /// Counts on to now + 1, so that the last number stands as long as the others, and Show caps it
    /// at now. From 6 to 9 this takes 1.2 * 4 / 3 = 1.6 seconds, 0.4 for each number. Equal counts
    /// would divide by zero and are skipped.
    /// </summary>
    private async Task CountUp(int before, int now)
    {
        const double Seconds = 1.2;
        var color = DungeonColorTable.CalculateColor(before);
        // By the clock, not by single waits: many rooms take less than a frame each.
        if (now > before)
            await Tween
                .Count(this, before, now + 1f, (float)(Seconds * (now - before + 1) / (now - before)), Show)
                .Ease(Ease.Linear);

        void Show(float count) => counter.ScoreNumber.SetNumbers($"{Math.Min((int)count, now)}", color, isGold: false);
    }

    private async Task ChangeColour(int now)
    {
        if (now == towerData.total_count)
        {
            await openInfo.ScaleTo(0.2f, 0.75f).Ease(Ease.OutExpo);
            openInfo.ScaleTo(1, 0.5f).Ease(Ease.InExpo);
        }
        // On a full tower the sign has just shrunk to a fifth, so the new look swells into view.
        counter.Show(now, towerData.total_count, DungeonColorTable.CalculateColor(now));
        titleBackground.ColourTo(CalculateColor(now), 0.5f).Ease(Ease.InOutQuad);
        await tower.ColourTo(CalculateColor(now), 0.5f).Ease(Ease.InOutQuad);
    }

    private async Task RaiseFlags()
    {
        DungeonAudio.Gold.Play();
        await Wait.Seconds(0.5);
        foreach (var flag in tower.Flags)
        {
            Hoist(flag);
            flag.MoveYTo(flag.Y, 0.5f).From(flag.Y - 30).Ease(Ease.OutSine);
            await Wait.Seconds(0.25);
        }
    }
}
