using Engine;
using SwingvaleTable;

/// <summary>The card of a ballpark, with the entry fee and the rewards for a victory.</summary>
public sealed class StadiumItemUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/StadiumItemUI";

    public required ExpandingParkPicture ParkPicture { get; init; }

    /// <summary>The content that is only shown while the card is not in the middle.</summary>
    public required Widget SideCardContent { get; init; }

    public required Label StadiumName { get; init; }
    public required Label ParkNameLabel { get; init; }
    public required Label WinTrophy { get; init; }
    public required Label LoseTrophy { get; init; }
    public required Label RewardGold { get; init; }
    public required OpponentSkillIcon[] SkillIcon { get; init; }
    public required StadiumRewardUI RewardUI { get; init; }
    public required Button PlayButton { get; init; }
    public required Label EntryGold { get; init; }

    public required Padlock LockIcon { get; init; }

    public required Widget LockObject { get; init; }
    public required Image LockTrophyIcon { get; init; }
    public required Label LockInfo { get; init; }

    /// <summary>The explanation of what happens to the trophies at the end of the season.</summary>
    public required TooltipButtonUI Tooltip { get; init; }

    public bool IsLock { get; private set; }

    public void Setting(BaseballStadium park)
    {
        var isLast = park.StadiumId == Tables.BaseballStadiumTable.GetUnLimitedPvpStadiumId();
        ParkPicture.Show(park.Picture);
        StadiumName.Show((SysMessageType)park.StadiumNameId);
        ParkNameLabel.Show((SysMessageType)park.ChannelNameId);
        ParkSelection.ShowTrophiesToWin(park, WinTrophy);
        LoseTrophy.Show(-park.DefeatTrophy, "0");
        RewardGold.Show(park.WinGold);
        EntryGold.Show(park.EntranceFee);
        SkillIcon.ShowSkillsOf(park);
        RewardUI.Setting(park, isLast);
        Tooltip.Owner.SetActive(isLast);
        Tooltip.SetTooltip(TextOf(SysMessageType.Common_infoSeasonEndReset, park.MaxTrophy));
        SetLock(park);
    }

    public void SetNearness(float nearness)
    {
        ParkPicture.SetNearness(nearness);
        SideCardContent.Alpha = 1 - nearness;
        SideCardContent.SetActive(nearness < 1);
    }

    /// <summary>Clicks the play button, or the lock if the card is locked.</summary>
    public void Press() => (IsLock ? LockObject.Get<Touchable>()! : PlayButton.Touch).Clicked!();

    void SetLock(BaseballStadium park)
    {
        IsLock = !ParkSelection.IsOpen(park);
        LockObject.SetActive(IsLock);
        LockIcon.Owner.SetActive(IsLock);
        PlayButton.SetActive(!IsLock);
        var isEarned = park.StadiumOpenTrophy >= 0;
        LockTrophyIcon.SetActive(isEarned);
        if (isEarned)
        {
            LockInfo.Show(
                SysMessageType.SelectChannel_Trophyunlock, Math.Max(0, park.StadiumOpenTrophy - User.Trophy));
        }
        else
        {
            LockInfo.Show((SysMessageType)park.StadiumNameId);
        }
    }
}
