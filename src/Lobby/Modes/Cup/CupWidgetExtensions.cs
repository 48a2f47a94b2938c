using Engine;
using Swingvale;
using SwingvaleTable;

/// <summary>The pictures, names and parks of the cups, and the widgets that show them.</summary>
static class CupWidgetExtensions
{
    static readonly string[] names = ["Ace", "Veteran", "Masters"];

    public static string GetPicture(TournamentType type) => "Texture/Cup/Cup_" + GetName(type);

    public static SysMessageType GetParkName(TournamentType type) => (SysMessageType)GetPark(type, round: 1).ChannelNameId;

    /// <summary>Returns the ballpark of a cup. Cups with two rounds have a ballpark for each round.</summary>
    public static BaseballStadium GetPark(TournamentType type, int round) =>
        Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Tournament)[(int)type - 2 + round];

    public static SysMessageType GetRoundName(TournamentStep step) => step switch
    {
        TournamentStep.Final => SysMessageType.Tournament_Final,
        TournamentStep.Semi => SysMessageType.Tournament_Semifinal,
        _ => SysMessageType.Tournament_Quarterfinal,
    };

    extension(SceneObject parent)
    {
        public Image Picture(string name, float x, float y, float size) => parent.Sprite(name, "", x, y, size, size);

        public CupNameRibbon CupRibbon(float y, float width = 340, float height = 60)
        {
            var band = parent.Sprite("Ribbon", "", 0, y, width, height);
            var name = band.Label("Name", 0, 4, width - 80, Style.Outlined(28) with { Shadow = 0.09f, MinScale = 0.6f });
            return band.Attach(new CupNameRibbon { Band = band, CaptionLabel = name });
        }

        public Label Prize(float x, float y, float room, TextAlign align = TextAlign.Centre)
        {
            const float coin = 56;
            var row = parent.Group("Prize", x, y, room, coin);
            row.Attach(new HorizontalStack { Align = align, Gap = 8 });
            row.Sprite("Coin", "ico_gold", 0, 0, coin, coin);
            return row.Label("Amount", 0, 0, 0, Style.Title with { Size = 44 });
        }
    }

    extension(Widget park)
    {
        /// <summary>Creates the label for the prize on the card of a ballpark or a cup, with a caption above.</summary>
        public Label CardPrize(float y, float room)
        {
            const float margin = 16, above = 43;
            park.Label(
                "PrizeWord", (park.Width / 2) - margin, y + above, room, Style.Outlined(18), SysMessageType.SelectChannel_Prize,
                TextAlign.Right);
            return park.Prize(((park.Width - room) / 2) - margin, y, room, TextAlign.Right);
        }
    }

    internal static string GetName(TournamentType type) => names[Math.Clamp((int)type - 1, 0, names.Length - 1)];
}

public sealed class CupNameRibbon : Component
{
    public required Image Band { get; init; }
    public required Label CaptionLabel { get; init; }

    public void Show(TournamentType type) => Show(type, CupWidgetExtensions.GetParkName(type));

    public void Show(TournamentType type, SysMessageType text)
    {
        Band.SpriteName = "tm_ribon_" + CupWidgetExtensions.GetName(type).ToLowerInvariant();
        CaptionLabel.Show(text);
    }
}
