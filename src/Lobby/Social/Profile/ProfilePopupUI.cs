using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The popup with a player's profile. On their own profile, players can change their name and picture.</summary>
public sealed class ProfilePopupUI : Component, IPlayerDataListener
{
    public const string Path = "UI/Prefabs/LobbyUI/ProfilePopupUI";
    const int MostTrophies = 9_999_999;

    /// <summary>Time until the batter appears, in seconds. The popup's opening animation has ended by then.</summary>
    const float BatterDelay = 0.25f;

    const float FadeTime = 0.2f;

    bool isOwn;

    public required PhotoUI Photo { get; init; }
    public required Label NickName { get; init; }
    public required Button BtnNicknameEdit { get; init; }
    public required Button BtnPhotoChange { get; init; }

    /// <summary>The player's photo. A click has the same effect as <see cref="BtnPhotoChange"/>.</summary>
    public required Button BtnPhotoChange2 { get; init; }

    public required BatterModelView Batter { get; init; }
    public required Image StadiumTexture { get; init; }
    public required Label StadiumName { get; init; }

    public required StatisticTile League { get; init; }
    public required StatisticTile Trophies { get; init; }
    public required StatisticTile GlobalRank { get; init; }

    /// <summary>The medal for players who had rank 1, 2 or 3 in the last season of the world ranking.</summary>
    public required Image GlobalRankSprite { get; init; }

    public required PlayerStatisticsPanel Record { get; init; }

    public static void OpenOwn() => Open(User.ProfileData, isOwn: true);

    /// <summary>Requests a player's profile and opens it. Does nothing if the ID is 0.</summary>
    public static void Open(long suid)
    {
        if (suid <= 0)
            return;
        Web.Request(new ProfileInfoGetReq { Suid = suid }, answer =>
        {
            if (answer.ProfileInfo is { } profile)
                Open(profile, suid == User.Suid);
        });
    }

    public void Setting(ProfileInfo data, bool isOwn)
    {
        this.isOwn = isOwn;
        Show(data);
        StartCoroutine(LoadCharacter(isOwn ? User.GetCurrentBatterCard() : UserSlimData.FindBatter(data)));
    }

    public void OnPlayerDataChanged()
    {
        if (isOwn)
            Show(User.ProfileData);
    }

    void Show(ProfileInfo data)
    {
        if (isOwn)
        {
            TakeOwnValues(data);
            Photo.SettingOwn();
        }
        else
        {
            Photo.Setting(data);
        }
        NickName.Width = isOwn ? ProfilePopupLayout.NameWidth : ProfilePopupLayout.WideName;
        NickName.Text = data.Nickname ?? "";
        foreach (var button in new[] { BtnNicknameEdit, BtnPhotoChange })
            button.SetActive(isOwn);
        BtnPhotoChange2.IsEnabled = isOwn;

        ShowLeague(data.LeagueGrade);
        Trophies.Value.Show(Math.Min(data.Trophy, MostTrophies));
        ShowGlobalRank(data.PreviousGlobalRank);
        Record.Show(data, isOwn);
        ShowPark(data.StadiumId);
    }

    public void PhotoSetting() => Photo.SettingOwn();

    protected override void OnCreated()
    {
        BtnNicknameEdit.Clicked = () => UIManager.Instance.Create(UIPanelName.Popup, NicknamePopupUI.Path);
        BtnPhotoChange.Clicked = BtnPhotoChange2.Clicked = () => PhotoChangePopupUI.Open(this);
    }

    static void Open(ProfileInfo data, bool isOwn) =>
        UIManager.Instance.Create<ProfilePopupUI>(UIPanelName.Popup, Path)!.Setting(data, isOwn);

    /// <summary>Updates the name, trophies and league in the player's own profile, which may be outdated.</summary>
    static void TakeOwnValues(ProfileInfo data)
    {
        data.Nickname = User.NickName;
        data.Trophy = User.Trophy;
        data.LeagueGrade = User.ProfileData.LeagueGrade;
    }

    void ShowLeague(LeagueGrade grade)
    {
        if (Tables.LeagueGradeTable.Get(grade) is not { } league)
            return;
        League.Picture.SetPicture(league.EmblemPath);
        League.Value.Show((SysMessageType)league.LeagueNameId);
        if (league.BonusCard > 0)
            League.CaptionLabel.Show(SysMessageType.Userprofile_CardBonus, league.CardBonusPercent);
        else
            League.CaptionLabel.Show(SysMessageType.Ranking_League);
    }

    void ShowGlobalRank(int rank)
    {
        GlobalRank.Picture.SetPicture(Common.GetStringGlobalSymbol(rank));
        Common.SetSpriteRank(rank, GlobalRankSprite);
        if (GlobalRankSprite.IsActiveSelf)
            (GlobalRank.Picture.LocalPosition, GlobalRank.Picture.Size) = (new(-43, 28, 0), new(108, 93));
        GlobalRank.Value.SetActive(!GlobalRankSprite.IsActiveSelf);
        GlobalRank.Value.Text = Common.GetRankingStr(rank);
    }

    void ShowPark(int stadiumId)
    {
        if (Tables.BaseballStadiumTable.Get(stadiumId) is not { } park)
            return;
        StadiumTexture.SetPicture(park.Backdrop);
        StadiumName.Show((SysMessageType)park.StadiumNameId);
    }

    IEnumerator<Wait> LoadCharacter(UserBatterCard? card)
    {
        if (card is null)
            yield break;
        Batter.View.Hide();
        yield return Wait.Seconds(BatterDelay);
        Batter.View.Show();
        Batter.Show(card);
        Batter.View.Alpha = 0;
        Batter.View.FadeTo(1, FadeTime);
    }
}
