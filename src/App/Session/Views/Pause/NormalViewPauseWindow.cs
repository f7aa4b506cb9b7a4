/*
 * Gives the preview pause window the sky, frame and home scene of its course. SetValues must come
 * before the first opening, because Show builds the preview from the qtype stored there.
 */
using Brelvox.UI.Menu;

namespace Core;

/// <summary>The pause of an ordinary play, and of one in the dungeon, in the colours of its course.</summary>
public sealed class NormalViewPauseWindow(Node parent) : PreviewPauseWindow(parent)
{
    private static readonly string[] SpriteAnimFrames = ["frame_free", "frame_standard", "frame_premium", "frame_dungeon"];

    private string qtype = "";

    public bool isFreePlay { get; init; }
    public int courseIndex { get; init; }

    /// <summary>
    /// Free play is left without a question, even with pauses remaining.
    /// </summary>
    protected override bool AsksBeforeQuitting => base.AsksBeforeQuitting && !isFreePlay;

    protected override string Home =>
        Launch.IsExpedition && TutorialStatus.Progress == TutorialStatus.Status.None ? SceneName.SCENE_LAUNCH
        : courseIndex == PlayExit.DungeonCourse ? SceneName.SCENE_DUNGEONMAP
        : PlayExit.PlanetOf(courseIndex);

    public void SetValues(string qtype)
    {
        Sky.Show(BaseColors.BackgroundOf(courseIndex));
        // An index outside the array takes the nearest frame: 5 gives frame_dungeon.
        imageAnimFrame.Picture = Make.Art("panels/" + SpriteAnimFrames[Math.Clamp(courseIndex, 0, SpriteAnimFrames.Length - 1)]);
        this.qtype = qtype;
    }

    protected override void Show()
    {
        base.Show();
        // Comes after base.Show, which activates the node the preview needs.
        ShowGame(qtype);
    }
}
