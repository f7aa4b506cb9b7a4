using Brelvox.UI.School;
using Microsoft.Data.Sqlite;

namespace School.Sql;

/// <summary>Copies the children and best scores of an earlier version into the slots, once.</summary>
public static class SqlRestore
{
    private const string PrefFlag = "HasAllPlayerPrefs";

    private static readonly Stage[] stages = [Stage.easy, Stage.normal, Stage.hard, Stage.veryhard];

    /// <summary>It never throws. What was copied before a failure stays, and the next call tries the rest.</summary>
    public static void Restore()
    {
        if (Preferences.Has(PrefFlag) || !DataBaseController.Exists)
            return;
        Log.Info("MIGRATING ALL SAVED DATA");
        // One child's damaged rows must not keep the others out.
        var failures = Enumerable.Range(1, LocalProfiles.Slots).Count(number => !TryCopy(number));
        if (failures == 0)
            Preferences.Set(PrefFlag, "True");
        Preferences.Save();
    }

    private static bool TryCopy(int number)
    {
        try
        {
            var exists = !DataBaseController.IsUserAvailableNumberOf(number);
            Log.Info($"User {number - 1} exists: {exists}");
            if (!exists)
                return true;
            if (SlotOf(number) is not { } slot)
                return false;
            CopyScores(number, new LocalProfile(slot));
            return true;
        }
        catch (Exception error) when (error is SqliteException or InvalidDataException)
        {
            Log.WarnOnce($"The old database could not be copied whole: {error.Message}");
            return false;
        }
    }

    /// <summary>
    /// A name is copied only once: the child may have been renamed or deleted since. And a child who came while the file could not be read
    /// keeps its slot, so the old one takes the last that is free.
    /// </summary>
    /// <returns>Null while all slots are taken.</returns>
    private static int? SlotOf(int number)
    {
        var key = $"LegacyUser{number}Slot";
        if (Preferences.Has(key))
            return Preferences.Int(key);
        var name = DataBaseController.GetUserNameNumberOf(number);
        Log.Info($"User {number - 1} is: {name}");
        foreach (var slot in Enumerable.Range(0, LocalProfiles.Slots).Append(number - 1).Reverse())
        {
            if (!LocalProfiles.UserAvailable(slot))
                continue;
            Preferences.Set(key, slot);
            LocalProfiles.SaveNewUser(slot, name);
            return slot;
        }
        return null;
    }

    private static void CopyScores(int number, LocalProfile profile)
    {
        Preferences.Set(DataBaseController.CurrentUserId, number);
        foreach (var qtype in SchoolMenu.AllGames.Games.Select(game => game.Qtype))
        {
            Log.Info($"Game: {qtype}");
            foreach (var stage in stages)
            {
                var best = DataBaseController.GetBestScoreOf(qtype, stage);
                Log.Info($"{stage}: {(best is null ? "none" : best)}");
                profile.KeepIfBest(qtype, stage, best ?? LocalProfile.NoScore);
            }
        }
    }
}
