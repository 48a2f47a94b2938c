using System.Numerics;
using Engine;
using SwingvaleTable;

/// <summary>A batter alive on a screen, in the gear of a card.</summary>
public sealed class BatterView : Component
{
    /// <summary>Units of the screen for a metre, at full size.</summary>
    public const float UnitsPerMetre = 476;

    /// <summary>From the feet to the top of a cap, at full size.</summary>
    public const float Tall = 820;

    /// <summary>Room under the feet that the outline needs.</summary>
    public const float Margin = 10;

    /// <summary>Stands for whoever may come: a batter in the dark, of whom only the eyes gleam.</summary>
    static readonly BatterBasic unknown = new() { BatterResource = "Unknown", BatterPoseType = (int)BatterPoseType.Right_Batter };

    const float Blend = 0.2f, LookAside = 16;

    /// <summary>Width of the ink line on the screen, and its limits beside a figure of full size.</summary>
    const float Line = 2.1f, LeastLine = 3, MostLine = 6;

    /// <summary>Share of their size for those who would reach into the titles above them.</summary>
    const float TallShare = 0.94f;

    /// <summary>How many times larger than usual they get at most: the plate still leaves the shortest their shoulders.</summary>
    const float Nearest = 1.75f;

    Hitter? hitter;
    BatterBasic? shown;
    float size = 1;

    public required ModelView View { get; init; }

    /// <summary>Room under the feet. Whoever comes nearer is seen as far down as it reaches.</summary>
    public float Below { get; init; } = Margin;

    /// <summary>The batter's name, as pictures carry it; empty while nobody is there.</summary>
    public string Style { get; private set; } = "";

    public bool IsRightHanded => hitter?.RightHand ?? true;

    /// <summary>Without a bat, which would stand up before somebody else.</summary>
    public bool IsEmptyHanded { get; set; }

    /// <summary>Turned round as in a mirror, to face somebody on the right.</summary>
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
    /// Left-handed batters, too, hold their bat on the left, unless they are mirrored: on the right its end would be behind a
    /// board, or it would point away from a rival.
    /// </summary>
    public bool HasBatOnLeft { get; set; }

    /// <summary>How many times larger they are shown, for a look at their gear. The top of their cap stays where it is.</summary>
    public float Zoom
    {
        get;
        set
        {
            field = Math.Clamp(value, 1, Nearest);
            View.Enlarge(field, (Below - Margin + Tall) / UnitsPerMetre);
        }
    } = 1;

    /// <param name="clip">What they do first: one of the lobby's movements.</param>
    public void Show(UserBatterCard? card, string clip = "Lobby_Idle")
    {
        if (card?.GetBasic() is not { } batter)
        {
            Clear();
            return;
        }
        Show(batter, CharacterManager.GearOf(card), clip);
        Style = batter.Style;
    }

    /// <summary>The card may have changed, or be another one. A batter who stays goes on with what they do.</summary>
    public void Renew(UserBatterCard? card)
    {
        if (card?.GetBasic() is not { } batter || batter != shown || !hitter.Alive())
        {
            Show(card);
            return;
        }
        CharacterLoader.Dress(batter, CharacterManager.GearOf(card), hitter);
        Ink();
    }

    /// <summary>Somebody who may come.</summary>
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
        figure.LocalEuler = new Vector3(0, 180 + LookAside, 0);
        var model = FigureModels.Find($"Model/Batter/{batter.BatterResource}");
        var isTall = model.ClipsFrom.EndsWith("Tall", StringComparison.Ordinal);
        figure.LocalScale = new Vector3(hitter.RightHand || HasBatOnLeft ? 1 : -1, 1, 1) * (isTall ? TallShare : 1);
        hitter.Anim.Play(clip);
        Ink();
    }

    public void Clear()
    {
        if (hitter.Alive())
        {
            hitter.Owner.Hide(); // the next one may come in the same frame
            hitter.Owner.Destroy();
        }
        (hitter, shown) = (null, null);
        Style = "";
    }

    /// <summary>Changes one piece of gear. Accessories are not seen.</summary>
    public void PutOn(EquipmentBasic? gear)
    {
        if (hitter.Alive() && shown is not null && gear is not null)
        {
            CharacterLoader.EquipmentLoad(shown, (EquipType)gear.EquipType, gear, hitter);
            Ink();
        }
    }

    /// <summary>Blends into another of the lobby's movements.</summary>
    public void Play(string clip)
    {
        if (hitter.Alive())
            hitter.Anim.CrossFade(clip, Blend);
    }

    /// <summary>Turns the batter on the spot: to the left of the screen for degrees above 0.</summary>
    public void Turn(float degrees)
    {
        if (hitter.Alive())
            hitter.Owner.LocalEuler += new Vector3(0, degrees, 0);
    }

    /// <summary>Puts the batter's feet somewhere else.</summary>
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
        Ink();
    }

    /// <summary>Lines shrink with the batter; those of small ones are wider, or they would fray.</summary>
    void Ink()
    {
        if (!hitter.Alive())
            return;
        foreach (var figure in hitter.Owner.AllBelow<Figure>())
            figure.Outline = Math.Clamp(Line / size, LeastLine, MostLine);
        if (IsEmptyHanded)
            hitter.Bat?.Hide();
    }
}

public static class KitBatters
{
    extension(SceneObject parent)
    {
        /// <param name="width">Room for a bat that is raised to the side.</param>
        /// <param name="sharpness">As small as they are shown: more pixels would fray their edges.</param>
        /// <param name="below">Part of the height, under the feet.</param>
        public BatterView Batter(
            string name, float width = 1080, float height = 1000, float sharpness = 1, float below = BatterView.Margin)
        {
            var view = parent.ModelView(name, 0, 0, width, height, BatterView.UnitsPerMetre);
            view.Sharpness *= sharpness;
            return view.Attach(new BatterView { View = view, Below = below });
        }

        /// <summary>Shows models among the widgets, as sharp as the window is.</summary>
        public ModelView ModelView(string name, float x, float y, float width, float height, float unitsPerMetre) =>
            parent.AddChild(new ModelView(name, LayerNumber.Screens, x, y, width, height, height / unitsPerMetre)
            {
                Sharpness = Math.Clamp(App.Current.Platform.WindowSize.Y / ScreenSpace.Height, 0.5f, 2),
            });
    }
}
