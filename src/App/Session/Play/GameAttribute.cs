using System.Reflection;

namespace Core;

/// <summary>On a game's controller: the id by which screens and servers know the game.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class GameAttribute(string qtype) : Attribute
{
    public string Qtype => qtype;

    /// <summary>The preview shows the first question from this difficulty number on. Raise it where question 1 lacks the game's own idea.</summary>
    public int Preview { get; init; }

    /// <summary>The name of the folder with its questions, where that is not the one that the controller's namespace names.</summary>
    public string? Folder { get; init; }
}

internal sealed class PlainTemplate(Type type, GameAttribute game) : GameTemplate
{
    public static IEnumerable<GameTemplate> Known =>
        Subclasses
            .TypesOf<AbstractGameController>()
            .Select(type => (type, game: type.GetCustomAttribute<GameAttribute>()))
            .Where(pair => pair.game is not null)
            .Select(pair => new PlainTemplate(pair.type, pair.game!));

    public override string Qtype => game.Qtype;

    public override string Folder => game.Folder is { } name ? GameFolders.Named(name) : GameFolders.Of(type);

    public override int PreviewNumber => game.Preview;

    protected override AbstractGameController Build(Node root)
    {
        var controller = (AbstractGameController)Activator.CreateInstance(type)!;
        return root.Add(controller, controller.Furnish);
    }
}
