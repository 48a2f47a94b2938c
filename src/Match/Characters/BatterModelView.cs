using System.Numerics;
using Engine;
using SwingvaleTable;

/// <summary>A batter on a menu screen, with the equipment of a card.</summary>
public sealed class BatterModelView : Component
{
    /// <summary>Screen units per metre, at full size.</summary>
    public const float UnitsPerMetre = 476;

    /// <summary>Typical height of a batter from the feet to the top of the cap, in screen units at full size.</summary>
    public const float FigureHeight = 820;

    /// <summary>Empty space below the feet, so that the figure's outline isn't cut off, in screen units at full size.</summary>
    public const float Margin = 10;

    static readonly BatterBasic unknown = new() { BatterResource = "Unknown", BatterPoseType = (int)BatterPoseType.Right_Batter };

    const float Blend = 0.2f, SideAngle = 16;

    /// <summary>Outline width for a figure's full size. It is divided by the figure's scale, and the result is limited.</summary>
    const float OutlineWidth = 2.1f;
    const float MinOutlineWidth = 3, MaxOutlineWidth = 6;

    /// <summary>Scale of tall batters, who would otherwise reach into the titles above them.</summary>
    const float TallScale = 0.94f;

    /// <summary>Maximum zoom. With more, the name plate would cover the shoulders of the shortest batters.</summary>
    const float MaxZoom = 1.75f;

    Hitter? hitter;
    BatterBasic? shown;
    float size = 1;

    public required ModelView View { get; init; }

    /// <summary>The empty space below the batter's feet in the picture, in screen units at full size.</summary>
    public float Below { get; init; } = Margin;

    /// <summary>The name of the card's batter as used in file names. Empty if no card is shown.</summary>
    public string Style { get; private set; } = "";

    public bool IsRightHanded => hitter?.RightHand ?? true;

    /// <summary>Whether the bat is hidden, so that it doesn't cover another figure.</summary>
    public bool IsEmptyHanded { get; set; }

    /// <summary>Whether the batter is mirrored, for example to face a figure on the right.</summary>
    public bool IsMirrored
    {
        get;
        set
        {
            field = value;
            Resize(size);
        }
    }

    /// <summary>
    /// Whether left-handed batters hold the bat on the same side of the picture as right-handed ones. Screens use this if a panel
    /// covers the other side, or if two batters face each other.
    /// </summary>
    public bool HasBatOnLeft { get; set; }

    /// <summary>The zoom for a closer look at the equipment. The top of the cap stays in place.</summary>
    public float Zoom
    {
        get;
        set
        {
            field = Math.Clamp(value, 1, MaxZoom);
            View.Enlarge(field, (Below - Margin + FigureHeight) / UnitsPerMetre);
        }
    } = 1;

    /// <param name="clip">The name of the first animation.</param>
    public void Show(UserBatterCard? card, string clip = "Lobby_Idle")
    {
        if (card?.GetBasic() is not { } batter)
        {
            Clear();
            return;
        }
        Show(batter, CharacterManager.GetGear(card), clip);
        Style = batter.Style;
    }

    /// <summary>Updates the figure when the card has changed. For the same batter, the current animation continues.</summary>
    public void Refresh(UserBatterCard? card)
    {
        if (card?.GetBasic() is not { } batter || batter != shown || !hitter.Alive())
        {
            Show(card);
            return;
        }
        CharacterLoader.EquipAll(batter, CharacterManager.GetGear(card), hitter);
        UpdateOutline();
    }

    public void ShowUnknown() => Show(unknown, [], "Lobby_Idle");

    void Show(BatterBasic batter, IEnumerable<EquipmentBasic> gear, string clip)
    {
        Clear();
        hitter = CharacterLoader.LoadHitter(batter, gear);
        if (hitter is null)
            return;
        shown = batter;
        CharacterManager.SetAnimator(hitter, batter, CharacterManager.Lobby);
        var figure = hitter.Owner;
        figure.SetParent(View.Stage, keepWorldPlace: false);
        figure.LocalPosition = new Vector3(0, Below / UnitsPerMetre, 0);
        figure.LocalEuler = new Vector3(0, 180 + SideAngle, 0);
        var model = CharacterModelLoader.Find($"Model/Batter/{batter.BatterResource}");
        var isTall = model.ClipsFrom.EndsWith("Tall", StringComparison.Ordinal);
        figure.LocalScale = new Vector3(hitter.RightHand || HasBatOnLeft ? 1 : -1, 1, 1) * (isTall ? TallScale : 1);
        hitter.Anim.Play(clip);
        UpdateOutline();
    }

