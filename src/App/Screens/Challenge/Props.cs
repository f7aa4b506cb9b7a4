namespace Brelvox.UI.Challenge;

/// <summary>The small things that all parts of the challenge planet are made with.</summary>
internal static class Props
{
    public static readonly Colour Gold = Colour.Hex("#ffd75e");

    public static Picture Art(string name) => Pictures.Get("App/Screens/Challenge/art", name);

    /// <summary>One of this planet's own pictures. It lets taps through.</summary>
    public static Image Picture(Node parent, string art, Vector2 size, Vector2 at = default)
    {
        var image = Make.Picture(parent, Art(art), art, size, at);
        image.CatchesPointer = false;
        return image;
    }

    /// <summary>An empty place for a picture from the server.</summary>
    public static Image Photo(Node parent, string name, Vector2 size, Vector2 at = default)
    {
        var image = Make.Picture(parent, null, name, size, at);
        image.KeepsAspect = true;
        image.CatchesPointer = false;
        return image;
    }

    public static string NameOf(QuestionDifficulty difficulty) => LocalText.Get($"raveru/難易度/{difficulty}");

    /// <summary>"04/01 - 04/15"; empty when a date can't be read.</summary>
    public static string Period(CometQuestion question) =>
        DateTime.TryParse(question.start_date, out var start) && DateTime.TryParse(question.end_date, out var end)
            ? $"{start:MM/dd} - {end:MM/dd}"
            : "";

    public static void Play(string sound) => AudioManager.Instance?.PlaySE(sound);

    public static float Between(float least, float most) => least + (most - least) * Chance.Share();

    /// <summary>Seen and touched, or neither.</summary>
    public static void Reveal(this Node node, bool isShown)
    {
        node.Group().Alpha = isShown ? 1 : 0;
        node.TakeInput(isShown);
    }

    public static Typing Typed(this Label label) =>
        // English needs about twice the letters to say the same.
        label.Node.Add<Typing>(typing => typing.SecondsPerCharacter /= LocalText.Language == "English" ? 2 : 1);
}
