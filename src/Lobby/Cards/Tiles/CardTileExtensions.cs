using System.Numerics;
using Engine;
using Tile = CardTile;

/// <summary>Creates the tiles and slots for cards and balls.</summary>
public static class CardTileExtensions
{
    extension(SceneObject parent)
    {
        public CardTile CardTile(string name, float x = 0, float y = 0)
        {
            const float room = Tile.TextWidth, corner = 27, edge = 8;
            const float innerWidth = Tile.Width - 2 * edge, pictureHeight = 118, captionHeight = 90;
            var button = parent.TileButton(name, x, y, Tile.Width, Tile.Height, "c_card_normal");
            var face = button.Content;
            var window = face.Sprite(
                "Window", "card_window_normal", 0, (Tile.Height - pictureHeight) / 2 - edge, innerWidth, pictureHeight);
            var art = window.Sprite("Art", "", 0, 0, pictureHeight, pictureHeight);
            face.Sprite("Caption", "card_name", 0, (captionHeight - Tile.Height) / 2 + edge, innerWidth, captionHeight);
            var shine = SparkleEffect.Build(window, innerWidth, pictureHeight, 30);
            var nameStyle = Style.Bold(16, Palette.Ink) with { LineHeight = 1.3f, MinScale = 0.7f, MinSingleLineScale = 0.9f };
            var noteStyle = Style.Small with { Size = 15, Color = Palette.OpponentShade, LineHeight = 1.2f, MinScale = 0.7f };
            var gauge = face.Gauge("Gauge", 0, Tile.ProgressY, room, "L");
            var cost = face.Price("Price", 12, Tile.ProgressY, room - 38, Style.Outlined(20));
            cost.PurchaseIcon.Size = new(24);
            return button.Attach(new CardTile
            {
                Button = button,
                Window = window,
                Picture = art,
                Name = face.Label("Name", 0, Tile.NameY, room, nameStyle, "", lines: 2),
                Stars = GradeStars.Build(face, 0, Tile.Height / 2 - edge, "S", 17),
                Shine = shine,
                Level = face.LevelBadge(-55, 6, 34),
                Gauge = gauge,
                Cost = cost,
                CardCountLabel = window.Label("Cards", 70, -43, 62, Style.Outlined(15), "", TextAlign.Right),
                LevelUpMark = face.Sprite("Up", "mark_up", -room / 2 + 8, Tile.ProgressY, 30, 30),
                InUseMark = Hidden(face.Sprite("Used", "mark_used", Tile.Width / 2 - corner, Tile.Height / 2 - corner, 36, 36)),
                NewMark = NewTag(face, Tile.Height / 2 - 34),
                Padlock = Hidden(face.LockMark("Padlock", Tile.Width / 2 - corner, Tile.Height / 2 - corner, 36)),
                MaxLevelLabel = face.Label("Top", 0, Tile.ProgressY, room, noteStyle, SysMessageType.CardManage_MaxLevel),
                FoundInLabel = face.Label("WhereFound", 0, Tile.ProgressY + 4, room + 12, noteStyle, "", lines: 2),
            });
        }

        public BallTile BallTile(string name, float x = 0, float y = 0)
        {
            var tile = parent.TileButton(name, x, y, Tile.Width, Tile.Height, "panel_white");
            var face = tile.Content;
            var art = face.Sprite("Art", "", 0, 50, 96, 96);
            return tile.Attach(new BallTile
            {
                Button = tile,
                Picture = art,
                Name = face.Label("Name", 0, -32, Tile.Width - 24, Style.Bold(17, Palette.Ink) with { MinScale = 0.7f }),
                Count = face.Label("Count", Tile.TextWidth / 2, 14, Tile.TextWidth, Style.Outlined(28), "", TextAlign.Right),
                CountLabel = face.Label(
                    "Stock", 0, -60, Tile.TextWidth - 14,
                    Style.Small with { Size = 15, Color = Palette.Night, MinScale = 0.7f }),
                Gauge = face.Gauge("Gauge", 0, -87, Tile.TextWidth - 20, "S", "sun", hasFigures: false, height: 10),
                UnlimitedLabel = face.Label(
                    "Endless", 0, -73, Tile.Width - 28, Style.Bold(16, Palette.OpponentShade),
                    SysMessageType.ConsumableBall_Endless, lines: 2),
                InUseMark = Hidden(face.Sprite("Used", "mark_used", Tile.Width / 2 - 9, Tile.Height / 2 - 11, 36, 36)),
                NewMark = NewTag(face, 84),
            });
        }

