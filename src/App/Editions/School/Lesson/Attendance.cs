using Brelvox.HTTP;

namespace Brelvox.UI.School;

/// <summary>Keeps a pupil who is logged in on the lesson's line, and dials again when it drops.</summary>
public sealed class Attendance : OldSingletonComponent<Attendance>
{
    private const double FirstPause = 1,
        LongestPause = 15;

    public void Begin()
    {
        End();
        Run(StayOnTheLine);
    }

    public void End()
    {
        StopAllRoutines();
        OnlineLessonSocket.Instance.Close();
        OnlineLessonSocket.Instance.ForgetGame();
    }

    private static async Task StayOnTheLine()
    {
        var socket = OnlineLessonSocket.Instance;
        // A lesson that is running starts at once, and must not cross the way to the menu.
        await Wait.Until(() => Scenes.Current != SceneName.SCHOOL_START);
        for (var pause = FirstPause; ; pause = Math.Min(pause * 2, LongestPause))
        {
            var since = GameTime.Real;
            socket.Connect();
            await Wait.Until(() => !socket.websocketActive);
            // Perhaps the server has hung up on this pupil.
            await SchoolProfile.Instance.AskForHomework();
            if (GameTime.Real - since > LongestPause)
                pause = FirstPause;
            await Wait.RealSeconds(pause);
        }
    }
}
