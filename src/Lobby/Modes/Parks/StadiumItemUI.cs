using Engine;
using SwingvaleTable;

/// <summary>The card of a ballpark: what a duel there costs and brings, and how far the player has come in it.</summary>
public sealed class StadiumItemUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/StadiumItemUI";

    public required CardWindow Window { get; init; }

    /// <summary>What all but the chosen card have in place of pranks and reward.</summary>
    public required Widget Aside { get; init; }

    public required Label StadiumName { get; init; }
    public required Label ChannelName { get; init; }
    public required Label WinTrophy { get; init; }
    public required Label LoseTrophy { get; init; }
    public required Label RewardGold { get; init; }
    public required ParkPrank[] SkillIcon { get; init; }
    public required StadiumRewardUI RewardUI { get; init; }
    public required Button BtnPlay { get; init; }
    public required Label EntryGold { get; init; }

    /// <summary>While the park is locked; in the button's place stands what is missing.</summary>
    public required Padlock LockIcon { get; init; }

    public required Widget LockObject { get; init; }
    public required Image LockTrophyIcon { get; init; }
    public required Label LockInfo { get; init; }

    /// <summary>On the last park: what the season's end does to its trophies.</summary>
    public required TooltipButtonUI Tooltip { get; init; }

    public bool IsLock { get; private set; }

    public void Setting(BaseballStadium park)
    {
        var isLast = park.StadiumId == Tables.BaseballStadiumTable.GetUnLimitedPvpStadiumId();
        Window.Show(park.Picture);
        StadiumName.Show((SysMessageType)park.StadiumNameId);
        ChannelName.Show((SysMessageType)park.ChannelNameId);
        ParkChoice.ShowTrophiesToWin(park, WinTrophy);
        LoseTrophy.Show(-park.DefeatTrophy, "0");
        RewardGold.Show(park.WinGold);
        EntryGold.Show(park.EntranceFee);
        SkillIcon.ShowThoseOf(park);
        RewardUI.Setting(park, isLast);
        Tooltip.Owner.SetActive(isLast);
        Tooltip.SetTooltip(TextOf(SysMessageType.Common_infoSeasonEndReset, park.MaxTrophy));
        SetLock(park);
    }

    public void SetNearness(float nearness)
    {
        Window.SetNearness(nearness);
        Aside.Alpha = 1 - nearness;
        Aside.SetActive(nearness < 1);
    }

    /// <summary>A press anywhere on the card counts for its button, or for its lock.</summary>
    public void Press() => (IsLock ? LockObject.Get<Touchable>()! : BtnPlay.Touch).Clicked!();

    void SetLock(BaseballStadium park)
    {
        IsLock = !ParkChoice.IsOpen(park);
        LockObject.SetActive(IsLock);
        LockIcon.Owner.SetActive(IsLock);
        BtnPlay.SetActive(!IsLock);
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