        /// <summary>Creates a slot for equipment or a skill.</summary>
        /// <param name="kind">The icon in the empty slot, such as a bat, or an empty string for none.</param>
        public CardSlotView GearSlot(string name, float x, float y, string kind = "")
        {
            const float corner = 34;
            var button = parent.TileButton(name, x, y, 104, 104, "slot_add");
            var face = button.Content;
            var slot = button.Attach(new CardSlotView
            {
                Button = button,
                Picture = face.Sprite("Art", "", 0, 0, 72, 72),
                Level = face.LevelBadge(-corner, -corner, 32),
                LevelUpMark = face.Sprite("Up", "mark_up", corner, corner, 30, 30),
                KindIcon = kind.Length == 0 ? null : KindSign(face, kind),
            });
            slot.SetEmpty();
            return slot;
        }

        public LargeCardView LargeCard(string name, float x, float y)
        {
            var card = parent.Sprite(name, "big_card_normal", x, y, 300, 408);
            var window = card.Sprite("Window", "big_card_window_normal", 0, 0, 244, 352);
            return card.Attach(new LargeCardView
            {
                Back = card,
                Window = window,
                Art = window.Sprite("Art", "", 0, -55, 242, 242),
                Stars = GradeStars.Build(card, 0, 174, "M", 38),
                Shine = SparkleEffect.Build(card, 300, 408, 64),
                Count = card.Label(
                    "Count", 114, -144, 220, Style.Outlined(50) with { Shadow = 0.12f, MinScale = 0.6f }, "", TextAlign.Right),
            });
        }
    }

    static Image KindSign(Widget face, string sprite)
    {
        var sign = face.Sprite("Kind", sprite, 0, 2, 62, 62);
        (sign.IsGrey, sign.Alpha) = (true, 0.75f);
        return sign;
    }

    /// <summary>Creates a hidden "new" tag at the right edge of a tile.</summary>
    static Widget NewTag(SceneObject face, float y)
    {
        var tag = (Widget)face.Tag("New", 0, y, 110, SysMessageType.Common_New, tilt: -8).Parent!;
        const float size = 0.82f;
        tag.LocalScale = new(size);
        tag.Get<FitFrameToText>()!.Changed = () => tag.LocalPosition = new Vector3((Tile.Width - size * tag.Width) / 2 + 6, y, 0);
        return Hidden(tag);
    }

    static T Hidden<T>(T widget) where T : Widget
    {
        widget.Hide();
        return widget;
    }
}

public sealed class CardSlotView : Component
{
    public required Button Button { get; init; }
    public required Image Picture { get; init; }
    public required LevelBadge Level { get; init; }
    public required Widget LevelUpMark { get; init; }
    public required Widget? KindIcon { get; init; }

    public void Set(string picture, int grade, int level, bool isTop = false)
    {
        Button.Face.Sprite = "slot_" + GradeTextsAndSprites.GetSpriteName(grade);
        Picture.SetPicture(picture);
        Picture.Show();
        KindIcon?.Hide();
        Level.Set(level, isTop);
    }

    public void AnimateNewCard() => Picture.Pop(2, 0.2f);

    public void SetEmpty(bool isLocked = false)
    {
        Button.Face.Sprite = isLocked ? "slot_locked" : KindIcon is null ? "slot_add" : "slot_hollow";
        Picture.Hide();
        Level.Owner.Hide();
        LevelUpMark.Hide();
        KindIcon?.SetActive(!isLocked);
    }
}

public sealed class LargeCardView : Component
{
    public required Image Back { get; init; }
    public required Image Window { get; init; }
    public required Image Art { get; init; }
    public required GradeStars Stars { get; init; }
    public required SparkleEffect Shine { get; init; }
    public required Label Count { get; init; }

    /// <param name="count">The amount as text, or an empty string to show none.</param>
    /// <param name="isPortrait">Whether the picture shows a batter, who fills the whole card.</param>
    public void Set(string picture, int grade, string count = "", bool isPortrait = false)
    {
        var side = isPortrait ? (1 - Window.Width / Window.Height) / 2 : 0;
        Art.PictureBox = new Vector4(side, 0, 1 - side, 1);
        Art.Size = new Vector2(Window.Width - 2, isPortrait ? Window.Height - 2 : Window.Width - 2);
        Art.LocalPosition = new Vector3(0, isPortrait ? 0 : 6, 0);
        Back.SpriteName = "big_card_" + GradeTextsAndSprites.GetSpriteName(grade);
        Window.SpriteName = "big_card_window_" + GradeTextsAndSprites.GetSpriteName(grade);
        Art.SetPicture(picture);
        Stars.Set(grade);
        Shine.Set(grade);
        Count.Text = count;
    }
}
