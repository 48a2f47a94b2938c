/// <summary>What a ball is made of; everything but <see cref="Normal"/> comes with a special pitch.</summary>
public enum BallMaterialType
{
    Normal = 0,
    Tennis = 1,
    Drop = 2,
    Tabletennis = 3,
    Ninja = 4,
    Fog = 5,
    Phantom = 6,
    Firefly = 7,
    End = 8,
}
