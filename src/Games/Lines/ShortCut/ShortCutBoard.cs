namespace Games.ShortCut;

public enum NodeStatus
{
    OutOfReach,
    End,
    Next,
    Behind,
}

/// <summary>The route that the child has drawn so far.</summary>
/// <param name="isTutorial">Only the next point of the right route can be added, and nothing taken back.</param>
public sealed class ShortCutBoard(ShortCutQuestion question, bool isTutorial = false)
{
    private readonly List<int> playerRouteCoord = [question.Home];

    public ShortCutQuestion Question => question;

    public IReadOnlyList<int> Route => playerRouteCoord;

    public bool IsAtGoal => Route[^1] == question.Goal;

    public bool IsRight => Route.SequenceEqual(question.routeCoord);

    /// <summary>The point that the tutorial asks for.</summary>
    public int? Guided => isTutorial && !IsAtGoal ? question.routeCoord[Route.Count] : null;

    public NodeStatus StatusOf(int point) =>
        point == Route[^1] ? NodeStatus.End
        : Route.Contains(point) ? NodeStatus.Behind
        : !IsAtGoal && question.ConnectedNodes(Route[^1]).Contains(point) && (Guided ?? point) == point ? NodeStatus.Next
        : NodeStatus.OutOfReach;

    /// <summary>Whether the route goes along this road, not merely through both its ends.</summary>
    public bool CheckIsActive((int From, int To) road)
    {
        var (from, to) = (playerRouteCoord.IndexOf(road.From), playerRouteCoord.IndexOf(road.To));
        return from >= 0 && to >= 0 && Math.Abs(from - to) == 1;
    }

    /// <summary>A tap adds a point, takes the end back, or cuts the route back to an earlier point.</summary>
    /// <returns>False when nothing changed.</returns>
    public bool SelectNode(int point)
    {
        var status = StatusOf(point);
        if (status == NodeStatus.Next)
        {
            playerRouteCoord.Add(point);
            return true;
        }
        if (status == NodeStatus.OutOfReach || isTutorial || IsAtGoal || Route.Count == 1)
            return false;
        var kept = playerRouteCoord.IndexOf(point) + (status == NodeStatus.End ? 0 : 1);
        playerRouteCoord.RemoveRange(kept, Route.Count - kept);
        return true;
    }
}
