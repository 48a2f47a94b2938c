using Engine;
using SwingvaleTable;

/// <summary>A row of a ranking, which can show any <see cref="RankingEntry"/>.</summary>
public sealed class RankingItemUI : Component
{
    PlayerRowWidgets? player;
    CountryRowWidgets? nation;
    DividerRowWidgets? divider;
    Widget? seat;
    EmptyListPlaceholder? welcome;
    Widget? signIn;
    RankingEntry? shown;

    public required Widget Row { get; init; }

    public bool HasItem => shown is not null;

    /// <summary>Shows an explanation of a reward box. Called with the box's widget and its data.</summary>
    public required Action<Widget, RewardBasic> Explain { get; init; }

    /// <summary>Called with a country's code when the player selects that country.</summary>
    public required Action<string> ShowMembers { get; init; }

    public void Setting(RankingEntry item)
    {
        shown = item;
        player?.Root.Hide();
        nation?.Root.Hide();
        divider?.Root.Hide();
        seat?.Hide();
        welcome?.Owner.Hide();
        signIn?.Hide();
        switch (item)
        {
            case PlayerRankingEntry one:
                Show(player ??= RankingItemLayout.Player(Row, OnClickProfile, OnClickBox), one.WithCurrentProfile());
                break;
            case CountryRankingEntry country:
                Show(nation ??= RankingItemLayout.Nation(Row, () => ShowMembers(((CountryRankingEntry)shown!).Country)), country);
                break;
            case RankingDivider line:
                Show(divider ??= RankingItemLayout.Divider(Row), line);
                Row.MoveToFront();
                break;
            case InviteFriendRow:
                seat ??= RankingItemLayout.InviteFriend(Row);
                seat.Show();
                break;
            case FriendsPlaceholderRow:
                const float fullHeight = 420, lower = 34;
                welcome ??= RankingItemLayout.FriendsPicture(Row);
                welcome.Owner.Show();
                welcome.Owner.LocalScale = new(item.Height / fullHeight);
                welcome.Owner.LocalPosition = new(0, -lower * item.Height / fullHeight, 0);
                break;
            case SocialSignInRow:
                signIn ??= RankingItemLayout.SignIn(Row);
                signIn.Show();
                break;
        }
    }

    protected override void OnShown() => UIManager.Instance.PopupClosed += ShowOwn;

    protected override void OnHidden()
    {
        if (UIManager.IsValidInstance())
            UIManager.Instance.PopupClosed -= ShowOwn;
    }

    /// <summary>Updates the player's own row after a popup has closed, because the name or picture may have changed.</summary>
    void ShowOwn()
    {
        if (shown is PlayerRankingEntry { IsOwn: true })
            Setting(shown);
    }

    void OnClickProfile() => ProfilePopupUI.Open(((PlayerRankingEntry)shown!).Suid);

    void OnClickBox()
    {
        if (shown is PlayerRankingEntry { Box: { } box })
            Explain(player!.Box, box);
    }

    static void Show(PlayerRowWidgets look, PlayerRankingEntry player)
    {
        look.Root.Show();
        var row = look.Row;
        row.RewardBoxWidth = player.Box is null ? 0 : RankingItemLayout.BoxRoom;
        row.SetRank(player.Rank, player.IsOwn);
        if (player is { IsOwn: false, LeagueChange: not 0 })
        {
            row.RankLabel.Style =
                row.RankLabel.Style with { Color = player.LeagueChange > 0 ? Palette.WallGreen : Palette.CoralShade };
        }

        row.HasRank = player is not { IsFriend: true, Rank: 0 }; // players without friends have no rank in the friends ranking
        row.Photo.Setting(player.Country, player.IsNationalTeam, player.IsOwn ? User.Photo : null, player.PhotoUrl);
        row.ShowFlag(player.Country, !player.IsFlagHidden);
        row.NickName.Text = player.Name;
        var hidesValue = player is { IsFriend: true, Value: 0 };
        row.Icon.SetActive(!hidesValue && !player.IsPoints);
        row.Icon.SpriteName = player.IsGold ? "ico_gold" : "ico_trophy";
        if (hidesValue)
            row.Value.Text = "-";
        else
            row.Value.Show(player.Value);
        look.Box.LocalPosition = look.Box.LocalPosition with { X = RankingItemLayout.BoxX + (player.IsPoints ? 38 : 0) };
        look.Box.SetActive(player.Box is not null);
        if (player.Box is { } box)
            look.Box.SetPicture(box.Picture);
    }

    static void Show(CountryRowWidgets look, CountryRankingEntry nation)
    {
        look.Root.Show();
        RankingRow.SetRank(
            look.Back, look.Medal, look.RankLabel, nation.Rank, nation.IsOwn, look.CountryName, look.Trophy);
        look.Flag.Picture = CountriesFlags.LoadFlagTexture(nation.Country);
        look.CountryName.Text = CountriesFlags.GetName(nation.Country);
        look.Trophy.Show(nation.Trophy);
    }

    static void Show(DividerRowWidgets look, RankingDivider line)
    {
        look.Root.Show();
        var (tag, sign, color, text) = line.Kind switch
        {
            RankingDividerKind.Promotion => ("tag_mint", "sign_up", Palette.Mint, TextOf(SysMessageType.Ranking_PromotionLine)),
            RankingDividerKind.Demotion => ("tag_coral", "sign_down", Palette.Coral, TextOf(SysMessageType.Ranking_DemotionLine)),
            _ => (
                "tag_stone", "", Palette.Stone, TextOf(SysMessageType.Ranking_PlacesBetween, line.Gap.ToString("n0"))),
        };
        look.Tag.SpriteName = tag;
        look.Sign.SpriteName = sign;
        look.Stitches.Color = color;
        look.Words.Text = text;
        look.Words.LocalPosition = new(sign.Length > 0 ? RankingItemLayout.AfterSign : 0, 0, 0);
        look.Sign.Color = line.Kind is RankingDividerKind.Promotion or RankingDividerKind.Demotion ? Color.White : Palette.Ink;
        look.Words.Style = look.Words.Style.WithColor(look.Sign.Color);
    }
}

public sealed record PlayerRowWidgets(Widget Root, RankingRow Row, Image Box);

public sealed record CountryRowWidgets(
    Widget Root, Image Back, Image Medal, Label RankLabel, Image Flag, Label CountryName, Label Trophy);

public sealed record DividerRowWidgets(Widget Root, Image Tag, Image Sign, Label Words, StitchedDivider Stitches);
