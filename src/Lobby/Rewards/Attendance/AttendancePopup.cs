using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// The attendance calendar, with a gift for each day on which the player logs in. After the player has claimed today's gift,
/// the calendar closes by itself.
/// </summary>
public sealed class AttendancePopup : Component, IPlayerDataListener
{
    public const string Path = "UI/Prefabs/LobbyUI/Attendance";

    const float CloseDelay = 1.5f;

    int firstDay;

    /// <summary>Whether today's gift is being requested or shown.</summary>
    bool isReward;

    public required BatterModelView Batter { get; init; }

    /// <summary>The visible days of the calendar.</summary>
    public required AttendanceItem[] AttendanceItems { get; init; }

    public required Button RewardBtn { get; init; }
    public required Button CloseBtn { get; init; }

    /// <summary>The time until a new calendar begins.</summary>
    public required Label RefreshTimeLb { get; init; }

    public required Label NextGiftTimeLabel { get; init; }

    AttendanceInfo? Today => User.AttendanceInfos.ElementAtOrDefault(User.AttendanceCount);

    /// <summary>Disables the back key, so that the calendar isn't closed before the gift has been claimed.</summary>
    protected override void OnStarted() => Owner.Get<PopupBase>()?.SetBackKeyAction(PopupBase.BackKeyAction.None);

    protected override void OnCreated()
    {
        RewardBtn.Clicked = OnClickReward;
        CloseBtn.Clicked = Owner.Destroy;
        Batter.Show(User.GetCurrentBatterCard());
        RefreshTimeLb.Parent!.Hide();
        OnPlayerDataChanged();
        this.CountDown(User.AttendanceRewardTime, left => NextGiftTimeLabel.Text = Common.GetRemindTimeStr(left));
    }

    /// <summary>Updates the days and the buttons.</summary>
    public void OnPlayerDataChanged()
    {
        if (!this.Alive())
            return;
        ShowDays();
        ShowButtons();
    }

    /// <summary>Closes the calendar, unless a gift is being claimed.</summary>
    public void ClosePopup()
    {
        if (!isReward)
            Owner.Destroy();
    }

    void ShowDays()
    {
        var days = User.AttendanceInfos;
        var last = Math.Max(0, days.Count - 1);
        firstDay = Math.Min(User.AttendanceCount, last) / AttendanceItems.Length * AttendanceItems.Length;
        for (var i = 0; i < AttendanceItems.Length; i++)
        {
            var day = firstDay + i;
            AttendanceItems[i].Owner.SetActive(day < days.Count);
            if (day < days.Count)
            {
                AttendanceItems[i].Setting(
                    days[day], day, day < User.AttendanceCount, day == User.AttendanceCount && User.AttendanceReward);
            }
        }
    }

    void ShowButtons()
    {
        var canCollect = User.AttendanceReward && Today is not null;
        RewardBtn.SetActive(canCollect);
        CloseBtn.SetActive(!canCollect);
        var hasNext = Today is not null && !User.AttendanceReward && !User.AttendanceRewardTime.IsOver;
        NextGiftTimeLabel.Parent!.SetActive(hasNext);
        ShowNewBoard(!User.AttendanceRefreshTime.IsOver);
    }

    /// <summary>Shows or hides the time until a new calendar begins.</summary>
    void ShowNewBoard(bool isComing)
    {
        var strip = RefreshTimeLb.Parent!;
        if (strip.IsActiveSelf == isComing)
            return;
        strip.SetActive(isComing);
        if (isComing)
            this.CountDown(User.AttendanceRefreshTime, left => RefreshTimeLb.Text = Common.GetRemindTimeStr(left));
    }

    void OnClickReward()
    {
        if (Today is not { } gift)
            return;
        var tile = AttendanceItems[User.AttendanceCount - firstDay];
        RewardBtn.Hide();
        isReward = true;
        this.Ask(
            new AttendanceRewardGetReq(),
            answer =>
            {
                ShowButtons();
                SingleRewardPresenter.Open(answer, gift, tile.ItemIcon, () => Stamp(tile));
            },
            failed: () =>
            {
                isReward = false;
                OnPlayerDataChanged();
            });
    }

    void Stamp(AttendanceItem tile)
    {
        if (!this.Alive())
            return;
        tile.PlayStamp();
        Batter.Play("Lobby_Victory");
        After(CloseDelay, Owner.Destroy);
    }
}
