using Engine;
using SwingvaleGame;

/// <summary>
/// The quest box, which is filled with points from quests and daily gifts. The player must open a full box before
/// getting more points.
/// </summary>
public sealed class QuestReward : Component
{
    public required Image BgTex { get; init; }
    public required Image RewardTex { get; init; }

    public required Label StadiumName { get; init; }
    public required Label BoxName { get; init; }
    public required Gauge Gauge { get; init; }
    public required Image GaugeIcon { get; init; }
    public required Button RewardBtn { get; init; }
    public required Button InfoButton { get; init; }

    internal QuestPopup Popup { get; set; } = null!;

    public static bool IsFull => User.QuestBoxPoint >= User.QuestBoxMaxPoint;

    public void QuestRewardInit(bool animated = false)
    {
        if (Tables.RewardBasicTable.Item(User.QuestBoxRewardBasicId) is { } box)
        {
            RewardTex.SetPicture(box.Picture);
            BoxName.Show((SysMessageType)box.BoxNameId);
        }
        var park = Tables.BaseballStadiumTable.Get(User.QuestBoxStadiumId);
        StadiumName.Parent!.SetActive(park is not null);
        if (park is not null)
        {
            BgTex.SetPicture(park.Picture);
            StadiumName.Show((SysMessageType)park.ChannelNameId);
        }
        Gauge.Set(User.QuestBoxPoint, User.QuestBoxMaxPoint, animated);
        Gauge.Owner.Parent!.SetActive(!IsFull);
        if (IsFull && !RewardBtn.IsActiveSelf)
            RewardBtn.Appear();
        RewardBtn.SetActive(IsFull);
    }

    /// <summary>Updates the quest box. Called when the points for a quest or a gift have flown to the box.</summary>
    public void Land()
    {
        GaugeIcon.Pop(1.4f, 0.2f);
        AudioManager.Instance.PlaySFX(MenuSounds.GaugeFills);
        QuestRewardInit(animated: true);
    }

    protected override void OnCreated()
    {
        RewardBtn.Clicked = OpenBox;
        InfoButton.Clicked = () => this.Ask(new QuestBoxRewardInfoReq(), answer =>
        {
            if (answer.QuestBoxRewardInfo is { } info)
                RewardBoxInfoPopupUI.Open(info);
        });
    }

    void OpenBox()
    {
        var box = BoxOrCardPack.Box(User.QuestBoxRewardBasicId);
        this.Ask(new QuestBoxGetReq(), answer =>
        {
            RewardRevealScreen.Open(answer, box, Popup.RequestQuests);
            Popup.Refresh();
        });
    }
}
