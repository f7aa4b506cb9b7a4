using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.BackView;

/// <summary>A little stage. The figure hangs in its middle, and from the back of the stage a rabbit looks at the other side.</summary>
public sealed class PaperTheatre
{
    /// <summary>The share of the window's height that the largest figure takes.</summary>
    private const float FigureShare = 0.8f;

    /// <summary>A small figure is shown as if it reached this far.</summary>
    private const float LeastReach = 1.6f;

    private readonly Func<string, Picture> art;
    private readonly Diorama space;
    private readonly Image rabbit;

    public PaperTheatre(Node window, Func<string, Picture> art)
    {
        this.art = art;
        var size = SpaceWindow.Inside(window);
        var stage = Make.Picture(window, art("stage"), "stage", size).Node;
        var rabbitHeight = MathF.Min(270, size.X * 0.21f);
        var rabbitPlace = new Vector2(size.X * 0.385f, -size.Y * 0.31f);
        rabbit = Make.Picture(stage, art("rabbit"), "rabbit", new Vector2(0.75f, 1) * rabbitHeight, rabbitPlace);
        rabbit.Node.Pivot = new Vector2(0.5f, 0);
        var curtainSize = size with { X = size.X * 0.14f };
        foreach (var side in (int[])[-1, 1])
        {
            var curtain = Make.Picture(
                stage,
                art("curtain"),
                "curtain",
                curtainSize,
                new Vector2(side * (size.X - curtainSize.X) / 2, 0)
            );
            curtain.Mirrored = side > 0;
        }
        rabbit.Node.MoveLast();
        Make.Picture(stage, art("valance"), "valance", size with { Y = 70 }, new Vector2(0, size.Y / 2 - 35));
        space = SpaceWindow.Create(window, fieldOfView: 0);
    }

    public void Clear()
    {
        space.Node.DestroyChildren();
        rabbit.Picture = art("rabbit");
    }

    public HangingFigure Hang(PaperFigure model)
    {
        var reach = Vector2.Max(model.Reach, new Vector2(LeastReach));
        // The rabbit needs room at the side.
        space.ViewHeight = 2 * MathF.Max(reach.Y / FigureShare, reach.X * space.Node.Size.Y / space.Node.Size.X / 0.62f);
        return new HangingFigure(space.Node, model);
    }

    public void React(bool isRight)
    {
        if (!isRight)
        {
            rabbit.Node.ShakeAngle(8, 0.5f);
            return;
        }
        rabbit.Picture = art("rabbit_glad");
        rabbit.Node.PunchPosition(new Vector2(0, 60), 0.6f, vibrations: 3, elasticity: 0);
        Effects.Stars(rabbit.Node);
    }
}
