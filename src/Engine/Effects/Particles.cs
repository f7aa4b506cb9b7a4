/*
 * Emits, moves and draws short-lived pictures as one graphic. OnEnabled starts the burst; OnFrame
 * then ages and moves the pieces, drops the expired ones and emits new ones at the rate of the
 * Flight. Draw changes no piece: DrawPiece works out size, sway, turn and fade from the age each
 * time. Pieces are structs in one list, so a changed copy has to be written back.
 */
using System.Numerics;
using Brelvox.Engine.Art;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Time;
using Brelvox.Engine.Tweens;

namespace Brelvox.Engine.Effects;

/// <summary>A small effect of many little pictures. It begins when its object appears and never takes a tap.</summary>
public sealed class Particles : Graphic
{
    private const int MostPieces = 300;

    private readonly List<Piece> pieces = [];
    private readonly Random random = TweenRunner.Current.Random;
    /// <summary>
    /// The fraction of a piece still to be emitted, and the seconds since the last step.
    /// </summary>
    private float owed,
        passed;

    public Particles() => CatchesPointer = false;

    public Flight Flight { get; set; } = new();

    /// <summary>Each piece is one of these.</summary>
    public IReadOnlyList<Picture> Pictures { get; set; } = [];

    /// <summary>Off: no new pieces; those in the air go on.</summary>
    public bool Emits { get; set; } = true;

    /// <summary>Goes on while the game's time stands still.</summary>
    public bool RealTime { get; set; }

    /// <summary>Destroys its object with the last piece.</summary>
    public bool EndsAlone { get; set; }

    /// <summary>Pieces in the air.</summary>
    public int Count => pieces.Count;

    /// <summary>Starts some pieces at once.</summary>
    public void Burst(int count)
    {
        // A burst without pictures is not made up for later, so Pictures must be set before the
        // object appears.
        if (Pictures.Count == 0)
            return;
        // The share stays below 1, so an even full circle does not start two pieces in one
        // direction: four get 0, 0.25, 0.5 and 0.75.
        for (var i = 0; i < count && pieces.Count < MostPieces; i++)
            pieces.Add(NewPiece(i / (float)count));
    }

    public override bool Covers(Vector2 point) => false;

    public override void Draw(Painter painter)
    {
        // All sizes share one painting of each picture: the largest.
        var scale = painter.PixelsPerLocalUnit * Flight.Size.Y * MathF.Max(1, Flight.EndSize);
        foreach (var piece in pieces)
        {
            // Pictures may have been replaced by a shorter list since the piece drew its number,
            // so that wraps around: 5 in a list of 3 shows number 2.
            var picture = Pictures[piece.Picture % Pictures.Count];
            if (picture.Alive)
                DrawPiece(painter, piece, picture, picture.At(scale));
        }
    }

    protected override void OnEnabled()
    {
        owed = passed = 0;
        if (Emits)
            Burst(Flight.Burst);
    }

    protected override void OnDisabled()
    {
        pieces.Clear();
        // What pops up once does not do so again when its page comes back.
        Emits &= !EndsAlone;
    }

    protected override void OnFrame()
    {
        // Time is summed on skipped frames too, so a step covers all that has passed since the
        // last one.
        passed += RealTime ? GameTime.FrameStep : GameTime.FrameStep * GameTime.Scale;
        if (!IdlePace.IsDue(IdlePace.FramesPerStep(Flight.StepsPerSecond)))
            return;
        var seconds = passed;
        passed = 0;
        var kept = 0;
        for (var i = 0; i < pieces.Count; i++)
        {
            var piece = pieces[i];
            piece.Age += seconds;
            if (piece.Age >= piece.Life)
                continue;
            // The exponential makes the slowing independent of the step length: with a drag of 1,
            // about 0.37 of the speed is left after a second, however it is divided.
            piece.Speed = (piece.Speed + new Vector2(0, Flight.Gravity * seconds)) * MathF.Exp(-Flight.Drag * seconds);
            piece.Place += piece.Speed * seconds;
            // Survivors move forward over expired pieces and keep their drawing order; the tail is
            // cut off after the loop.
            pieces[kept++] = piece;
        }
        pieces.RemoveRange(kept, pieces.Count - kept);
        // This comes before new pieces are made, so with EndsAlone an empty list ends the object
        // even if PerSecond would have added some.
        if (EndsAlone && pieces.Count == 0)
            Node.Destroy();
        if (!Emits)
            return;
        // At 34 per second, a step of 1/30 s owes 1.13 pieces: one starts and 0.13 is carried
        // over. Those refused at MostPieces are not owed again.
        owed += Flight.PerSecond * seconds;
        var due = (int)owed;
        owed -= due;
        Burst(due);
    }

