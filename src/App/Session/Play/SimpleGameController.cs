namespace Core;

/// <summary>The base of the games that need no question record of their own.</summary>
public abstract class SimpleGameController : GameController<Question>;
