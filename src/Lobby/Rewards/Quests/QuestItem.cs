using Engine;
using Swingvale;

/// <summary>A slot for a quest. It shows a quest or the countdown to the next quest, or it is locked.</summary>
public sealed class QuestItem : Component
{
    /// <summary>The icon for quests and quest points.</summary>
    public const string PointSpriteName = "q_perfect";

    /// <summary>Y positions of a quest's name and description.</summary>
    public const float NameY = 30, InfoY = 8;

    /// <summary>Distance by which the name and the description move down if the description has only one line.</summary>
    public const float OneLineLower = 13;

    const float RewardYAboveGauge = 24, RewardYAlone = 2;

    RemainTime? nextQuest;

    public required Image Back { get; init; }

    public required Widget QuestInfo { get; init; }
    public required Image QuestIcon { get; init; }
    public required Label NameLb { get; init; }
    public required Label InfoLb { get; init; }
    public required Gauge Gauge { get; init; }

    /// <summary>The parent of the reward and the quest points.</summary>
    public required Widget RewardGroup { get; init; }
    public required Image RewardIcon { get; init; }
    public required Label RewardAmountLabel { get; init; }
    public required Image PointIcon { get; init; }
    public required Label PointCntLb { get; init; }
    public required Button RewardBtn { get; init; }
    public required Button ResetBtn { get; init; }
    public required Widget New { get; init; }

    public required Label NextQuest { get; init; }

    /// <summary>The text that says which ballpark unlocks this slot.</summary>
    public required Label Close { get; init; }

    public required CroppedPicture ClosedPark { get; init; }

    public QuestInfo? Data { get; private set; }

    /// <summary>Whether the quest is completed and its reward can be claimed.</summary>
    public bool IsReward => Data?.IsDone ?? false;

    public bool IsNextDue => nextQuest?.IsOver ?? false;

    /// <summary>Shows a quest, or the countdown to a new quest if the slot is empty.</summary>
    public void Show(QuestInfo data, bool isNew)
    {
        Data = data;
        nextQuest = data.NextQuestTime > TimeSpan.Zero ? new(data.NextQuestTime) : null;
        ShowFace(nextQuest is null ? QuestInfo : NextQuest.Parent!);
        SetWaitReward(QuestReward.IsFull);
        if (nextQuest is null)
            Fill(data);
        else
            Tick();
        New.SetActive(isNew && nextQuest is null && data.Value == 0);
    }

    /// <summary>Shows that the slot is locked, with the name and the picture of the ballpark that unlocks it.</summary>
    public void ShowClose(SysMessageType text, int stadiumId)
    {
        (Data, nextQuest) = (null, null);
        ShowFace(Close.Parent!);
        New.Hide();
        Back.SpriteName = "tile_cream";
        Close.Show(text);
        ClosedPark.Show(Tables.BaseballStadiumTable.Get(stadiumId)?.Picture ?? "");
    }

    /// <summary>Updates the colours. Rewards can't be claimed while the quest box is full.</summary>
    public void SetWaitReward(bool isFull)
    {
        Back.SpriteName = IsReward ? "tile_sun" : nextQuest is null ? "tile_white" : "tile_cream";
        RewardBtn.SetLook(isFull ? ButtonLook.Plain : ButtonLook.Confirm);
    }

    public void SetChangeBtn(bool isAllowed)
    {
        ResetBtn.SetActive(Data is not null && !IsReward);
        ResetBtn.SetUnavailable(!isAllowed);
    }

    public void Tick()
    {
        if (nextQuest is { } time)
            NextQuest.Show(SysMessageType.Quest_NextIn, Common.GetRemindTimeStr(time.Time));
    }

    void ShowFace(SceneObject shown)
    {
        foreach (var face in new[] { QuestInfo, NextQuest.Parent!, Close.Parent! })
            face.SetActive(face == shown);
    }

    void Fill(QuestInfo data)
    {
        var quest = Tables.QuestTable.Item(data.QuestId);
        QuestIcon.SpriteName = quest?.RewardResource ?? "";
        NameLb.Show((SysMessageType)(Tables.QuestBasicTable.Item(quest?.QuestBasicId ?? 0)?.QuestNameId ?? 0));
        InfoLb.Show((SysMessageType)(quest?.QuestNameDesId ?? 0));
        var rise = InfoLb.PrintedSize.Y > InfoLb.Style.Size * 1.5f ? 0 : OneLineLower;
        NameLb.LocalPosition = NameLb.LocalPosition with { Y = NameY - rise };
        InfoLb.LocalPosition = InfoLb.LocalPosition with { Y = InfoY - rise };
        RewardIcon.SpriteName =
            data.RewardType == QuestRewardType.Card ? "ico_cards" : Currency.Of((ItemKind)data.RewardType)?.Icon ?? "";
        RewardAmountLabel.Text = $"×{data.RewardValue:n0}";
        PointCntLb.Text = $"+{data.QuestStarPoint}";
        Gauge.Owner.SetActive(!IsReward);
        RewardGroup.LocalPosition = RewardGroup.LocalPosition with { Y = IsReward ? RewardYAlone : RewardYAboveGauge };
        Gauge.Set(data.Value, data.ConditionValue);
        RewardBtn.SetActive(IsReward);
        RewardBtn.IsEnabled = true;
    }
}