    private Piece NewPiece(float shareOfBurst)
    {
        var box = Node.Box;
        var place = Flight.Start switch
        {
            FlightStart.Anywhere => box.Min + new Vector2(random.NextSingle(), random.NextSingle()) * box.Size,
            FlightStart.TopEdge => new Vector2(box.Min.X + random.NextSingle() * box.Width, box.Max.Y),
            _ => box.Centre,
        };
        // The fan reaches half of Spread to each side: a direction of -90 with a spread of 24
        // gives -102 to -78 degrees.
        var angle = Flight.Direction + Flight.Spread * ((Flight.Evenly ? shareOfBurst : random.NextSingle()) - 0.5f);
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        return new Piece
        {
            Place = place,
            Speed = new Vector2(cos, sin) * Between(Flight.Speed),
            Life = Between(Flight.Life),
            Size = Between(Flight.Size),
            Spin = Between(Flight.Spin),
            Phase = random.NextSingle() * MathF.Tau,
            Picture = random.Next(Pictures.Count),
        };
    }

    private float Between(Vector2 range) => range.X + (range.Y - range.X) * random.NextSingle();

    private void DrawPiece(Painter painter, in Piece piece, Picture picture, in PictureRegion region)
    {
        var share = piece.Age / piece.Life;
        // With an EndSize of 1.7, a piece is 1.35 times its first size at half its life.
        var size = piece.Size * (1 + (Flight.EndSize - 1) * share) * (Flight.Twinkles ? MathF.Sin(share * MathF.PI) : 1);
        var half = picture.Size * (size / 2);
        if (Flight.Tumbles)
            half.Y *= MathF.Cos(piece.Phase + piece.Age * 5);
        // Sway is added only for drawing and not stored in Place, so it swings around the path and
        // does not build up.
        var place = piece.Place + new Vector2(Flight.Sway * MathF.Sin(piece.Phase + piece.Age * 2.2f), 0);
        var (sin, cos) = MathF.SinCos(piece.Spin * piece.Age * MathF.PI / 180 + (Flight.Tumbles ? piece.Phase : 0));
        Vector2 across = new Vector2(cos, sin) * half.X,
            up = new Vector2(-sin, cos) * half.Y;
        // In quickly, out slowly.
        var alpha = MathF.Min(1, MathF.Min(share * 12, (1 - share) * 3));
        // A life of 1.2 s fades in over the first 0.1 s and out over the last 0.4 s.
        var colour = Colour.WithAlpha(Colour.A * alpha).Pack(painter.GroupAlpha);

        // Corners run from the lower left counter-clockwise before any tumbling, and the lower
        // ones take V1 because a page has its first row on top. Slab.Of recognises this order of
        // indices.
        var first = painter.Triangles(region.Page, 4, 6, out var corners, out var indices);
        Vector2 a = place - across - up,
            b = place + across - up,
            c = place + across + up,
            d = place - across + up;
        corners[0] = painter.At(a.X, a.Y, region.U0, region.V1, colour);
        corners[1] = painter.At(b.X, b.Y, region.U1, region.V1, colour);
        corners[2] = painter.At(c.X, c.Y, region.U1, region.V0, colour);
        corners[3] = painter.At(d.X, d.Y, region.U0, region.V0, colour);
        (indices[0], indices[1], indices[2]) = (first, first + 1, first + 2);
        (indices[3], indices[4], indices[5]) = (first, first + 2, first + 3);
    }

    private struct Piece
    {
        public Vector2 Place,
            Speed;
        public float Age,
            Life,
            Size,
            Spin,
            Phase;
        public int Picture;
    }
}
