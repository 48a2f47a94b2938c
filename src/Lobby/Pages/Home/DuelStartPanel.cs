using Engine;
using SwingvaleTable;

/// <summary>The home page's panel for starting a duel in one of the open ballparks.</summary>
public sealed class DuelStartPanel : Component
{
    readonly List<BaseballStadium> parks = [];
    int index;

    public required CroppedPicture ParkPicture { get; init; }
    public required Label ParkNameLabel { get; init; }
    public required Label WinTrophy { get; init; }
    public required Label WinGold { get; init; }
    public required Label EntranceFee { get; init; }
    public required Button StartButton { get; init; }

    /// <summary>Sparkles around the play button, shown after the tutorial and the missions for new players.</summary>
    public required SparkleEffect PlayEffect { get; init; }

    public required Button ModesButton { get; init; }

    /// <summary>The mark on <see cref="ModesButton"/>, shown while a game mode has an unclaimed reward.</summary>
    public required Widget IsRewardObject { get; init; }

    public required Button PreviousButton { get; init; }
    public required Button BtnNext { get; init; }
    public required Image[] PageMarks { get; init; }

    public required Widget PagesBack { get; init; }

    BaseballStadium Park => parks[index];

    /// <summary>
    /// Updates the panel and selects a ballpark, usually the one that the player chose last. If the player has too little gold
    /// for that ballpark, a cheaper one is selected if possible.
    /// </summary>
    public void Setting()
    {
        parks.Clear();
        parks.AddRange(ParkSelection.All.Where(ParkSelection.IsOpen));
        Owner.SetActive(parks.Count > 0);
        SetRewardAble();
        SetPlayEffect();
        if (parks.Count == 0)
            return;
        index = Math.Max(0, parks.IndexOf(ParkSelection.All[ParkSelection.Index]));
        if (!ParkSelection.CanSuggest(Park))
            index = Math.Max(0, parks.FindLastIndex(ParkSelection.CanSuggest));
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
        StartButton.Clicked = OnClickStart;
        ModesButton.Clicked = () => LobbyController.Current?.OpenModes();
        PreviousButton.Clicked = () => ChangePark(-1);
        BtnNext.Clicked = () => ChangePark(1);
    }

    void ChangePark(int step)
    {
        index = (index + step + parks.Count) % parks.Count;
        ParkSelection.Index = ParkSelection.All.IndexOf(Park);
        ShowPark();
        ParkPicture.Picture.Alpha = 0.2f;
        ParkPicture.Picture.FadeTo(1, 0.2f);
        ParkNameLabel.Pop(1.15f);
        ((Widget)WinGold.Parent!).Pop(1.15f);
    }

    void ShowPark()
    {
        if (Owner.IsActiveInTree)
            LobbyController.Current?.BackUI.SetPark(Park.StadiumResource);
        ParkPicture.Show(Park.Picture);
        ParkNameLabel.Show((SysMessageType)Park.StadiumNameId);
        ParkSelection.ShowTrophiesToWin(Park, WinTrophy);
        EntranceFee.Show(Park.EntranceFee);
        WinGold.Show(Park.WinGold);
        PreviousButton.SetActive(parks.Count > 1);
        BtnNext.SetActive(parks.Count > 1);
        PageMarks.ShowPage(index, parks.Count);
        PagesBack.SetActive(parks.Count > 1);
        PagesBack.Width = parks.Count * GaugeWidgetExtensions.PageMarkDistance + 18;
    }

    void OnClickStart() => DuelLauncher.Begin(Park);
}
