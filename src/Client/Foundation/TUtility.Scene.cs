using System.Numerics;
using Engine;

namespace Client;

/// <summary>Places in the scene and on the ground.</summary>
public static class SceneTools
{
    extension(TUtility)
    {
        /// <summary>Hangs the child below the parent, at its pivot and in its own size.</summary>
        /// <param name="isRectTransformZero">also onto its anchors, without a size of its own</param>
        public static void SetParent(SceneObject child, SceneObject? parent, bool isRectTransformZero, bool isRotationZero)
        {
            child.SetParent(parent);
            var node = child.Node;
            node.Position = Vector3.Zero;
            node.Scale = Vector3.One;
            if (isRotationZero)
                node.Angles = Vector3.Zero;
            if (isRectTransformZero)
                node.Anchored = node.Extra = Vector2.Zero;
        }

        public static void SetParent(SceneObject child, SceneObject? parent, Vector3 localPosition, Vector2 sizeDetla)
        {
            SetParent(child, parent, true, true);
            child.Node.Anchored = new(localPosition.X, localPosition.Y);
            child.Node.Extra = sizeDetla;
        }

        /// <summary>All objects below it, depth first.</summary>
        public static List<SceneObject> GetAllChild(SceneObject go) => [.. go.Below()];

        /// <summary>Moves a point and puts it back onto the circle.</summary>
        public static Vector2 GetDirByDisAndCenter(Vector2 curPos, Vector2 forward, float forwardDis, Vector2 centerPos, float radius) =>
            centerPos + Vector2.Normalize(curPos + forward * forwardDis - centerPos) * radius;

        /// <summary>Moves a point along a circle on the ground.</summary>
        public static Vector3 GetDirByCenter(Vector3 curPos, float forwardDis, Vector3 centerPos, float radius)
        {
            var tangent = Vector3.Cross(curPos - centerPos, Vector3.UnitY);
            var moved = GetDirByDisAndCenter(
                new(curPos.X, curPos.Z),
                Vector2.Normalize(new(tangent.X, tangent.Z)),
                forwardDis,
                new(centerPos.X, centerPos.Z),
                radius
            );
            return new(moved.X, curPos.Y, moved.Y);
        }

        /// <summary>
        /// Shows a number in a row of images, one for each digit, the rest hidden. Sprites 0 to 9 are the digits;
        /// with <paramref name="isFirstIs10"/> sprite 10 stands in front as a sign. A number too long for its images shows as nines.
        /// </summary>
        public static void SetNumToSpriteList(
            int numValue,
            IReadOnlyList<Image>? numImageList,
            IReadOnlyList<string>? numSpriteList,
            bool isFirstIs10
        )
        {
            if (numImageList == null || numSpriteList == null)
            {
                TDebug.LogError("numSpriteList == null || numImageList == null");
                return;
            }
            var sign = isFirstIs10 && numSpriteList.Count > 10 ? 1 : 0;
            var room = Math.Clamp(numImageList.Count - sign, 1, 10);
            var digits = $"{Math.Clamp(numValue, 0, (long)Math.Pow(10, room) - 1)}";
            for (var i = 0; i < numImageList.Count; i++)
            {
                var image = numImageList[i];
                image.Object.SetActive(i < sign + digits.Length);
                if (i >= sign + digits.Length)
                    continue;
                image.Sprite = numSpriteList[i < sign ? 10 : Math.Min(digits[i - sign] - '0', numSpriteList.Count - 1)];
                image.SetOwnSize();
            }
        }
    }
}

public static class GameTools
{
    /// <summary>A copy of the template below the parent, in the parent's layer.</summary>
    public static SceneObject AddChild(SceneObject? parent, SceneObject template)
    {
        var copy = template.Copy(parent);
        if (parent != null)
            copy.Layer = parent.Layer;
        return copy;
    }
}
