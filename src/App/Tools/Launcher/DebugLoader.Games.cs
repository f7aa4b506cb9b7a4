namespace Core;

public sealed partial class DebugLoader
{
    /// <summary>How the drop-down begins. Games that are missing here follow by themselves.</summary>
    private const string qtypeList = """
        torchmaze numberpittan onestroke hungrysheep stereoscopicscan cubecube moremelon rittai shortcut icefloor
        waterpipemaze blockmaze gohomemaze combineblocks nemomaze tapinorder extendline filtering balloonsbombs
        cubecombination backview kazukazoemichi symetryflip breakblock diskmaze heightadjustment exarrowbarriermaze
        flightnumber gardener exthroughmaze shapeindark projection twocolors spinspin twoimages connectimages picturedetective
        puzzle bongard unbalance findshape taoreru rotateprojection leftballoon junbanplane foldpaper cubeattach count
        adhesionmaze aroundtheworld arrangewatermelon arrowbarriermaze arrowmaze blockbridge blockoverlap colorfulpalette
        connectinorder connectmark countdifference crocodile cubestamp danmen demonsout development disappearmaze dividesame
        doublelaserbeam exdevelopment exdigmaze exdividesame exgravitymaze exmoaimaze expiping expyramidmaze extwinmaze
        exrittaiwarp exrotateprojection exshapedrop exsquarepuzzle findsquare findtriangle fittheblocks fitthecolorfulblocks
        fourisinvalid fivelongsnakes fixtheholes frogcount getrich ghostmansion gobeyond gravitymaze hiddencount
        horselabyrinth icefloor2nd icfindsquare kaidanmaze killballoon lotusmaze makecube mathmaze mogurarescue monomaze
        monsterbomb numberlink oppositemaze overlapbox paintinorder paintroller pathgame peachhunter piping pittan pittan3d
        pyramidmaze rivermaze rittaiwarp rotatedice seeabove shadowbox shadowpicture shapedrop sharecherries sixsight spotdiff
        stamp superkillballoon superonestroke superprojection throughmaze trampolinemaze transit tsuraramaze turnblocks
        twinmaze watermaze rotatemaze movingblock shapeindark hungrymaze magicmaze onecontrollermaze fruitdelivery
        spaceexploration fashionshow jrmoaimaze jronestroke jrpiping jrrotatemaze jrtobiorimaze peachhunter yubitabi bomb2nd
        digmaze inorder laserbeam moaimaze numberballoon numberslime othello puddlemaze rotatedoor squarepuzzle colorpuzzle
        mix worldcup worldcuppractice monthly monthlypractice
        """;
}