    public void Clear()
    {
        if (hitter.Alive())
        {
            hitter.Owner.Hide(); // destroyed objects stay visible until the end of the frame
            hitter.Owner.Destroy();
        }
        (hitter, shown) = (null, null);
        Style = "";
    }

    /// <summary>Changes one piece of equipment. Accessories aren't visible.</summary>
    public void Equip(EquipmentBasic? gear)
    {
        if (hitter.Alive() && shown is not null && gear is not null)
        {
            CharacterLoader.EquipmentLoad(shown, (EquipType)gear.EquipType, gear, hitter);
            UpdateOutline();
        }
    }

    public void Play(string clip)
    {
        if (hitter.Alive())
            hitter.Anim.CrossFade(clip, Blend);
    }

    /// <summary>Turns the batter on the spot, to the left of the screen for positive values.</summary>
    public void Turn(float degrees)
    {
        if (hitter.Alive())
            hitter.Owner.LocalEuler += new Vector3(0, degrees, 0);
    }

    /// <summary>Moves the batter and changes the figure's size.</summary>
    public void MoveTo(float x, float y, float newSize, float seconds = 0)
    {
        var (place, before) = (View.LocalPosition, size);
        var to = new Vector3(x, y + (View.Height / 2 - Below) * newSize, place.Z);
        if (seconds <= 0)
        {
            View.LocalPosition = to;
            Resize(newSize);
            return;
        }
        View.Animate(seconds, share =>
        {
            View.LocalPosition = Vector3.Lerp(place, to, share);
            Resize(float.Lerp(before, newSize, share));
        }).With(Ease.QuadOut);
    }

    void Resize(float newSize)
    {
        size = newSize;
        View.LocalScale = new Vector3(IsMirrored ? -size : size, size, size);
        UpdateOutline();
    }

    /// <summary>Updates the outline, which is wider for small figures, and hides the bat if necessary.</summary>
    void UpdateOutline()
    {
        if (!hitter.Alive())
            return;
        foreach (var figure in hitter.Owner.GetAllInChildren<ModelRenderer>())
            figure.Outline = Math.Clamp(OutlineWidth / size, MinOutlineWidth, MaxOutlineWidth);
        if (IsEmptyHanded)
            hitter.Bat?.Hide();
    }
}

public static class BatterModelViewExtensions
{
    extension(SceneObject parent)
    {
        /// <summary>Adds a view that shows a batter.</summary>
        /// <param name="width">The width of the view, with room for a bat that is raised to the side.</param>
        /// <param name="sharpness">
        /// Factor for the resolution. For a figure that is shown smaller, pass its scale, so that its edges look smooth.
        /// </param>
        /// <param name="below">Height of the empty space below the feet, which is included in <paramref name="height"/>.</param>
        public BatterModelView Batter(
            string name, float width = 1080, float height = 1000, float sharpness = 1, float below = BatterModelView.Margin)
        {
            var view = parent.ModelView(name, 0, 0, width, height, BatterModelView.UnitsPerMetre);
            view.Sharpness *= sharpness;
            return view.Attach(new BatterModelView { View = view, Below = below });
        }

        /// <summary>Adds a widget that shows 3D models in the resolution of the window.</summary>
        public ModelView ModelView(string name, float x, float y, float width, float height, float unitsPerMetre) =>
            parent.AddChild(new ModelView(name, LayerNumber.MenuFigures, x, y, width, height, height / unitsPerMetre)
            {
                Sharpness = Math.Clamp(App.Current.Platform.WindowSize.Y / ScreenSpace.Height, 0.5f, 2),
            });
    }
}
