/*
 * Plays the feeding of an animal with fruits from a tree. Build makes the animal with its bubble
 * of wants and then the fruits, which stay unseen until the game is ready. A fruit dropped on the
 * animal becomes a move, numbered by its place in treeFruits, and the board decides whether it is
 * wanted. Animate shows a fruit that was eaten, Bump one that was refused, and Celebrate the end.
 * The lists of fruits and wants keep the question's order, since the board speaks in those
 * numbers.
 */
using Games.Kit.Dragging;
using Games.Numbers;

namespace Games.FruitDelivery;

/// <summary>The child carries the fruits in the bubble from the tree to the animal. One that it doesn't want just goes back.</summary>
[Game("fruitdelivery", Preview = 6)]
public sealed class FruitDeliveryController : BoardGame<FruitDeliveryBoard, int>
{
    private const int MostOnSmallTree = 4;

    private const float FruitSize = 150,
        CarriedScale = 1.5f,
        WantSize = 96,
        FedAlpha = 0.4f;

    private static readonly Vector2 Crown = new(0, 78),
        Pitch = new(188, FruitSize);

    /// <summary>
    /// The index is the board's number for the fruit. Eaten fruits stay in the list, so the numbers
    /// hold for the whole question.
    /// </summary>
    private List<Draggable> treeFruits = [];
    /// <summary>
    /// In the order of the question's wants, so that WantFedBy can be used as an index.
    /// </summary>
    private List<Image> wantFruits = [];
    private FruitDeliveryAnimal animal = null!;
    private Node messageBox = null!;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    public override void Furnish()
    {
        var screen = GameScreen.CreateWide(Node);
        screen.AddLandscape(Colour.Hex("#ffe2a6"), Art("riverside"));
        Field = new Node("field", screen.Panel);
        Furnish(screen);
    }

    protected override FruitDeliveryBoard Read(JsonMap question) => new(FruitDeliveryQuestion.Parse(question));

    protected override void Build()
    {
        var isSmall = Board.Question.fruits.Count <= MostOnSmallTree;
        // Mirrors the field: the tree stands on the right with the animal on the left, and the
        // other way round for the left-handed.
        var side = IsLefty() ? -1 : 1;
        CreateAnimal(Make.Box(Field, "animal area", Vector2.Zero, new Vector2(side * (isSmall ? -330 : -380), 0)));
        var tree = Art(isSmall ? "tree_small" : "tree_big");
        CreateFruits(Make.Picture(Field, tree, "tree area", tree.Size, new Vector2(side * (isSmall ? 220 : 240), 0)));
        Run(async () =>
        {
            // Fruits and bubble are built at zoom 0 and grow once the game is ready.
            await Wait.Until(() => gameReady);
            PlaySmokeAnimation();
            SetMessageBoxVisible(true);
        });
    }

    /// <summary>The fruits are made where they hang, and there is no undo.</summary>
    protected override void ShowBoard() { }

    protected override void Guide() { }

    protected override Task Animate(FruitDeliveryBoard before, int move)
    {
        Swallow(treeFruits[move]);
        // The board has already taken the move, so WantFedBy gives the want just fed. Before the
        // move it would be -1 and no index.
        ShowAsFed(wantFruits[Board.WantFedBy(move)]);
        Play("eat");
        // After the last fruit Celebrate sets the animal's state instead.
        if (!Board.IsSolved)
            animal.PlayAnimalAnimation(AnimationTriggers.Eat, 1.5f);
        return Task.CompletedTask;
    }

    protected override Task Bump(int move)
    {
        animal.PlayAnimalAnimation(AnimationTriggers.NoEat, 1);
        return Task.CompletedTask;
    }

    protected override async Task Celebrate()
    {
        SetMessageBoxVisible(false);
        // Without a duration the animal stays in this state.
        animal.PlayAnimalAnimation(AnimationTriggers.Correct);
        Effects.Stars(animal.Node);
        await Wait.Seconds(0.5);
    }

    protected override IEnumerable<Gesture> Gestures(int move) =>
        [Gesture.Stroke(0.6f, treeFruits[move].Node.CanvasCentre, animal.Node.CanvasCentre)];

    /// <summary>
    /// A letter without a picture of its own is drawn as an apple, yet the board compares letters:
    /// a fruit "x" looks like "a" but does not feed a want for "a".
    /// </summary>
    private Picture PictureOf(Fruit fruit) => Art((Enum.IsDefined(fruit) ? fruit : Fruit.Apple).ToString().ToLowerInvariant());

