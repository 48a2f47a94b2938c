using Engine;
using SwingvaleTable;

/// <summary>The lobby's first page: the own batter, the purse, and the way into a duel.</summary>
public sealed class LobbyHomeUI : Component
{
    const float CountTime = 1;

    readonly List<BaseballStadium> parks = [];
    int index;

    public required Image Ground { get; init; }
    public required BatterView Batter { get; init; }
    public required PhotoUI Photo { get; init; }
    public required Label NickName { get; init; }
    public required Label Trophies { get; init; }
    public required Label Gold { get; init; }
    public required Label Jewel { get; init; }
    public required CoinFlight Coins { get; init; }
    public required Button BtnOption { get; init; }
    public required ParkCard Card { get; init; }
    public required Button BtnStart { get; init; }

    static UserData User => UserData.Instance;

    BaseballStadium Park => parks[index];

    /// <summary>Shows the player as he is now.</summary>
    public void Refresh()
    {
        NickName.Text = User.NickName;
        Batter.Show(User.GetCurrentBatterCard());
        Photo.Setting(User.Country, User.ProfileData.IsNationalTeam, User.Photo, User.PhotoUrl);
        if (User.PhotoUrl.Length == 0)
            Photo.SetFace(Batter.Style);
        Gold.Show(User.Gold - User.GoldAni.Num);
        Jewel.Show(User.Jewel - User.JewelAni.Num);
        Trophies.Show(User.Trophy - User.TrophyAni.Num);

        parks.Clear();
        parks.AddRange(TableManager.Instance.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)
            .Where(park => User.Stadiums.Exists(open => open.StadiumId == park.StadiumId)));
        index = FindBestPark();
        ShowPark();
    }

    /// <summary>Counts up what a match has brought, while it flies into the purse.</summary>
    public void ShowGains()
    {
        if (User.GoldAni.Num > 0)
            Coins.Fly(Ground, (Widget)Gold.Parent!);
        if (User.JewelAni.Num > 0)
            Coins.FlyGems(Ground, (Widget)Jewel.Parent!);
        Count(Gold, User.GoldAni, User.Gold);
        Count(Jewel, User.JewelAni, User.Jewel);
        Count(Trophies, User.TrophyAni, User.Trophy);
    }

    protected override void OnCreated()
    {
        BtnStart.Clicked = OnClickStart;
        BtnOption.Clicked = () => UIManager.Instance.Create(UIPanelName.Popup, "UI/Prefabs/LobbyUI/OptionPopupUI");
        Card.BtnBefore.Clicked = () => Leaf(-1);
        Card.BtnNext.Clicked = () => Leaf(1);
    }

    static void Count(Label label, GetAni gain, long total)
    {
        if (gain.Num != 0)
        {
            NumberCounter.Begin(label, total - gain.Num, total, CountTime);
            label.Pop();
        }
        gain.Reset();
    }

    /// <summary>The one that was played last; else the highest that the purse allows.</summary>
    int FindBestPark()
    {
        var remembered = Global.Instance.StadiumIndex_1vs1;
        return remembered >= 0 && remembered < parks.Count
            ? remembered
            : Math.Max(0, parks.FindLastIndex(park => park.EntranceFee <= User.Gold));
    }

    void Leaf(int step)
    {
        index = (index + step + parks.Count) % parks.Count;
        Global.Instance.StadiumIndex_1vs1 = index;
        ShowPark();
    }

    void ShowPark()
    {
        Ground.SetPicture("Texture/StadiumImage/BG_" + Park.StadiumResource);
        Card.Show(Park, index, parks.Count);
    }

    void OnClickStart()
    {
        if (User.Gold < Park.EntranceFee)
        {
            var text = TableManager.Instance.SysMessageTable.GetText(SysMessageType.Match_GoldShortage);
            UIManager.Instance.CreateDefaultPopup("", text, DefaultPopupUI.ButtonType.OK, destroyCallback: Global.Instance.GoGoldShop);
            return;
        }
        InGameManager.Instance.SelectBaseballStadiumId = Park.StadiumId;
        UIManager.Instance.Create<LobbyBattlePopupUI>(UIPanelName.Popup, LobbyBattlePopupUI.Path, withBack: false)!.Setting(null);
    }
}
