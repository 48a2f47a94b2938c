using System.Numerics;
using Engine;

public static class CommonObjects
{
    extension(Common)
    {
        /// <summary>
        /// Attaches an object to a new parent. It moves to the parent's position and gets the parent's size, but keeps its local
        /// rotation.
        /// </summary>
        public static void SetChildSetObject(SceneObject child, SceneObject parent)
        {
            child.SetParent(parent, keepWorldPlace: false);
            child.LocalPosition = Vector3.Zero;
            child.LocalScale = Vector3.One;
        }
    }
}
