using Engine;
using SwingvaleTable;

/// <summary>
/// A row of any ranking: a player, a country, a line between places, or a free seat. Each look is built when it is first needed.
/// </summary>
public sealed class RankingItemUI : Component
{
    PlayerLook? player;
    NationLook? nation;
    DividerLook? divider;
    Widget? seat;
    RankItem? shown;

    public required Widget Row { get; init; }

    /// <summary>Explains a box; it is told which row's.</summary>
    public required Action<Widget, RewardBasic> Explain { get; init; }

    /// <summary>Told with a country whose players are to be seen.</summary>
    public required Action<string> ShowMembers { get; init; }

    public void Setting(RankItem item)
    {
        shown = item;
        player?.Root.Hide();
        nation?.Root.Hide();
        divider?.Root.Hide();
        seat?.Hide();
        switch (item)
        {
            case RankedPlayer one:
                Show(player ??= RankingItemLayout.Player(Row, OnClickProfile, OnClickBox), one);
                break;
            case RankedNation country:
                Show(nation ??= RankingItemLayout.Nation(Row, () => ShowMembers(((RankedNation)shown!).Country)), country);
                break;
            case RankDivider line:
                Show(divider ??= RankingItemLayout.Divider(Row), line);
                break;
            default:
                (seat ??= RankingItemLayout.Seat(Row)).Show();
                break;
        }
    }

    void OnClickProfile() => ProfilePopupUI.Open(((RankedPlayer)shown!).Suid);

    void OnClickBox()
    {
        if (shown is RankedPlayer { Box: { } box })
            Explain(player!.Box, box);
    }

    static void Show(PlayerLook look, RankedPlayer player)
    {
        look.Root.Show();
        var row = look.Row;
        row.Tail = player.IsGold || player.IsPoints ? RankingItemLayout.Tail : RankingItemLayout.ShortTail;
        row.SetPlace(player.Place, player.IsOwn);
        row.Photo.Setting(player.Country, player.IsNationalTeam, player.IsOwn ? UserData.Instance.Photo : null, player.PhotoUrl);
        row.Flag.Picture = CountriesFlags.LoadFlagTexture(player.Country);
        row.NickName.Text = player.Name;
        var hidesValue = player is { IsFriend: true, Value: 0 };
        row.Icon.SetActive(!hidesValue && !player.IsPoints);
        row.Icon.SpriteName = player.IsGold ? "ico_gold" : "ico_trophy";
        if (hidesValue)
            row.Value.Text = "-";
        else
            row.Value.Show(player.Value);
        look.Box.SetActive(player.Box is not null);
        if (player.Box is { } box)
            look.Box.SetPicture(box.Picture);
    }

    static void Show(NationLook look, RankedNation nation)
    {
        look.Root.Show();
        look.Back.SpriteName = Common.GetSpriteNameRankingBack(nation.Place, nation.IsOwn);
        Common.SetSpriteMedal(nation.Place, look.Medal);
        look.Place.SetActive(!look.Medal.ActiveSelf);
        look.Place.Show(nation.Place);
        look.Flag.Picture = CountriesFlags.LoadFlagTexture(nation.Country);
        look.CountryName.Text = CountriesFlags.NameOf(nation.Country);
        look.Trophy.Show(nation.Trophy);
        foreach (var label in (ReadOnlySpan<Label>)[look.Place, look.CountryName, look.Trophy])
        {
            label.Style = label.Style with
            {
                Color = nation.IsOwn ? Color.White : Palette.Ink,
                Outline = nation.IsOwn ? Palette.Ink : Color.Clear,
            };
        }
    }

    static void Show(DividerLook look, RankDivider line)
    {
        look.Root.Show();
        var (color, sign) = line.Kind switch
        {
            RankDividerKind.Promotion => ("mint", "sign_up"),
            RankDividerKind.Demotion => ("coral", "sign_down"),
            _ => ("stone", "sign_friends"),
        };
        look.Tag.SpriteName = "tag_" + color;
        look.Sign.SpriteName = sign;
        look.Stitches.Color = line.Kind switch
        {
            RankDividerKind.Promotion => Palette.Mint,
            RankDividerKind.Demotion => Palette.Coral,
            _ => Palette.Stone,
        };
        if (line.Kind == RankDividerKind.Gap)
        {
            look.Words.Text = $"{line.Gap:n0}";
        }
        else
        {
            look.Words.Text = TableManager.Instance.SysMessageTable.GetText(
                line.Kind == RankDividerKind.Promotion
                    ? SysMessageType.Ranking_PromotionLine
                    : SysMessageType.Ranking_DemotionLine);
        }
    }
}


public sealed record PlayerLook(Widget Root, RankRow Row, Image Box);

public sealed record NationLook(Widget Root, Image Back, Image Medal, Label Place, Image Flag, Label CountryName, Label Trophy);

public sealed record DividerLook(Widget Root, Image Tag, Image Sign, Label Words, StitchLine Stitches);
