using System.Numerics;
using Engine;

/// <summary>The strike zone above the plate, with the marks of skills that make aiming harder.</summary>
public sealed class StrikeZone : InGameMember
{
    public required SceneObject GlueMark { get; init; }
    public required SceneObject IceMark { get; init; }

    public StrikeZoneArea Area { get; init; } = StrikeZoneArea.Standard;

    public bool Glue
    {
        get => GlueMark.IsActiveSelf;
        set => GlueMark.SetActive(value);
    }

    public bool Ice
    {
        get => IceMark.IsActiveSelf;
        set => IceMark.SetActive(value);
    }

    /// <summary>Shows or hides the marks of active skills.</summary>
    public void ShowMarks(bool show)
    {
        foreach (var mark in Owner.GetAllInChildren<Visual>())
            mark.IsVisible = show;
    }

    public override void Init()
    {
        base.Init();
        Owner.Position = Area.Center;
        Owner.LocalScale = new Vector3(Area.Width, Area.Height, 1);
        Glue = Ice = false;
    }
}
