using Games.MoaiMaze;

namespace Games.ExMoaiMaze;

/// <summary>Two walkers, of whom one moves at a time. They pass through each other, and win when both stand on the goal.</summary>
public sealed class ExMoaiMazeBoard(JsonMap question) : MoaiMazeBoard(question, EditType.Start1, EditType.Start2), IHasButtons
{
    public const string Change = "Change";

    public IReadOnlyList<string> Buttons => [Change];

    public override string Key => base.Key + (char)PlayerList[Other].Pos;

    /// <summary>The number of the walker who waits.</summary>
    public int Other => 1 - PlayerNum;

    public bool Press(string button)
    {
        PlayerNum = Other;
        return true;
    }
}
