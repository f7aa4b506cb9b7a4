namespace Games.RotateDoor;

public sealed class RotateDoorRules : BoardRules<Direction>
{
    public override string Qtype => "rotatedoor";

    public override RotateDoorBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        if (Read(question).Doors.Overlap)
            yield return "has arms of two doors on one edge";
    }
}
