/*
 * Lays out the kids' store's games as tiles on two shelves and opens the stage window for the one
 * that is clicked. OnCreated splits the list of VelmontGames in halves and has FillShelf place
 * each of them. A tile's click goes through OnClickedGameElement to the one window that all tiles
 * share.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI.School;

public sealed class VelmontKidsMenuScene : ScreenTemplate
{
    public override string Name => SceneName.VELMONT_MENU;

    public override void Build(Node root) => root.Add<VelmontKidsMenu>();
}

/// <summary>The eight games of the kids' store, on the two shelves of a toy shop.</summary>
public sealed class VelmontKidsMenu : SchoolScreen
{
    private const float TopY = 466;

    /// <summary>
    /// Without section markers or stage counts in the text, GameTable makes each of these a Normal
    /// game with four stages.
    /// </summary>
    public static readonly GameTable VelmontGames = new(
        "shadowbox laserbeam squarepuzzle getrich onestroke rotateprojection foldpaper piping"
    );

    /// <summary>The middle of a tile that stands on each shelf of the picture.</summary>
    private static readonly float[] ShelfYs = [154, -254];

    private static readonly string[] Cards = ["card_green", "card_yellow", "card_red"];

    private SchoolStageSelectWindow schoolStageSelectWindow = null!;

    public static void ReturnToStart() => GoTo(SceneName.VELMONT_START);

    public static void MoveToAbout() => SceneLoader.Instance.Replace(SceneName.VELMONT_ABOUT, true);

    public void OnClickedGameElement(string qtype, int stageCount, ClassType type) =>
        schoolStageSelectWindow.ShowWithBackKey(qtype, stageCount, type, isLefty: false);

    protected override void OnCreated()
    {
        AudioManager.Instance?.PlayBGM(AudioName.BGM_ZUVARUVIDE);
        BackKey.Set(ReturnToStart);
        MenuLook.Backdrop(Node, Pictures.Get("App/Editions/School/KidsStore/art/shop"));
        Make.BackButton(Node, ReturnToStart).Node.Anchored = new Vector2(85, -74);
        PlayLook.Banner(Node, "pink", LocalText.Get("キッズ/どれであそぶ"), new Vector2(640, 130), new Vector2(0, TopY));
        KidsStoreLook.AboutButton(Node, new Vector2(Scenery.Across(1) - 200, TopY), MoveToAbout);
        var games = VelmontGames.Games.ToList();
        // Rounds up, so an odd game goes to the upper shelf: eight split into 4 and 4, seven into
        // 4 and 3.
        var onUpperShelf = (games.Count + 1) / 2;
        FillShelf(0, games[..onUpperShelf]);
        FillShelf(1, games[onUpperShelf..]);
        schoolStageSelectWindow = SchoolStageSelectWindow.Create(Node);
    }

    private void FillShelf(int shelf, List<MenuGame> games)
    {
        // A quarter of the canvas per tile reckons with at most four on a shelf.
        var step = MathF.Min(386, World.Current.CanvasSize.X / 4 - 10);
        foreach (var (place, game) in games.Index())
        {
            // Adding the shelf number shifts the colours by one, so a tile never has the colour of
            // the one straight below it: green over yellow, yellow over red.
            var tile = SchoolGameGridElement.Create(Node, MenuLook.Art(Cards[(place + shelf) % Cards.Length]));
            // Centres the row: four tiles at the full step of 386 stand at -579, -193, 193 and
            // 579.
            tile.Node.Anchored = new Vector2((place - (games.Count - 1) / 2f) * step, ShelfYs[shelf]);
            tile.SetValues(game.Qtype);
            tile.SetOnClickedOwn(() => OnClickedGameElement(game.Qtype, game.StageCount, game.Type));
        }
    }
}