    private void CreateAnimal(Node area)
    {
        animal = Make.Box(area, "animal", new Vector2(440, 480), new Vector2(0, -105)).Add<FruitDeliveryAnimal>();
        // The drop hands over a number only; whether the fruit is eaten or refused is up to the
        // board.
        animal.Node.Add(new DropTarget { Hovered = Hover, Dropped = fruit => Move(treeFruits.IndexOf(fruit)) });
        var wants = new CellField(Board.Question.want.Count, 1, WantSize);
        messageBox = Make.Picture(area, "panels/speech_bubble", wants.Size + new Vector2(40, 66), new Vector2(0, 255)).Node;
        Make.Picture(messageBox, "panels/speech_tail", new Vector2(60), new Vector2(0, -94)).Node.Angle = 180;
        wantFruits =
        [
            .. Board.Question.want.Select(
                (fruit, i) =>
                    Make.Picture(messageBox, PictureOf(fruit), "want", new Vector2(WantSize), wants.At(i) + new Vector2(0, 5))
            ),
        ];
        messageBox.Zoom = 0;
    }

    private void CreateFruits(Image tree)
    {
        // The tree is a backdrop and must not take the presses meant for its fruits.
        tree.CatchesPointer = false;
        // Shared by all fruits as their drag board. At this zoom a fruit of 150 measures 225.
        var carried = new Node("carried size", Field) { Zoom = CarriedScale };
        var places = TreeCrown.Places(Board.Question.fruits.Count, Crown, Pitch);
        treeFruits =
        [
            .. Board.Question.fruits.Zip(
                places,
                (fruit, at) => CreateFruit(fruit, Make.Box(tree.Node, "twig", new Vector2(FruitSize), at), carried)
            ),
        ];
    }

    private Draggable CreateFruit(Fruit kind, Node twig, Node carried)
    {
        var node = Make.Box(twig, "fruit", twig.Size);
        // The picture is a child so that it can grow from 0 while the fruit's own node keeps its
        // size for pressing and dragging.
        Make.Picture(node, PictureOf(kind), "picture", twig.Size).Node.Zoom = 0;
        var fruit = node.Add(new Draggable { Board = carried, IsFree = () => IsReady });
        // Serves both ways back: a press that ends without a drag, and a drop that misses the
        // animal.
        void Return()
        {
            Play("return");
            fruit.GoHome();
        }
        node.Add(
            new PressLift
            {
                Growth = Ease.Linear,
                Pressed = () => Play("grab"),
                PutBack = Return,
            }
        );
        fruit.Missed += Return;
        return fruit;
    }

    /// <summary>
    /// Null means that no fruit is over the animal any more. It is calmed then only if one is still
    /// being carried; after a drop, the eating or refusing state must play on. An unwanted fruit
    /// changes nothing while it hovers.
    /// </summary>
    private void Hover(Draggable? fruit)
    {
        if (fruit is not null && Board.Wants(treeFruits.IndexOf(fruit)))
            animal.PlayAnimalAnimation(AnimationTriggers.Want);
        else if (fruit is null && treeFruits.Exists(carried => carried.IsCarried))
            animal.OrNull()?.PlayAnimalAnimation(AnimationTriggers.Default);
    }

    private void PlaySmokeAnimation()
    {
        foreach (var fruit in treeFruits)
        {
            Effects.Smoke(fruit.Home);
            fruit.Node.Child("picture")!.ScaleTo(1, 0.35f).Ease(Ease.OutBack);
        }
    }

    private void SetMessageBoxVisible(bool visible)
    {
        // A growing bubble that is told to hide would otherwise be pulled both ways.
        messageBox.KillTweens();
        messageBox.ScaleTo(visible ? 1 : 0, 0.3f).Ease(visible ? Ease.OutBack : Ease.InBack);
    }

    private void Swallow(Draggable fruit)
    {
        fruit.PutOn(animal.Mouth);
        // The fruit still exists while it shrinks and afterwards, so it must stop answering the
        // finger.
        fruit.Node.Group().CatchesPointer = false;
        fruit.Node.ScaleTo(0, 0.2f);
    }

    /// <summary>
    /// The want stays in the bubble, faded and ticked, so the child can see what is still missing.
    /// </summary>
    private static void ShowAsFed(Image want)
    {
        want.Alpha = FedAlpha;
        var tick = Make.Ornament(want.Node, "panels/round_green", 60, new Vector2(14, -22)).Node;
        Make.Ornament(tick, "icons/check", 40);
        tick.PunchScale(0.4f, 0.3f, 1, 0);
    }
}
