namespace Brelvox;

/// <summary>Leads to the game's page in the store, where it can be reviewed.</summary>
public sealed class ReviewManager : OldSingletonComponent<ReviewManager>
{
    /// <summary>There is no store program that could show its form inside the game.</summary>
    public bool CanReviewInApp => false;

    public void RequestReview() => OutsideLink.Open(Urls.StorePage);
}
