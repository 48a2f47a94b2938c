using System.Numerics;
using Engine;

public static class SceneObjectPlacementExtensions
{
    extension(Common)
    {
        /// <summary>Moves an object to a new parent. The local position and scale are reset, but not the rotation.</summary>
        public static void SetChildSetObject(SceneObject child, SceneObject parent)
        {
            child.SetParent(parent, keepWorldPlace: false);
            child.LocalPosition = Vector3.Zero;
            child.LocalScale = Vector3.One;
        }
    }
}
