/*
 * Shows what an expedition brought home. SetData has to be called before the scene is built,
 * because OnCreated already chooses the box by the kind of find. OnStart fetches the riddle
 * picture if one is needed, then lifts the veil; Show runs the talk, the bursting box and the
 * popup that fits the find. Closing the popup notes the expedition as seen and returns to the main
 * menu.
 */
using Brelvox.HTTP;
using static Brelvox.Models.SpaceResponse.Expedition;

namespace Brelvox.UI.Menu;

/// <summary>The partner is back from its expedition with a treasure box, which bursts open and shows the find.</summary>
public sealed class Return : ExpeditionScene
{
    /// <summary>
    /// Static, as it is handed over before the scene exists; OnDestroyed clears it. While it is
    /// null, Found is none and Treasure an empty object.
    /// </summary>
    private static SpaceResponse.Expedition? expeditionData;

    private TreasureBox treasureBox = null!;
    /// <summary>
    /// The built-in picture stays in use when no other one could be loaded.
    /// </summary>
    private Picture spriteQuiz = Art("riddle");

    private static Finding Found => expeditionData?.type ?? Finding.none;

    private static SpaceResponse.Treasure Treasure => expeditionData?.treasure ?? new();

    /// <summary>What the next return shows.</summary>
    public static void SetData(SpaceResponse.Expedition edata) => expeditionData = edata;

    public static void OnClickedCloseButton()
    {
        // Noted before the scene is replaced, since OnDestroyed drops the data that holds the id.
        SpaceResponse.SeenExpedition = expeditionData?.id ?? 0;
        SceneLoader.Instance.LoadingGradient(true, VeilTime, () => SceneLoader.Instance.Replace(SceneName.MAIN_MENU, false));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Make.Picture(Node, Art("island"), "island", new Vector2(960, 480), new Vector2(0, -170));
        CreateDrone(new Vector2(-500, 170));
        // Any find other than a riddle gets the golden box.
        treasureBox = TreasureBox.Create(Node, isJackpot: Found != Finding.quiz);
        radioMessenger = RadioMessenger.Create(Node);
    }

    protected override void OnStart() =>
        Run(async () =>
        {
            await StartMusic();
            // The request is made for a riddle alone, and before the veil lifts, so the picture is
            // ready when the popup opens. A null result leaves spriteQuiz as it was.
            if (
                Found == Finding.quiz
                && await WWWManager.Instance.RequestSprite(Treasure.url, showErrorPopup: false) is { } picture
            )
                spriteQuiz = picture;
            SceneLoader.Instance.LoadingGradient(false, VeilTime, () => Run(Show));
            ShowDrone();
            treasureBox.Hop();
        });

    protected override void OnDestroyed()
    {
        // Frees a picture held as PixelPicture; for another type the cast gives null and nothing
        // is released.
        expeditionData = null;
        (spriteQuiz as PixelPicture)?.Release();
    }

    private async Task Show()
    {
        await radioMessenger.Say([LocalText.Get("探索帰還/相棒トーク", BaseResponse.Nickname)], isSkippable: true);
        await treasureBox.ChargeUp();
        // The index picks the colour of the light; null makes the box throw stars alone.
        await treasureBox.Burst(Found == Finding.content ? ZuvaruvideResponse.Content.GetKindIndex(Treasure.kind) : null);
        await Wait.Seconds(0.1);
        if (CreatePopup() is not { } popup)
        {
            // An unknown find is also noted as seen and leads on to the menu, so the child is not
            // stuck in a scene without a button.
            OnClickedCloseButton();
            return;
        }
        popup.SetOnClickedCloseButton(OnClickedCloseButton);
        popup.Show();
    }

    /// <returns>Null for a kind of find that this game does not know.</returns>
    private ReturnPopup? CreatePopup()
    {
        switch (Found)
        {
            case Finding.content:
                var game = ReturnContentPopup.Create(Node);
                game.SetValues(Treasure.q_type, Treasure.kind);
                return game;
            case Finding.quiz:
                var quiz = ReturnQuizPopup.Create(Node);
                quiz.SetValues(spriteQuiz);
                return quiz;
            case Finding.dungeon:
                var tower = ReturnDungeonContentPopup.Create(Node);
                // An expedition finds the first tower of a game, hence the fixed 1.
                tower.SetValues(Treasure.q_type, 1);
                return tower;
            default:
                return null;
        }
    }
}

public sealed class ReturnScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_RETURN;

    public override void Build(Node root) => root.Add<Return>();
}
