// Stand-ins until sound and client are merged: whoever merges the real class deletes its stand-in here, and the last one the file.
namespace Brelvox {
public sealed class AudioManager : Utils.V2.SingletonComponent<AudioManager> {
  public const float BGM_FADE_SPEED_RATE_HIGH = 1.8f;
  public void PlaySE(SoundClip c, bool l = false) {} public void PlaySE(string c) {} public void PlaySELoop(SoundClip c) {} public void StopSE() {}
  public void PlayBGM(string c, float a, float b) {} public void StopBGM(){} public void PauseBGM(){} public void ResumeBGM(){}
}}
namespace Const { public static class AudioName { public const string SE_SELECT_PROMENU = "select_promenu", SE_BACK_PROMENU = "back_promenu", SE_POPUP_OPEN="popup_open", SE_POPUP_CLOSE="popup_close",
 SE_COUNTDOWN="", SE_TIMEUP="", SE_HINT="", SE_HAJIMEKARA="", SE_CORRECT="", SE_INCORRECT="", BGM_SCORE="", SE_PAUSE="", SE_RESTART="", SE_QUIT=""; } }
namespace Brelvox.Models {
 public static class TutorialStatus { public enum Status { None } public static Status Progress; }
}
namespace Core { public static class ResultPopups { public static void ShowNormal(Brelvox.Engine.Objects.Node n, IGame g, Stage s, int c, bool d) {} } }
namespace DataController {
public sealed class GameFactory(string qtype, Stage stage, GameLoader loader, bool renewal, int level) {
  public static void SetOffline(bool b) {}
  public Task GetContents(bool free) => Task.CompletedTask;
  public bool Cancelled() => false;
  public IGame GetGame() => throw new NotImplementedException($"{qtype}{stage}{loader}{renewal}{level}");
}}
