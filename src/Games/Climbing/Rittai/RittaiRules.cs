namespace Games.Rittai;

public class RittaiRules : BoardRules<Leg>
{
    public override string Qtype => "rittai";

    /// <summary>Whether the game's questions have warp pads: all of them, or none.</summary>
    protected virtual bool HasWarps => false;

    /// <summary>Who drops from such an edge may never get back.</summary>
    public static bool HasOpenEdge(RittaiStage stage, int ladder) =>
        Ways.All.Any(side =>
            side != stage.LadderSide(ladder)
            && stage.Grid.Next(ladder, side) is { } next
            && stage.IsBlock(next)
            && stage[next] != BlockStage.Stone
        );

    /// <summary>Who lands on such a pad can't step off it, and so can't go back.</summary>
    public static bool IsShutIn(RittaiStage stage, int pad) =>
        !Ways.All.Any(way => stage.Step(new Footing(pad, stage.IsBlock(pad)), way) is { } next && !stage.IsLivePad(next.Cell));

    public override RittaiBoard Read(JsonMap question) => new(RittaiStage.Read(question));

    public override IEnumerable<string> Check(JsonMap question)
    {
        var stage = RittaiStage.Read(question);
        foreach (var fault in stage.Faults())
            yield return fault;
        if (stage.All(BlockStage.Ladder).Any(ladder => HasOpenEdge(stage, ladder)))
            yield return "has an edge to drop from";
        if (stage.Warps.Count > 0 != HasWarps)
            yield return HasWarps ? "has no warp pads" : "has warp pads";
        if (stage.Warps.CountBy(stage.WarpNum).Any(pads => pads.Value != 2))
            yield return "has a number that is not on two pads";
        if (stage.Warps.Any(pad => IsShutIn(stage, pad)))
            yield return "has a pad without a way off";
    }

    /// <summary>What is built, wherever on the ground it stands, and whatever numbers its pads have.</summary>
    public static string FormOf(RittaiStage stage) =>
        Forms.OfCells(
            from cell in stage.Grid.Cells
            where stage[cell] != BlockStage.Open
            let what = stage.HasBridge(cell) ? "bridge"
            : stage[cell] is [var kind, >= '0' and <= '9'] ? $"{kind} pad"
            : stage[cell]
            select (stage.Grid.Column(cell), stage.Grid.Row(cell), what)
        );

    public override string Form(JsonMap question) => FormOf(RittaiStage.Read(question));
}
