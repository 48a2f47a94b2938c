using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The lobby on one of its pages, without a server: "Home", "GameModeSelect", "StadiumSelect"...</summary>
static class LobbyScene
{
    [Scene("Browser/Lobby/{page}")]
    static SceneObject Build(string page)
    {
        var tables = Tables;
        var user = User;
        Web.RequestAble = false; // nobody is there to answer
        var parks = tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp);
        user.SetUserData(new UserDataLoadRes
        {
            Player = new PlayerInfo
            {
                Nickname = "Pippa",
                Country = "KR",
                TotalFreeGold = 12_450,
                TotalFreeCash = 260,
                TutorialStep = (int)TutorialStepServer.AssignRookieEnd,
                CurrentBatter = tables.BatterBasicTable.Called("Pippa")!.BatterBasicId,
                Stadiums =
                [
                    new() { StadiumId = parks[0].StadiumId, Trophy = 400 }, new() { StadiumId = parks[1].StadiumId, Trophy = 86 },
                ],
                WinBoxStarCount = 7,
                WinBoxRemainCount = 3,
                WinBoxRemainTime = TimeSpan.FromHours(5),
                RewardBoxes = [.. tables.RewardBasicTable.Container.Keys.Take(3).Select((box, slot) => new RewardBoxData
                {
                    RewardBoxSeq = slot + 1,
                    RewardBasicId = box,
                    SlotIndex = slot,
                    IsLocked = slot == 2,
                    RemainTime = TimeSpan.FromMinutes(112 * slot),
                    StadiumId = parks[0].StadiumId,
                })],
            },
            HomeAdMaxGold = 600,
            HomeAdRewardedGold = 200,
            HomeAdRewardAbleCount = 2,
            QuestBoxMaxPoint = 10,
            QuestBoxPoint = 6,
            TourRemainTime = TimeSpan.FromHours(7),
            MegaRemainTime = TimeSpan.Zero,
            IsMaxTrophyReward = true,
        });
        user.ProfileData = new ProfileInfo { LeagueGrade = LeagueGrade.Major2 };
        user.FriendInviteRewards = [new() { FriendCount = 3 }, new() { FriendCount = 10 }];
        user.FriendInviteCount = 3;
        user.StadiumRewards = [.. parks.Select((park, place) => new StadiumRewardData(new PvpStadium
        {
            StadiumId = park.StadiumId,
            RewardState = place == 0 ? StadiumRewardState.Cleared : StadiumRewardState.None,
            RewardItems =
            [
                new() { ItemType = ItemKind.Box, ItemId = tables.RewardBasicTable.Container.Keys.Last(), ItemCount = 1 },
                new() { ItemType = ItemKind.Cash, ItemCount = park.MaxTrophy / 20 },
            ],
        }))];
        Global.Instance.LobbyPage = Enum.Parse<LobbyPage>(page);
        return App.Current.Scenes.Builders.Find("Lobby")!.Builder();
    }
}
