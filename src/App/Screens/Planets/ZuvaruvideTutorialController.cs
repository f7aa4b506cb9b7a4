using Brelvox.UI.GamePlanets;
using Brelvox.UI.InGame;

namespace Brelvox.UI.Zuvaruvide;

/// <summary>Guides a new child to its first game, and closes the guidance after it.</summary>
public sealed class ZuvaruvideTutorialController(GameShelf shelf) : Component
{
    private const string Talks = "オンボーディング/talk/zuvaruvide/";

    public static bool IsPlayingTutorial() => TutorialStatus.Progress != TutorialStatus.Status.None;

    public Task StartTutorial() =>
        shelf.RestDuring(async () =>
        {
            var isFirstVisit = TutorialStatus.Progress == TutorialStatus.Status.Finished_Entry;
            TutorialStatus.Progress = isFirstVisit ? TutorialStatus.Status.Finished_PlayFirstTime : TutorialStatus.Status.None;
            await RadioMessenger
                .Create(Node)
                .Say([LocalText.Get(Talks + (isFirstVisit ? "pregame/purchased" : "gamefinished"))], isSkippable: false);
            if (isFirstVisit)
                HighlightQuestion(0);
        });

    /// <summary>Everything but one tile goes dark, and the finger points at it.</summary>
    private void HighlightQuestion(int targetIndex)
    {
        var black = Make.Cover(Node, "black layer");
        black.Add<Fill>().Colour = Colour.Black.WithAlpha(0.7f);
        black.FadeTo(1, 0.2f).From(0).Ease(Ease.Linear);
        var (qtype, tile) = shelf.Grid.GetGameElementsDir().ElementAtOrDefault(targetIndex);
        if (tile?.GetKind() != "free")
        {
            // With nothing to point at, a tap brings the light back.
            black.Press(black.Destroy, SEType.None);
            return;
        }
        shelf.Lift(qtype, Make.Box(Node, "highlight", Vector2.Zero));
        PlayAssist.Tap(tile.Node, new Vector2(60, -60));
    }
}
