using Engine;
using Swingvale;
using SwingvaleTable;

/// <summary>How each kind of cup looks, and where it is played.</summary>
static class CupFace
{
    static readonly string[] names = ["Ace", "Veteran", "Masters"];

    public static string PictureOf(TournamentType type) => "Texture/Cup/Cup_" + NameOf(type);

    public static SysMessageType NameIn(TournamentType type) => (SysMessageType)ParkOf(type, round: 1).ChannelNameId;

    /// <summary>The last round of the masters has a park of its own.</summary>
    public static BaseballStadium ParkOf(TournamentType type, int round) =>
        Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Tournament)[(int)type - 2 + round];

    public static SysMessageType RoundOf(TournamentStep step) => step switch
    {
        TournamentStep.Final => SysMessageType.Tournament_Final,
        TournamentStep.Semi => SysMessageType.Tournament_Semifinal,
        _ => SysMessageType.Tournament_Quarterfinal,
    };

    extension(SceneObject parent)
    {
        public Image Picture(string name, float x, float y, float size) => parent.Sprite(name, "", x, y, size, size);

        /// <summary>The band with the cup's name.</summary>
        public CupRibbon CupRibbon(float y, float width = 340, float height = 60)
        {
            var band = parent.Sprite("Ribbon", "", 0, y, width, height);
            var name = band.Label("Name", 0, 4, width - 80, Style.Lined(28) with { Drop = 0.09f, SmallestShare = 0.6f });
            return band.Attach(new CupRibbon { Band = band, Caption = name });
        }

        /// <summary>What can be won.</summary>
        public Label Prize(float x, float y, float room, TextAlign align = TextAlign.Centre)
        {
            const float coin = 56;
            var row = parent.Group("Prize", x, y, room, coin);
            row.Attach(new LineUp { Align = align, Gap = 8 });
            row.Sprite("Coin", "ico_gold", 0, 0, coin, coin);
            return row.Label("Amount", 0, 0, 0, Style.Title with { Size = 44 });
        }
    }

    extension(Widget park)
    {
        /// <summary>What can be won, in the right corner of a park's picture: the park is to be seen, too.</summary>
        public Label CardPrize(float y, float room)
        {
            const float margin = 16, above = 43;
            park.Label(
                "PrizeWord", (park.Width / 2) - margin, y + above, room, Style.Lined(18), SysMessageType.SelectChannel_Prize,
                TextAlign.Right);
            return park.Prize(((park.Width - room) / 2) - margin, y, room, TextAlign.Right);
        }
    }

    internal static string NameOf(TournamentType type) => names[Math.Clamp((int)type - 1, 0, names.Length - 1)];
}

public sealed class CupRibbon : Component
{
    public required Image Band { get; init; }
    public required Label Caption { get; init; }

    public void Show(TournamentType type) => Show(type, CupFace.NameIn(type));

    public void Show(TournamentType type, SysMessageType words)
    {
        Band.SpriteName = "tm_ribon_" + CupFace.NameOf(type).ToLowerInvariant();
        Caption.Show(words);
    }
}
