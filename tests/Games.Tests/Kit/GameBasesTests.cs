/*
 * Runs BoardGame and CountGame under two tiny games, Stairs and Three, to check what the bases do
 * by themselves. Start puts such a game into a TestPlayer, Play performs its moves with the
 * gestures that the game itself shows, and End closes the play and looks for faults. Tests also
 * call Move, Undo, HandIn or Restart directly where no gesture is wanted.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.Questions.Play;
using DataController;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>The bases, under the smallest games that can stand on them.</summary>
public class GameBasesTests
{
    [Fact]
    public void A_move_into_a_dead_end_is_taken_back()
    {
        var (player, game) = Start(new Stairs());
        // The second step leads to 4, past the goal of 3. The game takes it back, so the height is
        // 2 again with one step to undo, and the 1 that follows solves it.
        Play(player, "2", "2");
        Assert.Equal((2, 1, 0), (game.Board.Height, game.UndoSteps, player.Right));
        Play(player, "1");
        Assert.Equal(1, player.Right);
        End(player);
    }

    [Fact]
    public void With_a_go_button_a_wrong_board_stays_and_only_a_press_hands_in_the_right_one()
    {
        var (player, game) = Start(new Stairs { HasGo = true });
        Play(player, "2");
        // With height 2 the board is not solved, yet handing it in costs nothing: the steps stay
        // and the game is ready again.
        game.HandIn();
        player.Steps(30);
        Assert.Equal((2, true, 0), (game.Board.Height, game.IsReady, player.Wrong));
        // Move by itself brings the board to 3 without a win. After the Undo, the same move goes
        // through Play, whose gestures also hand it in.
        game.Move(1);
        player.Steps(30);
        Assert.Equal((true, 0), (game.Board.IsSolved, player.Right));
        game.Undo();
        Play(player, "1");
        Assert.Equal(1, player.Right);
        End(player);
    }

    [Fact]
    public void The_first_picture_of_a_board_shows_its_pieces_where_they_belong()
    {
        var (player, game) = Start(new Stairs());
        // After the restart a single step is allowed, so whatever is out of place in the first
        // picture shows here.
        game.Restart();
        player.Steps(1);
        Assert.Equal(1, game.Field.Group().Alpha);
        Assert.Equal(game.Climber.Node.X, game.Climber.Shadow?.X);
        End(player);
    }

    [Theory]
    [InlineData("3", 1, false)]
    [InlineData("2", 0, true)]
    public void After_a_wrong_count_the_counter_shows_the_right_one_until_the_next_question(string count, int right, bool isLit)
    {
        var (player, game) = Start(new Three());
        Play(player, count);
        // The counter shows 3 in both cases: as entered, or as the correction of a 2 with a light
        // on it.
        Assert.Equal((right, 1 - right, "3"), (player.Right, player.Wrong, game.Counter.textCount!.Text));
        Assert.Equal(isLit, game.Node.GetBelow<AnswerLight>() is not null);
        player.Steps(60);
        Assert.Null(game.Node.GetBelow<AnswerLight>());
        End(player);
    }

    /// <summary>
    /// A short hold counts once and a longer one repeats. The range leaves room for the pace of
    /// repeating and stays below the limit of 30.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 1, 1)]
    [InlineData(1.5f, 6, 12)]
    public void A_held_counter_key_counts_on(float seconds, int least, int most)
    {
        var (player, game) = Start(new Three());
        player.Make(Gesture.Hold(game.Counter.increaseButton!.Node.CanvasCentre, seconds));
        player.Steps(30);
        Assert.InRange(game.Counter.Count, least, most);
        End(player);
    }

    private static (TestPlayer, TGame) Start<TGame>(TGame game)
        where TGame : MiniGame
    {
        // The player needs the id of a known game, but the build function puts the given game on
        // the root instead and lets Furnish run as it is added.
        var player = new TestPlayer(
            "rivermaze",
            [new JsonMap { ["sortingnum"] = 2L, ["name"] = "by hand" }],
            Stage.normal,
            build: root =>
            {
                root.Name = "rivermaze";
                return root.Add(game, game.Furnish);
            }
        );
        player.Steps(45);
        return (player, game);
    }

    private static void Play(TestPlayer player, params string[] moves)
    {
        foreach (var move in moves)
        {
            foreach (var gesture in ((IPlaysMoves)player.Game).Show(move))
                player.Make(gesture);
            player.Steps(20);
        }
    }

    /// <summary>
    /// Faults are looked at after the end, so those from closing the game count too.
    /// </summary>
    private static void End(TestPlayer player)
    {
        player.End();
        Assert.Empty(player.Faults);
    }

    /// <summary>One or two steps at a time, to the third exactly.</summary>
    private sealed class StairsBoard : Board<int>
    {
        public int Height { get; private set; }

        public override bool IsSolved => Height == 3;

        public override string Key => $"{Height}";

        /// <summary>
        /// Both steps are offered at any height, and Apply refuses none, so a board can pass 3.
        /// That is how the dead end comes about.
        /// </summary>
        public override IEnumerable<int> Moves() => [1, 2];

        public override bool Apply(int move)
        {
            Height += move;
            return true;
        }

        /// <summary>
        /// The copy must carry the height, the board's whole state; with a fresh board the state
        /// before a move would be lost.
        /// </summary>
        public override StairsBoard Copy() => new() { Height = Height };
    }

    private sealed class Stairs : BoardGame<StairsBoard, int>
    {
        public bool HasGo { get; init; }

        public Climber Climber { get; private set; } = null!;

        protected override bool IsDeadEnd => Board.Height > 3;

        public override void Furnish()
        {
            Furnish(GameScreen.Create(Node));
            if (HasGo)
                GoButton = AnswerPads.Go(Screen.Side, HandIn).Node;
        }

        protected override StairsBoard Read(JsonMap question) => new();

        protected override void Build()
        {
            // The pads are made before the climber, so they are the first children of Field: step
            // 1 at index 0 and step 2 at index 1. Gestures relies on this order.
            foreach (var steps in Board.Moves())
                GamePads.Hold(Field, "pad_blue", "plus", 100, new Vector2(steps * 150, 0), () => Move(steps));
            Climber = new Node("climber", Field).Add<Climber>();
        }

        /// <summary>
        /// The 10 keeps the climber off zero even at height 0, so a shadow that has not followed
        /// yet is noticed.
        /// </summary>
        protected override void ShowBoard() => Climber.Node.X = 10 + Board.Height;

        /// <summary>
        /// Each move takes 0.3 seconds, which the steps after a gesture have to cover.
        /// </summary>
        protected override async Task Animate(StairsBoard before, int move) => await Wait.Seconds(0.3);

        protected override IEnumerable<Gesture> Gestures(int move) => [Gesture.Tap(Field.Children[move - 1].CanvasCentre)];
    }

    /// <summary>Its shadow is made when it starts, and follows it after all that a frame has moved.</summary>
    private sealed class Climber : Component
    {
        public Node? Shadow { get; private set; }

        protected override void OnStart() => Shadow = new Node("shadow", Node.Parent);

        /// <summary>
        /// It runs after the frame's other moves, so the shadow copies the final position and not
        /// the one before.
        /// </summary>
        protected override void OnLateFrame() => Shadow!.X = Node.X;
    }

    private sealed class Three : CountGame
    {
        private const int MostCount = 30;

        /// <summary>
        /// Fixed at 3, so Build has nothing to read from the question.
        /// </summary>
        protected override int RightCount => 3;

        public override void Furnish()
        {
            Furnish(GameScreen.Create(Node));
            Counter = AnswerPads.Counter(Screen.Side, MostCount, Enter);
        }

        protected override void Build(JsonMap question) { }
    }
}
