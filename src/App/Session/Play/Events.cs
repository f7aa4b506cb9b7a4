namespace Core;

public delegate void OnGameFinished();
public delegate void OnTimeUpdate(float remainingSeconds);
public delegate void OnTimesUp();
public delegate void OnCleared();
public delegate void OnResult(int score, IGame gameData);

/// <param name="restart">The same question once more.</param>
public delegate void QuestionLoaded(JsonMap question, bool restart);
public delegate void QuestionAnswered();
public delegate void OnClickAnswer();
public delegate void OnTutorial();
public delegate void OnSkipOverride();
public delegate void OnSendToBackground();
public delegate void OnReturnFromBackground();

public enum Direction
{
    Up,
    Down,
    Left,
    Right,
}
