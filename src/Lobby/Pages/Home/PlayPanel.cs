using Engine;
using SwingvaleTable;

/// <summary>The home page's panel for starting a duel in one of the open ballparks.</summary>
public sealed class PlayPanel : Component
{
    readonly List<BaseballStadium> parks = [];
    int index;

    public required CroppedPicture Window { get; init; }
    public required Label ParkName { get; init; }
    public required Label WinTrophy { get; init; }
    public required Label WinGold { get; init; }
    public required Label EntranceFee { get; init; }
    public required Button BtnStart { get; init; }

    /// <summary>Flashes around the play button, once the tutorial and the missions for new players are completed.</summary>
    public required SparkleEffect PlayEffect { get; init; }

    public required Button BtnModes { get; init; }

    /// <summary>The mark on <see cref="BtnModes"/>, shown while a game mode has an unclaimed reward.</summary>
    public required Widget IsRewardObject { get; init; }

    public required Button BtnBefore { get; init; }
    public required Button BtnNext { get; init; }
    public required Image[] PageMarks { get; init; }

    public required Widget PagesBack { get; init; }

    BaseballStadium Park => parks[index];

    /// <summary>
    /// Updates the panel and selects a ballpark: the last one that the player chose, or else the highest one that is open. If the
    /// player can't afford that one, the highest affordable ballpark is selected.
    /// </summary>
    public void Setting()
    {
        parks.Clear();
        parks.AddRange(ParkChoice.All.Where(ParkChoice.IsOpen));
        Owner.SetActive(parks.Count > 0);
        SetRewardAble();
        SetPlayEffect();
        if (parks.Count == 0)
            return;
        index = Math.Max(0, parks.IndexOf(ParkChoice.All[ParkChoice.Index]));
        if (!ParkChoice.CanSuggest(Park))
            index = Math.Max(0, parks.FindLastIndex(ParkChoice.CanSuggest));
        ShowPark();
    }

    public void SetRewardAble() =>
        IsRewardObject.SetActive(User.IsChallengeReward || User.IsBattleRoyaleReward || User.IsMaxTrophyReward);

    public void SetPlayEffect() => PlayEffect.Set(
        TutorialManager.TutorialStepServer >= TutorialStepServer.AssignRookieEnd && !User.OpeningMissionEnable
            ? (int)GradeType.Legend
            : 0);

    protected override void OnCreated()
    {
        BtnStart.Clicked = OnClickStart;
        BtnModes.Clicked = () => LobbyController.Current?.OpenModes();
        BtnBefore.Clicked = () => ChangePark(-1);
        BtnNext.Clicked = () => ChangePark(1);
    }

    void ChangePark(int step)
    {
        index = (index + step + parks.Count) % parks.Count;
        ParkChoice.Index = ParkChoice.All.IndexOf(Park);
        ShowPark();
        Window.Picture.Alpha = 0.2f;
        Window.Picture.FadeTo(1, 0.2f);
        ParkName.Pop(1.15f);
        ((Widget)WinGold.Parent!).Pop(1.15f);
    }

    void ShowPark()
    {
        if (Owner.ActiveInTree) // other pages choose their own background
            LobbyController.Current?.BackUI.SetPark(Park.StadiumResource);
        Window.Show(Park.Picture);
        ParkName.Show((SysMessageType)Park.StadiumNameId);
        ParkChoice.ShowTrophiesToWin(Park, WinTrophy);
        EntranceFee.Show(Park.EntranceFee);
        WinGold.Show(Park.WinGold);
        BtnBefore.SetActive(parks.Count > 1);
        BtnNext.SetActive(parks.Count > 1);
        PageMarks.ShowPage(index, parks.Count);
        PagesBack.SetActive(parks.Count > 1);
        PagesBack.Width = parks.Count * KitGauges.PageStep + 18;
    }

    void OnClickStart() => DuelEntry.Begin(Park);
}
