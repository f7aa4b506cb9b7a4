using Brelvox.Engine.Time;

namespace Brelvox.UI.Zuvaruvide;

/// <summary>Guides a new child to its first game, and closes the guidance after it.</summary>
public sealed class ZuvaruvideTutorialController : Component
{
    public static bool IsPlayingTutorial() => TutorialStatus.Progress != TutorialStatus.Status.None;

    public async Task StartTutorial(GameGridController grid, CanvasGroup gridGroup)
    {
        gridGroup.CatchesPointer = false;
        if (TutorialStatus.Progress == TutorialStatus.Status.Finished_Entry)
        {
            TutorialStatus.Progress = TutorialStatus.Status.Finished_PlayFirstTime;
            await Talk("オンボーディング/talk/zuvaruvide/pregame/purchased");
            await HighlightQuestion(grid, 0);
        }
        else
        {
            TutorialStatus.Progress = TutorialStatus.Status.None;
            await Talk("オンボーディング/talk/zuvaruvide/gamefinished");
        }
        gridGroup.CatchesPointer = true;
    }

    private async Task Talk(string key)
    {
        var done = false;
        var messenger = RadioMessenger.Create(Node);
        messenger.SetValues([LocalText.Get(key)], BaseResponse.PartnerId, isSkippable: false);
        messenger.SetOnFinishedMessage(() => done = true);
        messenger.Show();
        await Wait.Until(() => done);
        messenger.Node.Destroy();
    }

    /// <summary>Everything but one tile goes dark, and the finger points at it.</summary>
    private async Task HighlightQuestion(GameGridController grid, int targetIndex)
    {
        // From here on the tiles keep their places, so that taking one out closes no gap.
        await Wait.EndOfFrame();
        grid.Get<GridLayout>()!.Enabled = false;
        var black = Make.Cover(Node, "black layer");
        black.Index = grid.Node.Index + 1;
        black.Add<Fill>().Colour = Colour.Black.WithAlpha(0.7f);
        if (grid.GetGameElementsDir().ElementAtOrDefault(targetIndex) is { Value: { } tile } found && tile.GetKind() == "free")
        {
            var stage = Make.Box(Node, "highlight", Vector2.Zero);
            stage.Index = black.Index + 1;
            grid.SetParentByQtype(stage, found.Key);
            InGame.PlayAssist.Tap(tile.Node, new Vector2(60, -60));
        }
        black.FadeTo(1, 0.2f).From(0).Ease(Ease.Linear);
    }
}
