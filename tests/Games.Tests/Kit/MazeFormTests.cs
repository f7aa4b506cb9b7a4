/*
 * Compares the form that a game's rules give to a question with the forms of two others. A
 * question turned or mirrored must share the form; one that differs in something that matters must
 * not. Each case goes by its game's key through the local function, which turns the shorthand into
 * JSON and asks the rules.
 */
using Brelvox.Engine.Storage;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>
/// Moving the cells is not enough for a twin: marks that depend on direction must change with them.
/// When the torchmaze row "P12,.,T" is reversed, P12 has to become P14; the reversed row that keeps
/// P12 counts as another puzzle.
/// </summary>
public class MazeFormTests
{
    /// <summary>The twin is the question turned or mirrored by hand; the other one is as the twin, but for one thing that matters.</summary>
    [Theory]
    [InlineData("trampolinemaze", "'maze':['s|,j','.,g']", "'maze':['.,s_','g,j']", "'maze':['.|,s','g,j']")]
    [InlineData("torchmaze", "'maze':['P12r,.','_,T']", "'maze':['_,P23d','T,.']", "'maze':['_,P12d','T,.']")]
    [InlineData("torchmaze", "'maze':['P12,.,T']", "'maze':['T,.,P14']", "'maze':['T,.,P12']")]
    [InlineData("tsuraramaze", "'maze':[['s,t,h'],['g,*,h']]", "'maze':[['h,t,s'],['h,*,g']]", "'maze':[['h,*,s'],['h,t,g']]")]
    [InlineData(
        "rotatedoor",
        "'maze':['slu,.,b','.,.,.','.,.,g']",
        "'maze':['b,ur,s','.,.,.','g,.,.']",
        "'maze':['b,lu,s','.,.,.','g,.,.']"
    )]
    [InlineData(
        "twinmaze",
        "'maze':[['sg','n.'],['sg','.-']]",
        "'maze':[['gs','-.'],['gs','.n']]",
        "'maze':[['sg','.-'],['gs','.n']]"
    )]
    [InlineData(
        "throughmaze",
        "'playertype':1,'maze':['bbbb','bs..','bbbb']",
        "'playertype':1,'maze':['bbbb','.s.b','bbbb']",
        "'playertype':0,'maze':['bbbb','.s.b','bbbb']"
    )]
    [InlineData("shapedrop", "'board':['p1,p1,p2,g']", "'board':['g,p1,p2,p2']", "'board':['g,p1,p1,p2']")]
    [InlineData(
        "turnblocks",
        "'board':[1,1,1,1, 1,0,0,0, 1,2,3,1, 1,1,1,1]",
        "'board':[1,1,1,1, 0,0,0,1, 1,4,2,1, 1,1,1,1]",
        "'board':[1,1,1,1, 1,2,3,1, 1,0,0,0, 1,1,1,1]"
    )]
    [InlineData(
        "rivermaze",
        "'maze':['s,n','.,g'],'path':['00-10','10-11']",
        "'maze':['.,g','s,n'],'path':['01-11','10-11']",
        "'maze':['n,s','g,.'],'path':['00-10','00-01']"
    )]
    [InlineData(
        "transit",
        "'mono':[10,4,2, 0,0,3, 1,0,5],'hoko':[0,0,0, 0,0,1, 0,0,0]",
        "'mono':[10,0,1, 4,0,0, 2,3,5],'hoko':[0,0,0, 1,0,0, 0,0,0]",
        "'mono':[10,0,1, 4,0,0, 2,4,5],'hoko':[0,0,0, 1,0,0, 0,0,0]"
    )]
    [InlineData(
        "watermaze",
        "'stage':[['X','1','G'],['L',' ',' '],[' ',' ',' ']]",
        "'stage':[[' ','L','X'],[' ',' ','1'],[' ',' ','G']]",
        "'stage':[[' ','L','X'],[' ',' ','0'],[' ',' ','G']]"
    )]
    [InlineData(
        "rotatemaze",
        "'holes':['0','3'],'walls':['','4']",
        "'holes':['1','9'],'walls':['','8']",
        "'holes':['1','9'],'walls':['','7']"
    )]
    [InlineData(
        "piping",
        "'pipe':['c-0-s-l,b-0','c-0,b-0-g']",
        "'pipe':['c-90,b-90-g','c-270-s-l,b-0']",
        "'pipe':['c-90,b-90-g','c-0-s-l,b-0']"
    )]
    public void A_twin_has_the_same_form_and_another_puzzle_has_not(string qtype, string question, string twin, string other)
    {
        // Single quotes spare the cases their escapes: 'maze':['P12,.,T'] becomes
        // {"maze":["P12,.,T"]}. No value may therefore contain an apostrophe. The form may be
        // null, and two nulls would pass the check for equality, but then the check against the
        // other puzzle fails unless that one has a form.
        string? Form(string keys) => GameRules.All[qtype].Form(Json.TryParseMap($"{{{keys.Replace('\'', '"')}}}")!);
        Assert.Equal(Form(question), Form(twin));
        Assert.NotEqual(Form(question), Form(other));
    }
}
