/*
 * Tests what judges a set of questions: whether two boards are the same, have a shortcut, give the
 * answer away, repeat, or can be won by luck. Small games at the end of the class stand in for
 * real ones. `PickMaker` draws questions by a named recipe, `Pick` reads them as offers, and
 * `Checker.Problems` judges the lot. `Walker`, `Letters` and `OneWayStreets` are boards for the
 * solver and for the child who presses blindly. The random plays use fixed seeds, so a failure
 * comes back on the next run.
 */
using Brelvox.Engine.Storage;
using Brelvox.Questions;
using Brelvox.Questions.Fairness;
using Brelvox.Questions.Play;
using Brelvox.Server.Games;
using Games.Kit;

namespace Brelvox.Tests;

public class FairnessTests
{
    /// <summary>
    /// A quarter turn of ab/cd/ef reads the columns from the bottom up: eca/fdb. `Mirror` swaps
    /// left and right but not top and bottom, so ef/cd/ab differs under it. `All` also covers the
    /// swap of rows and columns, ace/bdf. Where rows have commas a cell may be longer than one
    /// letter, so 12,3 mirrors to 3,12 and not to 3,21.
    /// </summary>
    [Theory]
    [InlineData("ab/cd/ef", "eca/fdb", Symmetry.Turns, true)]
    [InlineData("ab/cd/ef", "ba/dc/fe", Symmetry.Turns, false)]
    [InlineData("ab/cd/ef", "ba/dc/fe", Symmetry.Mirror, true)]
    [InlineData("ab/cd/ef", "ef/cd/ab", Symmetry.Mirror, false)]
    [InlineData("ab/cd/ef", "ace/bdf", Symmetry.All, true)]
    [InlineData("12,3/4,5", "3,12/5,4", Symmetry.Mirror, true)]
    [InlineData(">.g", "v/./g", Symmetry.Turns, true)]
    [InlineData(">.g", "g.<", Symmetry.Mirror, true)]
    [InlineData(">.g", "<.g", Symmetry.All, false)]
    public void Turned_and_mirrored_boards_share_a_form(string one, string other, Symmetry symmetry, bool isSame)
    {
        // Looks up the arrow's place in "^>v<" and takes the sign at the same place in `after`. A
        // turn makes ">" (place 1) a "v", a mirror makes it "<". Cells that are no arrows stay as
        // they are.
        static Func<string, string> Arrows(string after) =>
            cell => "^>v<".IndexOf(cell) is var way and >= 0 ? $"{after[way]}" : cell;
        string Form(string rows) => Forms.OfRows(rows.Split('/'), symmetry, Arrows(">v<^"), Arrows("^<v>"));
        Assert.Equal(isSame, Form(one) == Form(other));
    }

    /// <summary>
    /// The limits are tested from both sides: a straight line is allowed at number 14 and refused
    /// from 15, a corridor is allowed at 49 and refused at 50. The last board has a choice of ways
    /// and passes even at 100.
    /// </summary>
    [Theory]
    [InlineData("s....g", 14, "")]
    [InlineData("s....g", 15, "falls to one button")]
    [InlineData("s../##./g..", 49, "")]
    [InlineData("s../##./g..", 50, "is a corridor")]
    [InlineData("s..../.#.../#..../g....", 100, "")]
    public void Boards_with_a_shortcut_are_for_low_numbers(string rows, int number, string shortcut)
    {
        var (rules, question) = (new Walk(), new JsonMap { ["rows"] = rows });
        var solution = rules.Solve(question)!;
        // Joining the shortcuts makes none of them an empty text, and would show a second one that
        // nobody expected.
        Assert.Equal(shortcut, string.Concat(rules.Shortcuts(question, solution, number)));
        Assert.Equal(shortcut, string.Concat(rules.Shortcuts(question, new Solution(solution.Moves, 1), number)));
    }

