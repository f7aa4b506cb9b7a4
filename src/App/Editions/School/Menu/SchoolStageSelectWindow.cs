using DataController.Sql;

namespace Brelvox.UI.School;

/// <summary>Where a play is started in a school or the kids' store: the game, and all its stages with the stars of the child's profile.</summary>
public sealed class SchoolStageSelectWindow : StageWindow
{
    /// <summary>Gives a school's plays their colour.</summary>
    private const int CourseIndex = 1;

    private const int NeverPlayed = -1;

    private Node stageGridTransform = null!;

    public static SchoolStageSelectWindow Create(Node parent) => Create<SchoolStageSelectWindow>(parent);

    public void Show(string qtype, int stageCount, ClassType type, bool isLefty)
    {
        Card.Set(qtype, CourseIndex);
        stageGridTransform.DestroyChildren();
        for (var number = 1; number <= stageCount; number++)
        {
            if (number > 1)
                Make.Picture(stageGridTransform, "panels/stage_line", new Vector2(84, 28));
            AddStage(qtype, number, type, isLefty);
        }
        Show();
    }

    /// <summary>Its back button and the back key close it. Afterwards the key does again what it does now.</summary>
    public void ShowWithBackKey(string qtype, int stageCount, ClassType type, bool isLefty)
    {
        if (Node.ActiveSelf)
            return;
        var backKeyAfter = AndroidEscapeKeyHandler.Instance.GetOnEscape();
        BackKey.Set(null);
        SetClickedBackButton(Hide);
        SetOnWindowOpened(() => BackKey.Set(Hide));
        SetOnWindowClosed(() => BackKey.Set(backKeyAfter));
        Show(qtype, stageCount, type, isLefty);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        stageGridTransform = Make.Box(Card.Footer, "stages", new Vector2(1400, 340), new Vector2(0, -4));
        stageGridTransform.Add(new RowLayout { Spacing = new Vector2(10, 0), Align = new Vector2(0.5f) });
    }

    private void AddStage(string qtype, int number, ClassType type, bool isLefty)
    {
        var stage = type == ClassType.Junior ? Stage.junior : (Stage)number;
        var best = SchoolProfile.Instance.BestScoreOfStage(qtype, stage) ?? NeverPlayed;
        var scene = type == ClassType.Monitor ? SceneName.SCENE_DEVELOP : SceneName.SCENE_GAME;
        var button = SchoolStageGridElement.Create(stageGridTransform);
        button.SetValues(number, stage, SqlGame.GetStarCount(stage, best));
        button.SetClickedOwn(() => StartPlay(qtype, stage, CourseIndex, isLefty, scene: scene));
    }
}
