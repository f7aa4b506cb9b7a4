namespace Brelvox.Models;

/// <summary>An answer that could not be sent, kept for the next time the survey opens.</summary>
public sealed class SurveyTemporarySaveData
{
    public string survey_id = "";
    public int choice_id;

    /// <summary>What was typed.</summary>
    public string free_test = "";

    /// <returns>Null when none is kept, or it is unreadable or belongs to another survey.</returns>
    public static SurveyTemporarySaveData? Load(string surveyId)
    {
        if (!Preferences.Has(PlayerPrefsKey.SURVEY_TEMPORARY_SAVE))
            return null;
        var kept = JsonRecord.Read<SurveyTemporarySaveData>(Preferences.Text(PlayerPrefsKey.SURVEY_TEMPORARY_SAVE));
        if (kept is null)
            AnalyticsManager.Instance?.CrashLog("The kept answer to the survey is damaged.");
        return kept?.survey_id == surveyId ? kept : null;
    }

    public static void Delete() => Preferences.Delete(PlayerPrefsKey.SURVEY_TEMPORARY_SAVE);

    public void Save()
    {
        Preferences.Set(PlayerPrefsKey.SURVEY_TEMPORARY_SAVE, JsonRecord.Write(this));
        Preferences.Save();
    }
}
