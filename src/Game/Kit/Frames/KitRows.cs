using Engine;

/// <summary>Rows of lists. What they show is set on their parts; rows enter one after another.</summary>
public static class KitRows
{
    extension(SceneObject parent)
    {
        /// <summary>A picture, two lines and one thing to do: quests, mail, awards.</summary>
        public ListRow ListRow(string name, float x, float y, float width, ButtonLook action = ButtonLook.Confirm, bool hasGauge = false)
        {
            var row = parent.Tile(name, x, y, width, 92);
            var left = -width / 2;
            var room = width - 112 - 190;
            return row.Attach(new ListRow
            {
                Icon = row.Sprite("Icon", "", left + 54, 0, 70, 70),
                Head = row.Label("Head", left + 102, 18, room, Style.Heavy(21, Palette.Ink), "", TextAlign.Left, lines: 2),
                Note = row.Label("Note", left + 102, -19, room, Style.Note, "", TextAlign.Left),
                Gauge = hasGauge ? row.Gauge("Gauge", left + 104 + (room - 20) / 2, -18, room - 20, "M", "sun") : null,
                Action = row.Button("Action", width / 2 - 96, 1, action, size: ButtonSize.S, width: 158),
            });
        }

        /// <summary>A player's place in a ranking.</summary>
        public RankRow RankRow(string name, float x, float y, float width)
        {
            var row = parent.Tile(name, x, y, width, 68);
            var left = -width / 2;
            return row.Attach(new RankRow
            {
                Back = row,
                Medal = row.Sprite("Medal", "", left + 44, 2, 48, 56),
                Place = row.Label("Place", left + 44, 0, 64, Style.Heavy(24, Palette.Ink)),
                Photo = row.Photo("Photo", left + 112, 0, 56, "stone"),
                Flag = row.Sprite("Flag", "", left + 178, 0, 44, 30),
                NickName = row.Label("NickName", left + 216, 0, width - 386, Style.Label.ForNames(0.68f), "", TextAlign.Left),
                Icon = row.Sprite("Icon", "ico_trophy", width / 2 - 138, 0, 44, 44),
                Value = row.Label("Value", width / 2 - 112, 0, 98, Style.Heavy(21, Palette.Ink) with { SmallestShare = 0.72f }, "", TextAlign.Left),
            });
        }
    }
}

public sealed class ListRow : Component
{
    public required Image Icon { get; init; }
    public required Label Head { get; init; }
    public required Label Note { get; init; }
    public required Gauge? Gauge { get; init; }
    public required Button Action { get; init; }
}

public sealed class RankRow : Component
{
    static readonly string[] Medals = ["rank_1st", "rank_2nd", "rank_3rd"];

    public required Image Back { get; init; }
    public required Image Medal { get; init; }
    public required Label Place { get; init; }
    public required PhotoUI Photo { get; init; }
    public required Image Flag { get; init; }
    public required Label NickName { get; init; }
    public required Image Icon { get; init; }
    public required Label Value { get; init; }

    /// <param name="place">1 is the first; the first three wear medals.</param>
    public void SetPlace(int place, bool isOwn)
    {
        Back.SpriteName = isOwn ? "tile_tangerine" : "tile_cream";
        var hasMedal = place is >= 1 and <= 3;
        Medal.SetActive(hasMedal);
        Medal.SpriteName = hasMedal ? Medals[place - 1] : "";
        Place.SetActive(!hasMedal);
        Place.Text = place > 0 ? $"{place:n0}" : "-";
        foreach (var label in new[] { Place, NickName, Value })
            label.Style = label.Style with { Color = isOwn ? Color.White : Palette.Ink, Outline = isOwn ? Palette.Ink : Color.Clear };
    }
}
