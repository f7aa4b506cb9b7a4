using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using DataController;
using Games.FixTheHoles;
using Games.Kit;
using Games.Kit.Dots;

namespace Brelvox.Tests.Fitting;

public sealed class FixTheHolesTests : IDisposable
{
    private const string Question = """
        {"name": "by hand", "sortingnum": 5, "board": ["1,h,1", "1,h,h", "0,1,1"], "blocks": [["b,b"], ["b"]], "rotatebutton": BUTTON}
        """;

    private TestPlayer player = null!;

    private FixTheHolesController Game => (FixTheHolesController)player.Game;

    /// <summary>A step is a piece's number alone for a tap, or with the place of its upper left square for a drag.</summary>
    [Theory]
    [InlineData("turned and laid", 0, "0 0>1,0 1>2,1", "1,0+1,1;2,1", "")]
    [InlineData("no turn without a button", 1, "0 0>1,0", "1,0+2,0;", "")]
    [InlineData("not on water", 0, "0>0,2", ";", "")]
    [InlineData("not over the edge", 0, "0>2,0", ";", "")]
    [InlineData("not on another piece", 0, "1>1,1 0>0,1", ";1,1", "")]
    [InlineData("onto a tile that it is leaving", 0, "0>0,1 0>1,1", "1,1+2,1;", "")]
    [InlineData("a refused piece goes to the tray", 0, "0>0,1 0>0,2", ";", "")]
    [InlineData("a tap sends it back", 0, "0>0,1 0", ";", "")]
    [InlineData("a mole from the open hole only", 0, "0>1,1 1>0,0", "1,1+2,1;0,0", "1,0")]
    [InlineData("put back is no new try", 0, "0>1,1 1>0,0 0>1,1", "1,1+2,1;0,0", "")]
    [InlineData("mended after a wrong try", 0, "0>1,1 1>0,0 1>1,0", "1,1+2,1;1,0", "")]
    public void Pieces_land_on_free_tiles_and_the_last_one_is_judged(
        string rule,
        int button,
        string steps,
        string laid,
        string moles
    )
    {
        player = new("fixtheholes", [Json.TryParseMap(Question.Replace("BUTTON", $"{button}"))!], Stage.normal);
        foreach (var step in steps.Split(' '))
        {
            player.Steps(40);
            Make(step.Split('>'));
        }
        var molesOut = string.Join(' ', Game.TileMap.Where(tile => tile.Value.IsMoleOut).Select(tile => tile.Key));
        Assert.Equal((rule, laid, moles), (rule, Game.Board.Key, molesOut));
        Assert.Equal(laid.Split(';').Select(place => place == ""), Game.BlockSetList.Select(set => set.Piece.Drag.IsHome));
        player.Steps(40);
        Assert.Equal((laid is "1,0+1,1;2,1" or "1,1+2,1;1,0" ? 1 : 0, 0), (player.Right, player.Wrong));
    }

    public void Dispose() => player.End();

    private void Make(string[] step)
    {
        var piece = Game.BlockSetList[int.Parse(step[0])].Piece;
        var from = piece.Node.ToCanvas(piece.PlaceOf(0));
        var gesture = step is [_, var to]
            ? Gesture.Stroke(0.4f, from, Game.OnCanvas(new Dot(1, 2)), Game.OnCanvas(Dot.Parse(to)))
            : Gesture.Tap(from);
        gesture.Make(World.Current.Input, World.Current.Step);
    }
}
