using Brelvox.Tools;

namespace Brelvox.UI.GameAnimationDebug;

public sealed class GameAnimationScene : ScreenTemplate
{
    public override string Name => ToolScenes.AnimationPreview;

    public override void Build(Node root) => root.Add<GameAnimationLoader>();
}

/// <summary>Shows the animation that explains a game in the stage windows, large and by itself.</summary>
public sealed class GameAnimationLoader : Component
{
    /// <summary>How the drop-down begins. Games that are missing here follow by themselves.</summary>
    private const string qtypeList = """
        superprojection onecontrollermaze throughmaze adhesionmaze aroundtheworld arrangewatermelon arrowbarriermaze arrowmaze
        backview balloonsbombs blockoverlap bomb2nd colorfulpalette combineblocks connectimages connectinorder connectmark
        count countdifference crocodile cubeattach cubecombination cubecube cubestamp danmen demonsout development digmaze
        dividesame doublelaserbeam extendline findsquare findtriangle fittheblocks fitthecolorfulblocks foldpaper
        fourisinvalid frogcount getrich ghostmansion hiddencount horselabyrinth icefloor icefloor2nd icfindsquare inorder
        junbanplane kaidanmaze killballoon laserbeam leftballoon magicmaze makecube mathmaze moaimaze mogurarescue monomaze
        monsterbomb numberballoon numberlink numberpittan numberslime onestroke othello overlapbox paintroller pathgame pittan
        pittan3d puddlemaze puzzle pyramidmaze rittai rittaiwarp rotatedice rotatedoor rotateprojection seeabove shadowbox
        shortcut sixsight spinspin spotdiff squarepuzzle stamp superkillballoon superonestroke taoreru transit tsuraramaze
        turnblocks twinmaze twocolors unbalance watermaze stereoscopicscan
        """;

    /// <summary>A mix has no animation.</summary>
    private readonly string[] qtypes = [.. GameList.Of(qtypeList).Where(qtype => !Const.Qtypes.IsMixGame(qtype))];
    private DropDown gameDropdown = null!;
    private Node animParentTransform = null!;
    private GamePreview? gameAnimObject;

    public void OnClickedStartBtn()
    {
        gameAnimObject?.Node.Destroy();
        gameAnimObject = GamePreview.Create(animParentTransform, qtypes[gameDropdown.Index]);
    }

    protected override void OnCreated()
    {
        Make.Sky(Node);
        animParentTransform = GamePreview.Window(Node, new Vector2(1290, 870), new Vector2(0, -80)).Place;
        gameDropdown = GameList.DropDown(Node, qtypes, null, new Vector2(920, 110), new Vector2(-185, 445));
        Make.Button(Node, "orange", "Start", new Vector2(340, 110), new Vector2(475, 445), OnClickedStartBtn);
    }

    protected override void OnStart() => SceneLoader.Instance.HideAllLoading();
}
