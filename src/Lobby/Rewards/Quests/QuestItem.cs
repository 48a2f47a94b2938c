using Engine;
using Swingvale;

/// <summary>A place for a quest: one to do, one that is done, the wait for the next, or closed until a ballpark opens.</summary>
public sealed class QuestItem : Component
{
    /// <summary>Stands for quests, and for the points that fill their box. Stars are for matches.</summary>
    public const string PointSign = "q_perfect";

    /// <summary>Name and words have the middle of the row, too, where the words need one line only.</summary>
    public const float NameY = 30, InfoY = 8, OneLineLower = 13;

    /// <summary>The height of what a quest brings: the middle is its own once the gauge has gone.</summary>
    const float AboveGauge = 24, Middle = 2;

    RemainTime? nextQuest;

    public required Image Back { get; init; }

    /// <summary>Everything about a quest.</summary>
    public required Widget QuestInfo { get; init; }
    public required Image QuestIcon { get; init; }
    public required Label NameLb { get; init; }
    public required Label InfoLb { get; init; }
    public required Gauge Gauge { get; init; }

    /// <summary>What the quest brings.</summary>
    public required Widget Gain { get; init; }
    public required Image RewardIcon { get; init; }
    public required Label RewardCntLb { get; init; }
    public required Image PointIcon { get; init; }
    public required Label PointCntLb { get; init; }
    public required Button RewardBtn { get; init; }
    public required Button ResetBtn { get; init; }
    public required Widget New { get; init; }

    /// <summary>Counts down to the next quest.</summary>
    public required Label NextQuest { get; init; }

    /// <summary>Tells which ballpark opens this place.</summary>
    public required Label Close { get; init; }

    /// <summary>That ballpark.</summary>
    public required ParkWindow ClosedPark { get; init; }

    public QuestInfo? Data { get; private set; }

    /// <summary>The quest is done, and its reward waits.</summary>
    public bool IsReward => Data?.IsDone ?? false;

    /// <summary>The time for the next quest has come.</summary>
    public bool IsNextDue => nextQuest?.IsOver ?? false;

    /// <param name="isNew">The player hasn't seen it before.</param>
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

    /// <summary>This place opens with a ballpark.</summary>
    public void ShowClose(SysMessageType text, int stadiumId)
    {
        (Data, nextQuest) = (null, null);
        ShowFace(Close.Parent!);
        New.Hide();
        Back.SpriteName = "tile_cream";
        Close.Show(text);
        ClosedPark.Show(Tables.BaseballStadiumTable.Get(stadiumId)?.Picture ?? "");
    }

    /// <summary>While the box is full no button calls: the points would have no room.</summary>
    public void SetWaitReward(bool isFull)
    {
        Back.SpriteName = IsReward ? "tile_sun" : nextQuest is null ? "tile_white" : "tile_cream";
        RewardBtn.SetLook(isFull ? ButtonLook.Plain : ButtonLook.Confirm);
    }

    public void SetChangeBtn(bool isAllowed)
    {
        ResetBtn.SetActive(Data is not null && !IsReward);
        ResetBtn.SetOff(!isAllowed);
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
        RewardCntLb.Text = $"×{data.RewardValue:n0}";
        PointCntLb.Text = $"+{data.QuestStarPoint}";
        Gauge.Owner.SetActive(!IsReward);
        Gain.LocalPosition = Gain.LocalPosition with { Y = IsReward ? Middle : AboveGauge };
        Gauge.Set(data.Value, data.ConditionValue);
        RewardBtn.SetActive(IsReward);
        RewardBtn.IsEnabled = true;
    }
}
