/*
 * Shows one crocodile and plays its idle and attack clips. Create sets the cell and the direction
 * first, because the pictures, the clip names and the recoil are worked out from them. OnEnterPath
 * plays the attack, waits for the WaterBeam to finish and goes back to idling through
 * IdleEventFinished.
 */
namespace Games.Crocodile;

/// <summary>A crocodile that lies in wait and squirts water at whoever crosses its line.</summary>
public sealed class CrocodileEnemy : Component
{
    private static readonly Vector2 Size = new(300, 260);

    private SlantedBoard swamp = null!;
    private Image body = null!;
    private ClipPlayer animator = null!;
    private Direction direction;
    private int cell;

    private bool ShowsFace => direction is Direction.Down or Direction.Right;

    private string AnimationName =>
        direction switch
        {
            Direction.Left => "tc_crocodile_crocWest_",
            Direction.Up => "tc_crocodile_crocNorth_",
            Direction.Down => "tc_crocodile_crocSouth_",
            _ => "tc_crocodile_crocEast_",
        };

    public static CrocodileEnemy Create(SlantedBoard swamp, int cell, Direction facing)
    {
        var croc = Make.Box(swamp.Figures, "crocodile", Vector2.Zero, swamp.At(cell)).Add<CrocodileEnemy>();
        (croc.swamp, croc.cell, croc.direction) = (swamp, cell, facing);
        croc.body = Make.Picture(croc.Node, croc.Look("idle"), "body", Size);
        croc.body.Mirrored = facing is Direction.Left or Direction.Down;
        croc.AddClips();
        croc.IdleEventFinished();
        return croc;
    }

    /// <summary>
    /// Starts the idling, at first and again after an attack, and puts back the closed look that
    /// the attack clip leaves changed. Only a crocodile that shows its face gets a numbered
    /// variant; the others play the plain clip.
    /// </summary>
    public void IdleEventFinished()
    {
        body.Picture = Look("idle");
        animator.Play($"{AnimationName}idle{(ShowsFace ? IdleVariant(Chance.Share()) : "")}");
    }

    /// <summary>The attack on a cell of its line.</summary>
    public async Task OnEnterPath(int target)
    {
        animator.Play(AnimationName + "attack");
        await WaterBeam.Create(swamp, cell, target).Squirt();
        IdleEventFinished();
    }

    /// <param name="roll">From 0 up to 1.</param>
    private static int IdleVariant(float roll) =>
        roll switch
        {
            < 0.3f => 0,
            < 0.6f => 1,
            < 0.85f => 3,
            _ => 2,
        };

    private Picture Look(string doing) => GameArt.Get(this, $"croc_{(ShowsFace ? "front" : "back")}_{doing}");

    private Action Show(string doing)
    {
        // Fetched once, when the clip is put together, and not each time the face changes.
        var look = Look(doing);
        return () => body.Picture = look;
    }

    private void AddClips()
    {
        var figure = body.Node;
        // One breath takes from 1.6 up to 3.1 seconds, drawn for each crocodile, so that they
        // don't breathe in step.
        var rest = 1.6f + Chance.Share() * 1.5f;
        Sequence Breathe(Sequence clip) =>
            clip.Append(figure.ScaleYTo(1.05f, rest / 2).Ease(Ease.InOutSine))
                .Append(figure.ScaleYTo(1, rest / 2).Ease(Ease.InOutSine));
        void Pull(Sequence clip, string face, float seconds) =>
            Breathe(clip).Call(Show(face)).Wait(seconds).Call(Show("idle")).Loop();
        // A push of 20 against the way it looks, measured along the slanted board.
        var recoil = -Vector2.Normalize(swamp.At(CellField.Way(direction))) * 20;
        animator = Node.Add<ClipPlayer>()
            .Add(AnimationName + "idle", clip => Breathe(clip).Loop())
            .Add(AnimationName + "idle0", clip => Breathe(clip).Loop())
            .Add(AnimationName + "idle1", clip => Pull(clip, "blink", 0.2f))
            .Add(AnimationName + "idle2", clip => Pull(Breathe(clip), "attack", 0.5f))
            .Add(
                AnimationName + "idle3",
                clip => Breathe(clip).Append(figure.TurnTo(4, 0.2f)).Append(figure.TurnTo(0, 0.3f)).Loop()
            )
            .Add(AnimationName + "attack", clip => clip.Call(Show("attack")).Append(figure.PunchPosition(recoil, 0.4f, 3, 0)));
    }
}