    /// <summary>
    /// `Contains` lets a recipe cause other problems beside the expected one, while "by lot" must
    /// cause none.
    /// </summary>
    [Theory]
    [InlineData("by lot", null)]
    [InlineData("first", "the first offer")]
    [InlineData("largest", "the largest offer is right in 100 %")]
    [InlineData("parent", "the offer most like the others is right in 100 %")]
    public void A_right_answer_that_gives_itself_away_is_found(string how, string? found)
    {
        var rules = new Pick();
        var problems = Checker.Problems(rules, new PickMaker(rules, how, 100).Make());
        if (found == null)
            Assert.Empty(problems);
        else
            Assert.Contains(problems, problem => problem.Contains(found));
    }

    /// <summary>
    /// The same biased recipe is made twice. With a choice of 1 the bias stays and is refused; with
    /// the usual 4 the maker has enough to choose from to even it out.
    /// </summary>
    [Fact]
    public void The_maker_evens_out_a_bias_that_the_check_would_refuse()
    {
        var rules = new Pick();
        Assert.NotEmpty(Checker.Problems(rules, new PickMaker(rules, "often first", 100, choice: 1).Make()));
        Assert.Empty(Checker.Problems(rules, new PickMaker(rules, "often first", 100).Make()));
    }

    /// <summary>
    /// "few" can give 18 different questions: six orders of a, b and c, times three places for the
    /// right one. `SingleOrDefault` throws when a set has more than one problem.
    /// </summary>
    [Theory]
    [InlineData(GameKind.Junior, false, 20, "by lot", 20, null)]
    [InlineData(GameKind.Junior, false, 14, "by lot", 14, "14 questions are too few")]
    [InlineData(GameKind.Junior, false, 31, "by lot", 31, "31 questions are too many for a junior game")]
    [InlineData(GameKind.Usual, true, 100, "few", 18, null)]
    public void Small_games_have_small_files(GameKind kind, bool hasFew, int last, string how, int count, string? problem)
    {
        var rules = new Pick(kind, hasFew);
        var questions = new PickMaker(rules, how, last).Make();
        Assert.Equal((count, problem), (questions.Count, Checker.Problems(rules, questions).SingleOrDefault()));
    }

    [Fact]
    public void A_repeat_is_found_and_a_maker_that_runs_out_says_why()
    {
        var rules = new Pick();
        // The last question takes over the content of the first but keeps its own id, so the check
        // has to compare content.
        var questions = new PickMaker(rules, "by lot", 100).Make();
        (questions[^1]["words"], questions[^1]["true"]) = (questions[0]["words"], questions[0]["true"]);
        Assert.Equal(["pick_100_3 repeats pick_001_1"], Checker.Problems(rules, questions));
        // These rules do not allow few questions, so the maker runs out after the 18 that "few"
        // can give and must throw.
        Assert.Contains("is a repeat", Assert.Throws<InvalidOperationException>(new PickMaker(rules, "few", 100).Make).Message);
    }

    /// <summary>
    /// The 95 s in the message are ten times the 9.5 s passed in. Lowering the points for a miss
    /// from 8 to 3 is enough to make guessing pay.
    /// </summary>
    [Theory]
    [InlineData(1, 15, 8, 2, null)]
    [InlineData(1, 15, 8, 9.5, "the solver needs 95 s")]
    [InlineData(1, 15, 3, 2, "guessing earns")]
    [InlineData(1, 50, 25, 2, "guessing earns")]
    [InlineData(0, 5, 1, 2, null)]
    public void Stars_are_within_reach_but_not_of_luck(int stage, int right, int miss, double seconds, string? fault)
    {
        var rules = new Pick();
        var climb = Climb.AllOf(rules, new PickMaker(rules, "by lot", 100).Make()).ElementAt(stage);
        var faults = Stars.Judge(climb, new StagePoints(right, 1, miss, false), seconds, seconds * 2);
        // Compares just the beginning of the fault, as long as the expected text. Without an
        // expected fault the list has to be empty, since any fault would be cut to "" and differ
        // from null.
        Assert.Equal(fault, faults.SingleOrDefault()?[..(fault?.Length ?? 0)]);
    }

