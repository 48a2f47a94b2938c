using Engine;
using SwingvaleTable;

/// <summary>The card of a park, with the entry fee, the rewards for a victory and the player's progress there.</summary>
public sealed class StadiumItemUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/StadiumItemUI";

    public required ExpandingParkPicture ParkPicture { get; init; }

    /// <summary>The content of a card that is not in the middle. It replaces the pranks and the park's reward.</summary>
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

    /// <summary>The explanation of what happens to the last park's trophies at the end of the season.</summary>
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

    /// <summary>Handles a click anywhere on the card as a click on its play button or its lock.</summary>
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
