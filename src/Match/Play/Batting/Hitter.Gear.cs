using System.Numerics;
using Engine;

public partial class Hitter
{
    SceneObject? bat;
    SceneObject? hat;
    SceneObject? goggles;

    /// <summary>The joint in the left hand, to which the bat of right-handed batters is attached.</summary>
    public SceneObject? HandBatLeftDummy { get; init; }
    public SceneObject? HandBatRightDummy { get; init; }
    public SceneObject? GoggleDummy { get; init; }
    public SceneObject? HatDummy { get; init; }

    public bool RightHand { get; private set; } = true;

    public SceneObject? Bat => bat;

    public void InitHand(bool rightHanded)
    {
        RightHand = rightHanded;
        if (bat is not null)
            AttachTo(bat, rightHanded ? HandBatLeftDummy : HandBatRightDummy);
    }

    public void SetBatObject(SceneObject? item)
    {
        Replace(ref bat, item);
        InitHand(RightHand);
    }

    public void SetVisibleBat(bool visible) => bat?.SetActive(visible);

    public void SetGoggleObject(SceneObject? item)
    {
        Replace(ref goggles, item);
        if (item is not null)
            AttachTo(item, GoggleDummy);
    }

    public void SetHatObject(SceneObject? item)
    {
        Replace(ref hat, item);
        if (item is not null)
            AttachTo(item, HatDummy);
    }

    static void Replace(ref SceneObject? worn, SceneObject? item)
    {
        if (worn != item)
            worn?.Destroy();
        worn = item;
    }

    void AttachTo(SceneObject item, SceneObject? anchor)
    {
        if (anchor is null)
            return;
        Common.SetChildSetObject(item, anchor);
        item.LocalRotation = Quaternion.Identity;
        item.SetLayerInChildren(Owner.Layer);
    }
}
