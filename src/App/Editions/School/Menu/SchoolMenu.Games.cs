/*
 * Holds the game tables and picks one by edition. SchoolMenu.Games hands the chosen table's games
 * to PagedGameMenu, which makes the pages, their numbers and their sections from them. A name is
 * also the key to the game's title and thumbnail and is passed on when a play is started, so it
 * must be spelt as it is there. What follows a colon holds for its own table only: crocodile
 * stands alone in AllGames but has :3 in the two others.
 */
namespace Brelvox.UI.School;

// Which games the editions offer, a page a line. The notation is that of GameTable.
public sealed partial class SchoolMenu
{
    /// <summary>
    /// The widest table, with 22 rows of games; at a page a row that is more than the ten numbers
    /// PageStrip shows without arrows. It alone lists challenge, which must stay in lower case
    /// here, because SchoolMenu compares it exactly with QTYPE_CHALLENGE before opening the
    /// challenge instead of a stage window.
    /// </summary>
    public static readonly GameTable AllGames = new(
        """
        onestroke pathgame leftballoon puzzle projection development twoimages arrangewatermelon
        twocolors count cubecube frogcount rotateprojection killballoon backview findsquare
        taoreru:3 crocodile icefloor inorder rittai rittaiwarp bomb2nd icefloor2nd
        moremelon connectimages fourisinvalid findtriangle unbalance:3 dividesame connectmark fittheblocks
        fitthecolorfulblocks junbanplane balloonsbombs paintroller numberballoon twinmaze spinspin stamp
        laserbeam seeabove foldpaper icfindsquare squarepuzzle makecube shortcut turnblocks
        arrowmaze colorfulpalette combineblocks spotdiff moaimaze mogurarescue numberlink ghostmansion
        aroundtheworld horselabyrinth monsterbomb numberslime othello puddlemaze shadowbox pyramidmaze
        digmaze trampolinemaze gravitymaze oppositemaze piping disappearmaze hungrymaze rivermaze
        filtering demonsout magicmaze fivelongsnakes movingblock lotusmaze blockbridge shapedrop
        paintinorder superprojection throughmaze adhesionmaze fixtheholes gobeyond flightnumber heightadjustment
        diskmaze symetryflip breakblock kazukazoemichi nemomaze gohomemaze tapinorder waterpipemaze
        blockmaze stereoscopicscan fillshape colorpuzzle mix:3
        Σ
        danmen pittan cubeattach blockoverlap watermaze sixsight extendline doublelaserbeam
        transit arrowbarriermaze superkillballoon pittan3d kaidanmaze monomaze countdifference numberpittan
        getrich cubestamp tsuraramaze rotatedoor hiddencount rotatedice mathmaze cubecombination
        connectinorder superonestroke picturedetective oddevenmushroom shapeindark sharecherries rotatemaze overlapbox
        shadowpicture onecontrollermaze gardener exmoaimaze exsquarepuzzle extwinmaze exthroughmaze exrotateprojection
        exdevelopment exrittaiwarp exarrowbarriermaze exdividesame expyramidmaze exgravitymaze expiping exshapedrop
        exdigmaze keymaze:3 rittaicrash challenge:1
        J
        peachhunter:1 fruitdelivery:1 yubitabi:1 spaceexploration:1 jrmoaimaze:1 jronestroke:1 jrpiping:1 jrrotatemaze:1
        fashionshow:1 jrtobiorimaze:1 hideandseek:1 findshape:1 jellyshape:1
        """
    );

    /// <summary>
    /// Four rows of eight in alphabetical order, with no section row between them. Each name also
    /// stands in ReleasedGames, and QtypesInAssetBundle relies on that to cover this table too.
    /// </summary>
    public static readonly GameTable LimitedGames = new(
        """
        arrangewatermelon:3 colorfulpalette count crocodile:3 cubeattach danmen development:3 findsquare
        fourisinvalid getrich gravitymaze inorder laserbeam leftballoon mathmaze moaimaze
        moremelon:3 numberballoon onestroke oppositemaze picturedetective piping projection:3 puzzle
        rittai rittaiwarp shadowbox shortcut sixsight squarepuzzle stamp trampolinemaze
        """
    );

    /// <summary>
    /// Fifteen rows of games, parted by the section rows B and Σ. A name added or removed here also
    /// changes QtypesInAssetBundle.
    /// </summary>
    public static readonly GameTable ReleasedGames = new(
        """
        projection:3 taoreru:3 spinspin shadowbox leftballoon puzzle findsquare onestroke
        twinmaze mogurarescue piping inorder rittai icefloor2nd pathgame puddlemaze
        trampolinemaze oppositemaze hungrymaze throughmaze rotatemaze
        B
        development:3 count cubecube frogcount backview unbalance:3 stamp makecube
        spotdiff superprojection overlapbox shadowpicture sixsight hiddencount cubecombination connectimages:3
        findtriangle twoimages:3 fittheblocks paintroller laserbeam foldpaper shortcut combineblocks
        monsterbomb numberslime othello filtering demonsout blockbridge shapedrop extendline
        connectinorder superonestroke crocodile:3 icefloor rittaiwarp bomb2nd connectmark arrowmaze
        moaimaze aroundtheworld horselabyrinth pyramidmaze digmaze gravitymaze rivermaze magicmaze
        movingblock lotusmaze watermaze transit arrowbarriermaze mathmaze moremelon:3 arrangewatermelon:3
        countdifference getrich fourisinvalid squarepuzzle colorfulpalette numberlink fivelongsnakes
        Σ
        twocolors seeabove danmen cubeattach pittan3d cubestamp rotatedice killballoon
        dividesame fitthecolorfulblocks balloonsbombs icfindsquare turnblocks ghostmansion shapeindark pittan
        blockoverlap doublelaserbeam superkillballoon numberpittan junbanplane disappearmaze onecontrollermaze kaidanmaze
        monomaze tsuraramaze rotatedoor numberballoon paintinorder picturedetective
        """
    );

    /// <summary>
    /// An edition not named here gets AllGames, so a new AppVersion that should offer fewer games
    /// needs its own case.
    /// </summary>
    public static GameTable GamesOf(AppVersion edition) =>
        edition switch
        {
            AppVersion.Pellak or AppVersion.America or AppVersion.Cambodia => ReleasedGames,
            AppVersion.Dravel => LimitedGames,
            _ => AllGames,
        };

    /// <summary>
    /// Reads ReleasedGames alone. Names found only in AllGames, such as peachhunter or challenge,
    /// are not in the result, and a game added only to LimitedGames would be missing as well.
    /// </summary>
    public static string[] QtypesInAssetBundle() => [.. ReleasedGames.Games.Select(game => game.Qtype)];
}
