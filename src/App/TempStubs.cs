// Stand-ins until sound and client are merged: whoever merges the real class deletes its stand-in here, and the last one the file.
namespace Brelvox.Models {
 public static class TutorialStatus { public enum Status { None, Finished_PlayFirstTime } public static Status Progress; }
}
namespace DataController {
public sealed class GameFactory(string qtype, Stage stage, GameLoader loader, bool renewal, int level) {
  public static void SetOffline(bool b) {}
  public Task GetContents(bool free) => Task.CompletedTask;
  public bool Cancelled() => false;
  public IGame GetGame() { _ = (loader, renewal, level); var m = Json.TryParseMap(File.ReadAllText(Path.Combine(Content.Root, GameTemplate.Find(qtype)!.Folder, "questions.json")))!; m["levels"] = Enumerable.Range(1, 100).Select(i => (object?)(long)(i * 4)).ToList(); m["remove_point"] = 3L; m["bgm"]="2d_problem"; return new QuietSource(qtype, stage, m); }
}}
