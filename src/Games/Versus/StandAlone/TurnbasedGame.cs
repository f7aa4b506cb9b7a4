namespace BoardGame;

/// <summary>A stand-alone game for two who take turns.</summary>
public abstract class TurnbasedGame : MultiplayerGame
{
    /// <summary>This side moves first.</summary>
    public bool isTurnFirst { get; private set; }

    public void SetIsFirst(bool isFirst) => isTurnFirst = isFirst;

    public virtual void OnTurnBegins(int turn) => Log.Info($"OnTurnBegins: {turn}");

    public virtual void OnTurnCompleted(int turn) => Log.Info($"OnTurnCompleted: {turn}");

    public virtual void OnTurnTimeEnds(int turn) { }
}
