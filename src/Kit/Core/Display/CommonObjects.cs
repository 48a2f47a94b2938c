using System.Numerics;
using Engine;

public static class CommonObjects
{
    extension(Common)
    {
        /// <summary>
        /// Hangs an object on another, right at its place and in its size, whatever it hung on before. It stays turned as it is.
        /// </summary>
        public static void SetChildSetObject(SceneObject child, SceneObject parent)
        {
            child.SetParent(parent, keepWorldPlace: false);
            child.LocalPosition = Vector3.Zero;
            child.LocalScale = Vector3.One;
        }
    }
}
