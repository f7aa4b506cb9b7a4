/*
 * Turns a FindShapeScene into the nodes of one question. Build lays out shadow, gauge, backdrop,
 * props and shapes under a root on the game's canvas, and fills in the FindShapeQuestion that runs
 * the play from then on. A wanted shape becomes a faint trace plus a touchable copy; the others
 * are only drawn. The sample goes into the lens instead, so the game's canvasObject and
 * SampleHolder must be set before Build is called.
 */
namespace Games.FindShape;

/// <summary>Puts a question's picture together, with its gauge below it and its sample in the lens.</summary>
public sealed class FindShapePicture(FindShapeController game)
{
    public static readonly Vector2 Size = new(1176, 800);

    private const float SampleSize = 180,
        StarSize = 84,
        SlotStep = 130,
        FingerMargin = 14,
        TraceAlpha = 0.35f,
        ColourRest = 0.8f,
        ColourFade = 0.3f;

    /// <summary>
    /// The picture is 650 high around y 72, so it spans -253 to 397; the gauge is 124 high around
    /// -338, so it spans -400 to -276. Both just fit the 800 of Size, with 23 between them.
    /// </summary>
    private static readonly Vector2 PicturePlace = new(0, 72),
        GaugePlace = new(0, -338),
        GaugeSize = new(720, 124),
        ShadowShift = new(0, -10);

    /// <summary>What the picture and its gauge will cover: they fly in when the scenery stands already.</summary>
    public static Node[] PlacesIn(Node canvas) =>
        [
            Make.Box(canvas, "picture place", FindShapeScene.Size, PicturePlace),
            Make.Box(canvas, "gauge place", GaugeSize, GaugePlace),
        ];

    public FindShapeQuestion Build(FindShapeScene scene)
    {
        var root = Make.Box(game.canvasObject, "question", Size);
        var question = root.Add<FindShapeQuestion>();
        question.findShapeController = game;
        question.shadow = Make.Box(root, "shadow", FindShapeScene.Size, PicturePlace + ShadowShift);
        question.shadow.Add(new RoundBox { Radius = 30, Colour = Make.Brown.WithAlpha(0.3f) });
        var gauge = Make.Picture(root, "panels/panel_tint", GaugeSize, GaugePlace);
        gauge.Colour = Colour.Hex("#6f86e8");
        question.gauge = gauge.Node;
        question.gaugeList = [.. Enumerable.Range(0, FindShapeScene.Targets).Select(i => Slot(question.gauge, i))];
        question.mainImage = Make.Picture(
            root,
            Art("scene_" + scene.Theme.Name),
            "picture",
            FindShapeScene.Size,
            PicturePlace
        ).Node;

        // Shapes are not made children of their prop: ReadProp has already worked its place, zoom
        // and mirroring into theirs, and applying them twice would misplace the shapes.
        foreach (var prop in scene.Props)
            Make.Picture(
                question.mainImage,
                Art(prop.Prop.Name),
                prop.Prop.Name,
                new Vector2(Prop.Side * prop.Zoom),
                prop.At
            ).Mirrored = prop.IsMirrored;
        // False sorts before true, so wanted shapes are created last. The sort is stable, so
        // targets enter the questions list in the scene's own order.
        foreach (var shape in scene.Shapes.OrderBy(shape => shape.Kind == scene.Wanted))
            if (shape.Kind == scene.Wanted)
                question.questions.Add(Target(question, shape));
            else
                Draw(question.mainImage, shape);

        question.tutorialPic = Sample(scene);
        return question;
    }

    /// <summary>It takes on the colours of the hidden shapes in turn, or a child would look for a single colour.</summary>
    private Node Sample(FindShapeScene scene)
    {
        var sample = Draw(game.SampleHolder, new(scene.Wanted, scene.SampleColour, default, SampleSize, 0));
        var hidden = scene.Shapes.Where(shape => shape.Kind == scene.Wanted).Select(shape => shape.Colour);
        // Sample colour 2 with hidden colours 0, 3, 0, 3, 1 gives 0, 3, 1, 2: four turns of 1.1
        // seconds, ending on the colour the sample started in.
        List<int> colours = [.. hidden.Append(scene.SampleColour).Distinct()];
        if (colours.Count == 1)
            return sample.Node;
        var turns = Tween.Sequence(sample);
        foreach (var colour in colours)
            turns.Wait(ColourRest).Append(sample.ColourTo(FindShapeScene.Colours[colour], ColourFade));
        turns.Loop();
        return sample.Node;
    }

    private static GaugeSlot Slot(Node gauge, int number)
    {
        var size = new Vector2(StarSize);
        // Centres the row on the gauge: numbers 0 to 4 land at x -260, -130, 0, 130 and 260.
        var place = new Vector2((number - (FindShapeScene.Targets - 1) / 2f) * SlotStep, 4);
        var slot = Make.Picture(gauge, "icons/star_empty", size, place).Node;
        var star = Make.Picture(slot, "icons/star", size);
        var sparkle = Make.Picture(slot, "effects/sparkle", size * 1.4f);
        // A disabled star is how GaugeCheckAnimation recognises a free slot.
        star.Enabled = sparkle.Enabled = false;
        star.Node.Add(new DrawOrder { Order = 1 });
        return new GaugeSlot(star, sparkle);
    }

    private FindShapeClickController Target(FindShapeQuestion question, SceneShape shape)
    {
        // What stays behind when the shape has flown.
        var trace = Draw(question.mainImage, shape);
        trace.Flat = 1;
        trace.Colour = Colour.White.WithAlpha(TraceAlpha);

        var image = Draw(question.mainImage, shape);
        // Draw switches pointer catching off, so this cover takes the touch, with a margin for
        // fingers.
        Make.Cover(image.Node, "hit area").Add(new HitArea { Margin = FingerMargin });
        return image.Node.Add(new FindShapeClickController(question, image, Art(shape.Kind, "_found_tint")));
    }

    private Image Draw(Node parent, SceneShape shape)
    {
        var image = Make.Picture(parent, Art(shape.Kind, "_tint"), "shape", new Vector2(shape.Size), shape.At);
        image.Colour = FindShapeScene.Colours[shape.Colour];
        image.CatchesPointer = false;
        image.Node.Angle = shape.Angle;
        return image;
    }

    private Picture Art(ShapeKind kind, string look) => Art(kind.ToString().ToLowerInvariant() + look);

    private Picture Art(string name) => GameArt.Get(game, name);
}
