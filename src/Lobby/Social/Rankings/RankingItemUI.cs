using Engine;
using SwingvaleTable;

/// <summary>A row of a ranking. It can show any <see cref="RankItem"/>, and creates the widgets when first needed.</summary>
public sealed class RankingItemUI : Component
{
    PlayerLook? player;
    NationLook? nation;
    DividerLook? divider;
    Widget? seat;
    EmptyListPlaceholder? welcome;
    Widget? signIn;
    RankItem? shown;

    public required Widget Row { get; init; }

    public bool HasItem => shown is not null;

    /// <summary>Shows an explanation of a reward box. Called with the box's widget and its data.</summary>
    public required Action<Widget, RewardBasic> Explain { get; init; }

    /// <summary>Called with a country's code when the player selects that country.</summary>
    public required Action<string> ShowMembers { get; init; }

    public void Setting(RankItem item)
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
            case RankedPlayer one:
                Show(player ??= RankingItemLayout.Player(Row, OnClickProfile, OnClickBox), one.WithCurrentProfile());
                break;
            case RankedNation country:
                Show(nation ??= RankingItemLayout.Nation(Row, () => ShowMembers(((RankedNation)shown!).Country)), country);
                break;
            case RankDivider line:
                Show(divider ??= RankingItemLayout.Divider(Row), line);
                Row.MoveToFront();
                break;
            case FreeFriendRow:
                seat ??= RankingItemLayout.FreeFriend(Row);
                seat.Show();
                break;
            case FriendsPictureRow:
                const float fullHeight = 420, lower = 34;
                welcome ??= RankingItemLayout.Welcome(Row);
                welcome.Owner.Show();
                welcome.Owner.LocalScale = new(item.Height / fullHeight);
                welcome.Owner.LocalPosition = new(0, -lower * item.Height / fullHeight, 0);
                break;
            case SignInRow:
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

    /// <summary>Updates the player's own row, because they may have changed their name or picture in a popup.</summary>
    void ShowOwn()
    {
        if (shown is RankedPlayer { IsOwn: true })
            Setting(shown);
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
        row.PrizeRoom = player.Box is null ? 0 : RankingItemLayout.BoxRoom;
        row.SetPlace(player.Place, player.IsOwn);
        if (player is { IsOwn: false, LeagueChange: not 0 })
            row.Place.Style = row.Place.Style with { Color = player.LeagueChange > 0 ? Palette.WallGreen : Palette.CoralShade };
        row.HasPlace = player is not { IsFriend: true, Place: 0 }; // without a rank if there is no other friend to compare with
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

    static void Show(NationLook look, RankedNation nation)
    {
        look.Root.Show();
        RankRow.SetPlace(
            look.Back, look.Medal, look.Place, nation.Place, nation.IsOwn, look.CountryName, look.Trophy);
        look.Flag.Picture = CountriesFlags.LoadFlagTexture(nation.Country);
        look.CountryName.Text = CountriesFlags.NameOf(nation.Country);
        look.Trophy.Show(nation.Trophy);
    }

    static void Show(DividerLook look, RankDivider line)
    {
        look.Root.Show();
        var (tag, sign, color, text) = line.Kind switch
        {
            RankDividerKind.Promotion => ("tag_mint", "sign_up", Palette.Mint, TextOf(SysMessageType.Ranking_PromotionLine)),
            RankDividerKind.Demotion => ("tag_coral", "sign_down", Palette.Coral, TextOf(SysMessageType.Ranking_DemotionLine)),
            _ => (
                "tag_stone", "", Palette.Stone, TextOf(SysMessageType.Ranking_PlacesBetween, line.Gap.ToString("n0"))),
        };
        look.Tag.SpriteName = tag;
        look.Sign.SpriteName = sign;
        look.Stitches.Color = color;
        look.Words.Text = text;
        look.Words.LocalPosition = new(sign.Length > 0 ? RankingItemLayout.AfterSign : 0, 0, 0);
        look.Sign.Color = line.Kind is RankDividerKind.Promotion or RankDividerKind.Demotion ? Color.White : Palette.Ink;
        look.Words.Style = look.Words.Style.In(look.Sign.Color);
    }
}

public sealed record PlayerLook(Widget Root, RankRow Row, Image Box);

public sealed record NationLook(Widget Root, Image Back, Image Medal, Label Place, Image Flag, Label CountryName, Label Trophy);

public sealed record DividerLook(Widget Root, Image Tag, Image Sign, Label Words, StitchLine Stitches);
