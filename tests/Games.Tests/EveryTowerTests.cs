/*
 * Plays a tower from room 21 on a server of the test's own: one wrong answer, then right ones into
 * rooms 22 and 23. The game's questions are copied into the server's folder before the sign-in,
 * and the dungeon scene is loaded last. After that the finger and `AwaitRoom` take turns, one
 * answering and the other waiting for the next room to show.
 */
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Models;
using Brelvox.Questions;
using Brelvox.Server;
using Brelvox.UI;
using Brelvox.UI.Dungeon;
using Core;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>Any game of the planets may become a tower, where it is hidden between two questions and a wrong answer starts it over.</summary>
public sealed class EveryTowerTests
{
    public static TheoryData<string> Games => ChosenGames.Among(GameRules.All.Keys.Except(ServerRules.NotOnPlanets));

    [Theory]
    [MemberData(nameof(Games))]
    public async Task A_wrong_answer_keeps_the_room_and_right_ones_lead_on(string qtype)
    {
        await using var game = new OnlineGame(withGames: false);
        using var log = new HeardLog();
        var folder = Directory.CreateDirectory(Path.Combine(game.House.GamesFolder, "Family", qtype));
        File.Copy(Project.QuestionsOf(GameRules.All[qtype]), Path.Combine(folder.FullName, "questions.json"));
        Chance.Seed(1);
        ScreenTemplate.RegisterAll();
        await game.SignIn(stars: 12);
        game.House.Server.GiveRooms(BaseResponse.UserId, qtype, 1, 20);
        DungeonLoader.SetGame(qtype, 1, false, 21, false);
        Scenes.Load(SceneName.SCENE_DUNGEONPLAY);
        // While there is no `GameModel` yet, the comparison of null with false fails, so the wait
        // goes on.
        await game.Until(() => World.Current.Scene.GetBelow<GameModel>()?.StartIncomplete() == false);

        var view = World.Current.Scene.GetBelow<DungeonView>()!;
        var finger = new SolvingFinger(Hand.Step);
        AwaitRoom(21);
        if (finger.Miss() is null)
            Hand.Pass(10);
        foreach (var room in (int[])[22, 23])
        {
            // After the miss this must still be 21; after the first right answer it is 22.
            Assert.Equal(room - 1, view.currentRoomNum);
            Assert.Null(finger.Solve());
            AwaitRoom(room);
        }
        Assert.Empty(log.Errors);

        // Waits for the new number under the cover first, then for the cover to go.
        void AwaitRoom(int room)
        {
            Assert.True(
                finger.WaitUntil(() => view.currentRoomNum == room && view.background.CoversGame),
                $"on the way to room {room}"
            );
            Assert.True(finger.WaitUntil(() => !view.background.CoversGame), $"in room {room}");
            Hand.Pass();
        }
    }
}
