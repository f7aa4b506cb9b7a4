namespace Brelvox.UI.OnBoarding;

/// <summary>Where a new child stands on the way from its name to the main menu. The names are reported as they are spelled here.</summary>
public enum OpeningState
{
    None = 0,
    OpeningMovie = 1,
    OpeningMovieCompleted = 2,
    PreGame = 3,
    Game = 4,
    GameCompleted = 5,
    PreRegisterUserName = 6,
    RegisterUserName = 7,
    RegisterUserNameCompleted = 8,
    PrePartnerSelection = 9,
    PartnerSelection = 10,
    PartnerSelectionCompleted = 11,
    OpeningCompleted = 12,
}
