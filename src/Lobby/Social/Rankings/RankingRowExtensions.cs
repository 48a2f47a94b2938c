using System.Numerics;
using Engine;

public static class RankingRowExtensions
{
    extension(SceneObject parent)
    {
        public RankingRow RankingRow(string name, float x, float y, float width)
        {
            var row = parent.Sprite(name, "c_bar_you", x, y, width, RankingItemLayout.Height);
            var (left, right) = (-width / 2, (width / 2) - 8);
            return row.Attach(new RankingRow
            {
                Back = row,
                Medal = row.Sprite("Medal", "", left + 53, 1, 48, 58),
                RankLabel = row.Label("Place", left + 54, 1, 86, Style.Bold(25, Palette.Ink) with { MinScale = 0.6f }),
                Photo = row.Photo("Photo", left + 136, 1, 58, "stone"),
                Flag = row.Sprite("Flag", "", left + 196, 1, 46, 31),
                NickName = row.Label(
                    "NickName", left + 230, 1, width - 408, Style.Bold(23, Palette.Ink).ForNames(0.64f), "",
                    TextAlign.Left),
                Icon = row.Sprite("Icon", "ico_trophy", right - 136, 1, 38, 38),
                Value = row.Label(
                    "Value", right - 10, 1, 102, Style.Bold(21, Palette.Ink) with { MinScale = 0.7f }, "", TextAlign.Right),
            });
        }
    }
}

public sealed class RankingRow : Component
{
    /// <summary>Width of the space between the name and the value, which contains the reward box.</summary>
    public float RewardBoxWidth
    {
        get;
        set
        {
            NickName.Width += field - value;
            field = value;
        }
    }

    /// <summary>Whether the row shows a rank. Without a rank, the photo and the name move to the left.</summary>
    public bool HasRank
    {
        get;
        set
        {
            const float room = 74;
            RankLabel.SetActive(value && !Medal.IsActiveSelf);
            if (field == value)
                return;
            field = value;
            var shift = value ? room : -room;
            foreach (var part in (ReadOnlySpan<SceneObject>)[Photo.Owner, Flag, NickName])
                part.LocalPosition += new Vector3(shift, 0, 0);
            NickName.Width -= shift;
        }
    } = true;

    public required Image Back { get; init; }
    public required Image Medal { get; init; }
    public required Label RankLabel { get; init; }
    public required PhotoUI Photo { get; init; }
    public required Image Flag { get; init; }
    public required Label NickName { get; init; }
    public required Image Icon { get; init; }
    public required Label Value { get; init; }

    /// <summary>Shows or hides the flag. Without a flag, the name takes up its space.</summary>
    public void ShowFlag(string country, bool isShown)
    {
        const float room = 44;
        if (isShown)
            Flag.SetFlag(country);
        if (isShown == Flag.IsActiveSelf)
            return;
        Flag.SetActive(isShown);
        var shift = isShown ? room : -room;
        NickName.LocalPosition += new Vector3(shift, 0, 0);
        NickName.Width -= shift;
    }

    /// <param name="rank">The rank, or 0 if there is none. The first three ranks are shown as medals.</param>
    public void SetRank(int rank, bool isOwn) => SetRank(Back, Medal, RankLabel, rank, isOwn, NickName, Value);

    /// <summary>Shows a rank on any kind of row, for example a country's row.</summary>
    /// <param name="labels">The texts on the row, which get the colours of the player's own row or of other rows.</param>
    public static void SetRank(
        Image back, Image medal, Label number, int rank, bool isOwn, params ReadOnlySpan<Label> labels)
    {
        back.SpriteName = Common.GetSpriteNameRankingBack(rank, isOwn);
        Common.SetSpriteMedal(rank, medal);
        number.SetActive(!medal.IsActiveSelf);
        if (rank > 0)
            number.Show(rank);
        else
            number.Text = "-";
        foreach (var label in (ReadOnlySpan<Label>)[number, .. labels])
        {
            label.Style =
                label.Style with { Color = isOwn ? Color.White : Palette.Ink, Outline = isOwn ? Palette.Ink : Color.Clear };
        }
    }
}
