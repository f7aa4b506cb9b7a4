// Stand-ins until sound and client are merged: whoever merges the real class deletes its stand-in here, and the last one the file.
namespace Brelvox.Models {
 public static class TutorialStatus { public enum Status { None, Finished_PlayFirstTime } public static Status Progress; }
}
namespace DataController {
public sealed class GameFactory(string qtype, Stage stage, GameLoader loader, bool renewal, int level) {
  public static void SetOffline(bool b) {}
  public Task GetContents(bool free) => Task.CompletedTask;
  public bool Cancelled() => false;
  public IGame GetGame() => throw new NotImplementedException($"{qtype}{stage}{loader}{renewal}{level}");
}}
