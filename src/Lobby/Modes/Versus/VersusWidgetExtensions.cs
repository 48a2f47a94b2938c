using Engine;

/// <summary>Creates the widgets that the screens before and after a match have in common.</summary>
static class VersusWidgetExtensions
{
    /// <summary>Vertical centre of the players' name plates, measured from the lower edge of the window.</summary>
    public const float PlateY = 104;

    extension(SceneObject parent)
    {
        /// <summary>Creates the background for two players, with a batter on each side and a line between them.</summary>
        /// <returns>Returns the parts. The confetti is behind the batters, so that it never covers a face.</returns>
        public (VersusBackground Ground, ParticleWidget Confetti, BatterModelView Own, BatterModelView Other) VersusBackground()
        {
            var ground = parent.AddChild(new VersusBackground());
            ground.Attach(new FullWindowPicture());
            var confetti = parent.Confetti("Confetti", 0, 480);
            var own = parent.AtEdge("Own", -1, -1);
            var other = parent.AtEdge("Other", 1, -1);
            var sides = (ground, confetti, own.Batter("Batter"), other.Batter("Batter"));
            parent.AddChild(new VersusDivider(ground));
            return sides;
        }

        /// <summary>Creates a player's name plate, entry fee and speech bubble.</summary>
        /// <param name="goldX">Left edge of the entry fee.</param>
        public VersusPlayerPanel VersusPlayerPanel(BatterModelView batter, bool isOwn, float goldX, float goldY, float goldWidth)
        {
            var side = isOwn ? 1 : -1;
            var plate = parent.PlayerNameplate("Plate", side * 24, PlateY, isOwn);
            var stake = parent.Group("Stake", goldX + (goldWidth / 2), PlateY + goldY);
            var gold = stake.AmountLabel("Gold", -goldWidth / 2, 0, goldWidth, "ico_gold");
            var speech = parent.Bubble("Speech", 0, 0, out var speechLabel, width: 280, color: "cream");
            speech.Hide();
            return parent.Group("Side").Attach(new VersusPlayerPanel
            {
                IsOwn = isOwn,
                Batter = batter,
                Plate = plate,
                GoldObject = stake,
                EntryGold = gold,
                Speech = speech,
                SpeechLabel = speechLabel,
                SpeechTouch = speech.GetInChildren<FitFrameToText>()!.Owner.Attach(new Touchable { IsEnabled = false }),
                Emoticon = parent.Group("Emoticon", side * 334, 834).Attach(new EmoticonTrans { IsLeft = isOwn, FaceSize = 112 }),
            });
        }

        public VersusEmblem VersusEmblem(float y)
        {
            var emblem = parent.Group("VS", 0, y);
            var wheel = emblem.Sprite("Wheel", "pinwheel_L");
            emblem.Sprite("Hub", "round_night", 0, 0, 116, 116);
            return emblem.Attach(new VersusEmblem
            {
                Wheel = wheel,
                CaptionLabel = emblem.Label(
                    "Words", -4, -6, 400, Style.Outlined(104) with { Shadow = 0.13f, Slant = 0.14f }, "?"),
            });
        }

        public ResultStars ResultStars(string lit = "star_sun_L")
        {
            var stars = parent.Group("Stars", 0, 342);
            return stars.Attach(new ResultStars
            {
                LitSprite = lit,
                Stars = [Star(0, -130, -8, 108, 12), Star(1, 0, 10, 138, 0), Star(2, 130, -8, 108, -12)],
            });

            Image Star(int number, float x, float y, float size, float tilt)
            {
                var star = stars.Sprite($"{number}", "star_missing_L", x, y, size, size);
                star.LocalEuler = new(0, 0, tilt);
                return star;
            }
        }

        public PrizeTile PrizeTile(string name, float x, float y)
        {
            var tile = parent.Frame(name, x, y, global::PrizeTile.Width, 212, "white", hasSeam: false);
            tile.AddChild(new StitchedBorder(Palette.ClayLight, 9, 16));
            var picture = tile.Sprite("Picture", "", 0, 44, 106, 106);
            return tile.Attach(new PrizeTile
            {
                Picture = picture,
                Amount = tile.Label("Amount", 0, -27, 138, Style.Bold(29, Palette.Ink) with { MinScale = 0.6f }),
                CaptionLabel = tile.Label(
                    "Caption", 0, -72, 128, Style.Bold(16, Palette.OpponentShade) with { LineHeight = 1.3f }, "", lines: 2),
                ExtraLabel = tile.Label(
                    "Extra", 0, -70, 128, Style.Bold(18, Palette.TangerineShade) with { MinScale = 0.7f }),
            });
        }

        public EmoticonBtn EmoticonButton(float x, float y)
        {
            var button = App.Current.Scenes.GetTemplate("UI/Prefabs/InGame/EmoticonBtn").Builder();
            button.LocalPosition = new(x, y, 0);
            return parent.AddChild(button).Get<EmoticonBtn>()!;
        }
    }
}
