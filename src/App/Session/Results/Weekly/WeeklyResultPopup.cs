namespace Core;

/// <summary>The end of a play of the weekly game.</summary>
public abstract class WeeklyResultPopup(Node parent) : ResultPopup(parent, "violet")
{
    protected bool isGameDebug;

    public virtual void SetValues(IGame gameData, Stage stage, bool isGameDebug)
    {
        this.isGameDebug = isGameDebug;
        Frame.Title.Text = GameTexts.NameOf(gameData.QType());
    }
}
