namespace Games.Kit.Solids;

/// <summary>A cell of the floor: x to the right, z away from the viewer.</summary>
public readonly record struct FloorCell(int X, int Z)
{
    public Vector3 Middle => new(X, 0, Z);

    public override string ToString() => $"{X},{Z}";
}
