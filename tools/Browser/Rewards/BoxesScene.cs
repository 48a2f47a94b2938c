using Engine;
using Swingvale;

/// <summary>The home page's boxes in all their states, and the window of one of them: "home", "locked", "opening" or "ready".</summary>
static class BoxesScene
{
    [Scene("Browser/Boxes/{state}")]
    static SceneObject Build(string state)
    {
        var user = UserData.Instance;
        SampleCollection.Some();
        user.SetGold(free: 128_450, charge: 0);
        user.SetJewel(free: 260, charge: 0);
        user.RewardBoxes.Clear();
        user.RewardBoxes.Add(Box(0, 501, isLocked: false, TimeSpan.Zero));
        user.RewardBoxes.Add(Box(1, 401, isLocked: false, TimeSpan.FromMinutes(112)));
        user.RewardBoxes.Add(Box(2, 601, isLocked: true, TimeSpan.Zero));
        user.WinBoxRemainCount = 2;
        user.WinBoxRemainTime.Time = TimeSpan.FromHours(7);
        user.WinBoxStarCount = state == "full" ? 12 : 7;
        user.StarAni.Reset();
        SwingvaleWebClient.Instance.RequestAble = false; // nobody is there to answer
        var root = new SceneObject("Boxes");
        root.Attach(new Shown { State = state });
        return root;
    }

    static UserRewardBox Box(int slot, int basicId, bool isLocked, TimeSpan left) => new(new()
    {
        RewardBoxSeq = slot + 1,
        SlotIndex = slot,
        RewardBasicId = basicId,
        IsLocked = isLocked,
        RemainTime = left,
        StadiumId = TableManager.Instance.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[slot].StadiumId,
        NormalGradeCount = 13,
        MinorGradeCount = 3,
        MajorGradeCount = slot,
        AllStarGradeCount = slot / 2,
        BonusAllStarGradeCount = slot / 2,
        AcquisitionGoldMin = 35,
        AcquisitionGoldMax = 50,
    });

    sealed class Shown : Component
    {
        public required string State { get; init; }

        protected override void OnStarted()
        {
            UIManager.Instance.Create(UIPanelName.Default, "UI/Prefabs/LobbyUI/LobbyHomeUI");
            int? slot = State switch { "ready" => 0, "opening" => 1, "locked" => 2, _ => null };
            if (slot is { } chosen)
                UIManager.Instance.Create<RewardBoxInfoPopupUI>(UIPanelName.Popup, RewardBoxInfoPopupUI.Path)!.Setting(UserData.Instance.RewardBoxes[chosen]);
        }
    }
}
