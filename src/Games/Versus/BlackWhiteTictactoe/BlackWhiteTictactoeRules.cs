namespace Games.BlackWhiteTictactoe;

public sealed class BlackWhiteTictactoeRules : MatchRules
{
    public override string Qtype => "blackwhitetictactoe";

    /// <summary>"1>4" drops piece 1 of the pool on cell 4, "4" flips that cell. The opener wins by flipping the piece that blocked its line.</summary>
    public override IReadOnlyList<string> MovesToShow(JsonMap question) => ["1>3", "2>4", "3>5", "8>2", "4"];
}
