namespace Games;

/// <summary>The press behaviour of a game's own buttons: tools, answers, plus and minus.</summary>
public class GameButtonEventListener : PressEffect;
