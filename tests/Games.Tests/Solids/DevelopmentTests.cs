/*
 * Checks flat nets of squares, rectangles, triangles and cut pieces: whether they close to a
 * solid, how the game folds them and what it answers. Some tests grow a Net directly or read it
 * through the rules, others run a game and look at the HingedFace nodes while time passes. Keys
 * and ExKeys write the same row notation in the two layouts that the two games read.
 */
using System.Numerics;
using Brelvox.Engine.Space;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Games.Development;
using Games.ExDevelopment;
using Games.Kit.Dots;
using Games.Kit.Polyominoes;
using Games.Kit.Solids;
using Games.Nets;

namespace Brelvox.Tests.Solids;

public class DevelopmentTests
{
    /// <summary>
    /// A row of four squares with one more above and below the second, which is also the base. It
    /// closes to a cube.
    /// </summary>
    private const string Cross = ",S,,/S,BS,S,S/,S,,/,,,";

    [Fact]
    public void Eleven_of_the_35_figures_of_six_squares_close_from_any_base()
    {
        // Figures grow from one square by adding a free neighbour at a time. Those with the same
        // Form are then merged, so 35 comes out only if Form is alike for turned and mirrored
        // figures.
        List<Polyomino> figures = [new([new Dot(0, 0)])];
        for (var size = 2; size <= 6; size++)
            figures =
            [
                .. figures
                    .SelectMany(figure =>
                        figure
                            .Squares.SelectMany(Polyomino.Neighbours)
                            .Except(figure.Squares)
                            .Select(square => new Polyomino([.. figure.Squares, square]))
                    )
                    .DistinctBy(figure => NetOf(figure, 0).Form),
            ];
        Assert.Equal(35, figures.Count);
        // Whether a figure closes must not depend on the square that stays on the ground, so each
        // of the six takes a turn as the base.
        for (var first = 0; first < 6; first++)
            Assert.Equal(11, figures.Count(figure => NetOf(figure, first).Closes));

        // The callback gives a square for cells of the figure and null elsewhere, which is where
        // growing stops.
        static Net NetOf(Polyomino figure, int first) =>
            new Net(Shape.Cube, (cell, _) => figure.Squares.Contains(cell) ? FaceShape.Square : null).Grow(
                figure.Squares[first],
                FaceShape.Square,
                Net.Down
            );
    }

