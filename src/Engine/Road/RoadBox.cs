using System.Numerics;

namespace Engine;

/// <summary>A plain box on a road, lit from above.</summary>
public sealed class RoadBox : RoadPiece
{
    // The corners of each face in order around it, and its light. In a corner's number, 1 is right, 2 up and 4 far.
    private static readonly (int A, int B, int C, int D, float Light)[] Faces =
        [(2, 3, 7, 6, 1), (0, 1, 3, 2, 0.78f), (1, 5, 7, 3, 0.62f), (4, 0, 2, 6, 0.62f), (5, 4, 6, 7, 0.5f), (0, 4, 5, 1, 0.4f)];

    /// <summary>In units. The object's position is the middle.</summary>
    public Vector3 size = Vector3.One;

    internal override void Draw(RoadPen pen)
    {
        Span<Vector3> corners = stackalloc Vector3[8];
        for (int i = 0; i < 8; i++)
            corners[i] = pen.ToViewSpace(Object, size * new Vector3((i & 1) - 0.5f, (i >> 1 & 1) - 0.5f, (i >> 2) - 0.5f));

        Span<Vector3> face = stackalloc Vector3[4];
        foreach (var (a, b, c, d, light) in Faces)
        {
            (face[0], face[1], face[2], face[3]) = (corners[a], corners[b], corners[c], corners[d]);
            bool isFrontFace = Vector3.Dot(Vector3.Cross(face[1] - face[0], face[3] - face[0]), face[0]) > 0;
            if (isFrontFace)
                pen.Fill(face, light);
        }
    }
}