    /// <summary>
    /// A dead end such as b in "ab az" does not count as lost, nor does a ring that leads back to
    /// a. In "ab bc cb az" the child goes between b and c for ever and cannot reach z.
    /// </summary>
    [Theory]
    [InlineData("ab az", false)]
    [InlineData("ab bc ca az", false)]
    [InlineData("ab bc cb az", true)]
    public void A_child_gets_lost_where_streets_go_on_but_never_home(string streets, bool isLost) =>
        Assert.Equal(isLost, Guessing.CanGetLost(new OneWayStreets(streets)));

    /// <summary>
    /// The goal is 9 steps away and the child has 27 presses. Stepping left or right by pure chance
    /// would take 81 steps on average, so the child has to keep its direction to pass with all 50
    /// seeds.
    /// </summary>
    [Fact]
    public void A_child_who_presses_anything_does_not_turn_back_half_way()
    {
        const int Steps = 9,
            MostPressesEach = 3;
        foreach (var seed in Enumerable.Range(0, 50))
        {
            var child = new Walk().Blind(new JsonMap { ["rows"] = "s........g" })!;
            var random = new Random(seed);
            for (var press = 0; press < Steps * MostPressesEach && !child.IsSolved; press++)
                child.Press(random);
            Assert.True(child.IsSolved);
        }
    }

    /// <summary>
    /// On an endless board a first b or c can never become "a", yet moves never run out. Without a
    /// new beginning such a child would stay unsolved for all 2000 presses.
    /// </summary>
    [Fact]
    public void A_child_who_goes_on_and_on_for_nothing_begins_anew()
    {
        var child = BlindChild.On(new Letters("a", isEndless: true));
        var random = new Random(1);
        for (var press = 0; press < 2000 && !child.IsSolved; press++)
            child.Press(random);
        Assert.True(child.IsSolved);
    }

    /// <summary>
    /// "a" is one of three possible words, whereas "abcabcab" is one of 6561 (three to the eighth).
    /// </summary>
    [Theory]
    [InlineData("a", 1)]
    [InlineData("abcabcab", 0)]
    public void Pressing_anything_wins_where_few_presses_can_be_wrong(string word, double wins)
    {
        var (rules, question) = (new Spelling(), new JsonMap { ["word"] = word, ["sortingnum"] = 1L });
        var climb = Climb.AllOf(rules, [question]).ElementAt(1);
        Assert.Equal(wins, new BlindPlays(rules, climb, 15, new PressingTime(0.35, 2)).Wins(Luck.Most));
    }

    private sealed class Pick(GameKind kind = GameKind.Usual, bool hasFew = false) : ChoiceRules
    {
        public override string Qtype => "pick";
        public override GameKind Kind => kind;
        public override bool HasFewQuestions => hasFew;

        /// <summary>
        /// The words are split at spaces, so a word must not contain one. "true" holds the place of
        /// the right offer, counted from 0.
        /// </summary>
        public override IReadOnlyList<Offer> Offers(JsonMap question) =>
            [
                .. question
                    .Text("words")
                    .Split(' ')
                    .Select((word, place) => new Offer(word, place == question.Int("true")).MadeOf(word)),
            ];

        protected override double Effort(JsonMap question) => 1;
    }

    private sealed class PickMaker(GameRules rules, string how, int last, int choice = 4) : BoardMaker<string>(rules)
    {
        protected override int Choice => choice;
        protected override int MostTries => 4000;
        protected override IReadOnlyList<Stretch<string>> Stretches => [new(1, last, 1, 1, how)];

