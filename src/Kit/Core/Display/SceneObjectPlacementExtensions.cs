using System.Numerics;
using Engine;

public static class SceneObjectPlacementExtensions
{
    extension(Common)
    {
        /// <summary>Attaches an object to a new parent, at its position and size. The local rotation is kept.</summary>
        public static void SetChildSetObject(SceneObject child, SceneObject parent)
        {
            child.SetParent(parent, keepWorldPlace: false);
            child.LocalPosition = Vector3.Zero;
            child.LocalScale = Vector3.One;
        }
    }
}