    /// <summary>
    /// The number of faces is not enough: the second row has six squares and the last eight
    /// triangles, yet neither closes. For rectangles the way they lie counts too, as swapping T and
    /// Y turns False into True.
    /// </summary>
    [Theory]
    [InlineData(Cross, null, "True")]
    [InlineData("S,S,,/S,BS,S,S/,,,/,,,", null, "False")]
    [InlineData(",S,,/T,BY,T,Y/,S,,/,,,", null, "False")]
    [InlineData(",S,,/Y,BT,Y,Y/,S,,/,,,", null, "True")]
    [InlineData(",Y,,/S,BY,S,T/,Y,,/,,,", null, "True")]
    [InlineData("E,BE,E/,E,/,,", "tetrahedron", "True")]
    [InlineData("BE,E,E,E/,,,/,,,/,,,", "tetrahedron", "True")]
    [InlineData("BE,E,/E,E,/,,", "tetrahedron", "False")]
    [InlineData(",E,,,,/BE,E,E,E,E,E/E,,,,,/,,,,,/,,,,,/,,,,,", "anything", "True")]
    [InlineData(",E,,E,,/BE,E,E,E,E,E/,,,,,/,,,,,/,,,,,/,,,,,", "octahedron", "False")]
    public void Knows_which_nets_close(string rows, string? shape, string answer) =>
        Assert.Equal(
            answer,
            HandMade.Solution("development", $"{{{Keys(rows)}{(shape is null ? "" : $", \"shape\": \"{shape}\"")}}}")
        );

    /// <summary>
    /// A piece can join on one side and not on another. In "BS,VN,S" the last square is not
    /// reached, which leaves 2 faces, but in "BS,VN,S/,S,S/,," it is reached from below, which
    /// makes 5. Where 7 faces close, the two end pieces fill one side of the cube together.
    /// </summary>
    [Theory]
    [InlineData(",T,,/T,BS,T,S/,T,,/,,,", 6, true)]
    [InlineData(",S,,,/PL,S,BS,S,PL/,S,,,/,,,,/,,,,", 7, true)]
    [InlineData(",S,,,/PL,S,BS,S,PR/,S,,,/,,,,/,,,,", 7, false)]
    [InlineData(",S,,,/VN,S,BS,S,C/,S,,,/,,,,/,,,,", 7, true)]
    [InlineData(",S,,,/VLW,S,BS,S,C/,S,,,/,,,,/,,,,", 7, false)]
    [InlineData("BS,.,S/,,/,,", 1, false)]
    [InlineData("BS,C,S/,S,/,,", 2, false)]
    [InlineData("BS,VN,S/,,/,,", 2, false)]
    [InlineData(",S,/BS,VL,/,,", 2, false)]
    [InlineData(",S,/BS,VR,/,,", 3, false)]
    [InlineData(",S,/BS,PL,S/,,", 3, false)]
    [InlineData(",S,/BS,PR,S/,,", 2, false)]
    [InlineData("BS,VN,S/,S,S/,,", 5, false)]
    public void Pieces_take_neighbours_on_their_whole_sides_only_and_must_fit(string rows, int faces, bool closes)
    {
        var net = new ExDevelopmentRules().Read(Json.TryParseMap($"{{{ExKeys(rows)}}}")!).Net;
        Assert.Equal((faces, closes), (net.Faces.Count, net.Closes));
    }

    /// <summary>
    /// In turn: a row that is no list, rows of unequal length, no "bool", and an empty list of
    /// angles.
    /// </summary>
    [Theory]
    [InlineData("""{"schema": ["BS"], "bool": true}""")]
    [InlineData("""{"schema": [["BS", "S"], ["S"]], "bool": true}""")]
    [InlineData("""{"schema": [["BS"]]}""")]
    [InlineData("""{"schema": [["BS"]], "bool": true, "angles": []}""")]
    public void Says_what_cannot_be_read(string question) =>
        Assert.Throws<FormatException>(() => new DevelopmentRules().Read(Json.TryParseMap(question)!));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_hint_every_face_folds_just_once(bool restarts)
    {
        using var play = new SolidPlay<DevelopmentController>("development", Keys(Cross));
        play.Game.Hint();
        play.Game.Hint();
        play.Wait(3.2f);
        // The two hints have raised two sides by now. The first entry is the base, which stays at
        // 0.
        Assert.Equal([0, 90, 90, 0, 0, 0], Folds());
        if (restarts)
            play.Game.Restart();
        play.Press("false", pause: 0.65f);
        // Shortly after the answer the sides are nearly up. The upper bound catches a side that
        // the hint had already raised and that is swung a second time.
        Assert.All(Folds().Skip(1), fold => Assert.InRange(fold, 60, 90));
        play.WaitForAnswer();
        Assert.EndsWith(" False", play.Answers.Single());

        List<int> Folds() => [.. play.Game.Node.AllBelow<HingedFace>().Select(face => (int)MathF.Round(face.Fold))];
    }

    /// <summary>
    /// The cross does close, so "false" is a wrong answer, and the missing stars keep the game from
    /// praising it.
    /// </summary>
    [Theory]
    [InlineData("true", true)]
    [InlineData("false", false)]
    public void A_net_that_closes_gets_stars_only_when_the_child_said_so(string button, bool hasStars)
    {
        using var play = new SolidPlay<DevelopmentController>("development", Keys(Cross));
        play.Press(button, pause: 0.9f);
        Assert.Equal(hasStars, play.Game.Node.AllBelow<SpaceMarker>().Any());
    }

    [Theory]
    [InlineData("on its gap", "octahedron", ",,BE,EW,,/,E,E,E,E,E/,,,E,,/,,,,,/,,,,,/,,,,,")]
    [InlineData("on top", "octahedron", ",E,,E,,/BE,E,E,EW,E,E/,,,,,/,,,,,/,,,,,/,,,,,")]
    [InlineData("at both ends", "", "S,,,,,/S,,,,,/S,,,,,/BS,,,,,/SW,,,,,/SW,,,,,")]
    public void A_solid_turns_its_gap_to_the_child(string what, string shape, string rows)
    {
        // Keys writes "bool" as true, but these nets leave a gap, so the answer has to be turned
        // to false.
        var keys = Keys(rows).Replace("true", "false") + (shape == "" ? "" : $", \"shape\": \"{shape}\"");
        using var play = new SolidPlay<DevelopmentController>("development", keys);
        play.Press("false", pause: 1);
        var net = new DevelopmentRules().Read(Json.TryParseMap($"{{{keys}}}")!).Net;
        // Undoing the base's flat pose and applying the matrix of the drawn base gives the turn
        // from the net's own space to the space on show. The first HingedFace found is taken as
        // the base.
        Matrix4x4.Invert(net.Faces[0].Pose(0), out var toBase);
        var turn = toBase * play.Game.Node.GetBelow<HingedFace>()!.Node.Matrix;
        var space = play.Game.Node.GetBelow<Diorama>()!;
        var sides = net.Faces.Select(net.Outwards).ToList();
        // A cube's sides lie along the axes, and each of an octahedron's has another one opposite.
        Vector3[] ways =
            shape == "" ? [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY] : [.. sides.Select(side => -side)];
        // A gap is a direction in which no side of the folded net looks outwards.
        var gaps = ways.Where(way => !sides.Exists(side => Net.IsSame(way, side)));
        // With several gaps it is enough that the one nearest to the viewer is turned towards
        // them.
        var angle = gaps.Min(way =>
            MathF.Acos(Vector3.Dot(Vector3.Normalize(Vector3.TransformNormal(way, turn)), Sight.ToViewer(space.CameraAngles)))
        );
        // From 35 degrees aside the far wall of an octahedron fills the gap exactly.
        Assert.True(angle < MathF.PI / 6, $"{what}: {angle}");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_face_is_cut_while_it_swings_up(bool hasHint)
    {
        const string Chain = ",,BE,,/,,E,E,/,,E,E,/,E,E,,/,E,,,";
        using var play = new SolidPlay<DevelopmentController>(
            "development",
            Keys(Chain) + """, "shape": "octahedron", "angles": [30]"""
        );
        var space = play.Game.Node.GetBelow<Diorama>()!;
        if (hasHint)
        {
            play.Game.Hint();
            Watch(3);
        }
        // Without a pause, so that Watch sees the folding from its first frames.
        play.Press("false", pause: 0);
        Watch(1);

        void Watch(float seconds)
        {
            // Steps frame by frame, since a corner may leave the picture for a moment only.
            for (var frame = 0; frame < seconds / GameTime.FrameStep; frame++)
            {
                play.Player.Steps(1);
                foreach (var corner in play.Game.Node.AllBelow<HingedFace>().SelectMany(face => face.Corners))
                {
                    // The distance from the centre less half the size is negative inside. With a
                    // half width of 200, a corner 190 from the centre gives -10.
                    var aside = Vector2.Abs(space.ToCanvas(corner) - space.Node.CanvasCentre) - space.Node.Size / 2;
                    Assert.True(MathF.Max(aside.X, aside.Y) < 0, $"frame {frame}: {aside}");
                }
            }
        }
    }

    /// <summary>
    /// Without a base no face can grow, so the hint has nothing to fold and must not fail. The
    /// answer is judged by "bool", which is true here.
    /// </summary>
    [Fact]
    public void A_net_without_a_base_shows_nothing_and_takes_its_answer()
    {
        using var play = new SolidPlay<DevelopmentController>("development", Keys("S,S,/,,/,,"));
        play.Game.Hint();
        play.Press("true");
        play.WaitForAnswer();
        Assert.Equal("Correct True", play.Answers.Single());
    }

    [Fact]
    public void The_other_button_is_gone_until_the_next_question()
    {
        using var play = new SolidPlay<ExDevelopmentController>("exdevelopment", ExKeys(Cross));
        play.Press("true");
        Assert.False(play.Game.Batsu.Node.IsActive);
        play.WaitForAnswer();
        Assert.Equal("Correct True", play.Answers.Single());
        // The button comes back with the next question, so the test first waits until the game
        // takes input again.
        Assert.True(play.Player.WaitUntil(() => play.Game.IsReady));
        Assert.True(play.Game.Batsu.Node.IsActive);
    }

    /// <summary>
    /// Each cell becomes a string of its own: "S,/,S" gives [["S",""],["","S"]].
    /// </summary>
    private static string Keys(string rows) =>
        $"\"bool\": true, \"schema\": [[\"{rows.Replace(",", "\",\"").Replace("/", "\"],[\"")}\"]]";

    /// <summary>
    /// Here a row stays one string with its commas: "S,/,S" gives ["S,",",S"].
    /// </summary>
    private static string ExKeys(string rows) => $"\"bool\": true, \"schema\": [\"{rows.Replace("/", "\",\"")}\"]";
}