        /// <summary>
        /// The recipe is the `how` that `Stretches` hands on for each number from 1 to `last`.
        /// "often first" marks place 0 in a quarter of the draws, whatever the lineup says, and
        /// keeps the lineup's place in the rest.
        /// </summary>
        protected override JsonMap Draw(string recipe, Random random)
        {
            // Two to eight letters from a to p. Two at least, so that "largest" can cut off the
            // first letter and still have a rest; x, y and z are left free for the endings that
            // the recipes add.
            string Word() => random.GetString("abcdefghijklmnop", random.Next(2, 9));
            var lineup = Lineup.Draw(random, 3, Word, word => word)!;
            var parent = lineup.True;
            var (words, right) = recipe switch
            {
                "first" => (lineup.All, 0),
                "often first" => (lineup.All, random.Next(4) == 0 ? 0 : lineup.TruePlace),
                "largest" => ([parent[..1], parent + "xyz", parent[1..]], 1),
                "parent" => ([parent + "x", parent, parent + "y"], 1),
                "few" => (Lineup.Of(random, ["a", "b", "c"]).All, lineup.TruePlace),
                _ => (lineup.All, lineup.TruePlace),
            };
            return new() { ["words"] = string.Join(' ', words), ["true"] = (long)right };
        }
    }

    private sealed class Walk : BoardRules<(int X, int Y)>
    {
        public override string Qtype => "walk";

        public override Board<(int X, int Y)> Read(JsonMap question) => new Walker(question.Text("rows").Split('/'));
    }

    /// <summary>
    /// The walk begins at the upper left cell, where a board must have its "s"; nothing searches
    /// for it.
    /// </summary>
    private sealed class Walker(string[] rows) : Board<(int X, int Y)>
    {
        private (int X, int Y) at;

        public override bool IsSolved => rows[at.Y][at.X] == 'g';
        public override string Key => $"{at}";

        public override IEnumerable<(int X, int Y)> Moves() => [(1, 0), (0, 1), (-1, 0), (0, -1)];

        /// <summary>
        /// A shallow copy will do: `at` is a value and the rows, which both boards share, are never
        /// written.
        /// </summary>
        public override Board<(int X, int Y)> Copy() => (Walker)MemberwiseClone();

        public override bool Apply((int X, int Y) move)
        {
            // A row outside the board gives null and a column outside it gives '\0', also for
            // negative places. Both are refused like the wall "#", and `at` stays unchanged.
            if (rows.ElementAtOrDefault(at.Y + move.Y)?.ElementAtOrDefault(at.X + move.X) is null or '\0' or '#')
                return false;
            at = (at.X + move.X, at.Y + move.Y);
            return true;
        }
    }

    /// <summary>A wrong letter shows only at the end of the word; then it has to be begun anew.</summary>
    private sealed class Spelling : BoardRules<char>
    {
        public override string Qtype => "spelling";

        public override Board<char> Read(JsonMap question) => new Letters(question.Text("word"));
    }

    private sealed class Letters(string word, bool isEndless = false) : Board<char>
    {
        private string written = "";

        public override bool IsSolved => written == word;
        public override string Key => written;

        /// <summary>
        /// A full word has no moves left, right or wrong, which is how a wrong one becomes a dead
        /// end. An endless board keeps offering all three letters.
        /// </summary>
        public override IEnumerable<char> Moves() => isEndless || written.Length < word.Length ? "abc" : "";

        public override Board<char> Copy() => (Letters)MemberwiseClone();

        public override bool Apply(char move)
        {
            written += move;
            return true;
        }
    }

    /// <summary>From a to z. "ab" is a street from a to b.</summary>
    private sealed class OneWayStreets(string streets) : Board<char>
    {
        private char here = 'a';

        public override bool IsSolved => here == 'z';

        public override string Key => $"{here}";

        public override IEnumerable<char> Moves() =>
            streets.Split(' ').Where(street => street[0] == here).Select(street => street[1]);

        /// <summary>
        /// Takes any letter without checking for a street, so callers must choose from `Moves`.
        /// </summary>
        public override bool Apply(char move)
        {
            here = move;
            return true;
        }

        public override OneWayStreets Copy() => (OneWayStreets)MemberwiseClone();
    }
}
