namespace Brelvox.UI.Vazirorerez;

/// <summary>How near a past score has come to its target. Without a target there is nothing to come near to.</summary>
public readonly record struct TargetProgress(int Score, int Target)
{
    /// <summary>0 to 100.</summary>
    public int Percent => Target > 0 ? TargetBar.Percent(Score, Target) : 0;

    /// <summary>0 to 1.</summary>
    public float Share => Target > 0 ? TargetBar.Progress(Score, Target) : 0;

    public bool IsReached => Percent == 100;

    public static TargetProgress Of(ZuvaruvideResponse.Stage stage) => new(stage.best_score, stage.target_score);
}
