using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>The answers from which the game fills its picture of the player.</summary>
static class PlayerData
{
    /// <summary>Cups and single play never close; the game wants to hear for how long they are open.</summary>
    static readonly TimeSpan alwaysOpen = TimeSpan.FromDays(7);

    public static void Register(Routes routes)
    {
        routes.On<UserDataLoadReq>(Load);
        routes.On<ProfileInfoGetReq>(ShowProfile);
    }

    static UserDataLoadRes Load(Visit visit, UserDataLoadReq request) => new()
    {
        Player = Describe(visit),
        TourRemainTime = alwaysOpen,
        MegaRemainTime = alwaysOpen,
        QuestBoxMaxPoint = 1,
    };

    static ProfileInfoGetRes ShowProfile(Visit visit, ProfileInfoGetReq request) => new()
    {
        ProfileInfo = request.Suid == visit.Account.Suid ? Faces.Profile(visit)
            : visit.Hall.Store.Find(request.Suid) is { } other ? Faces.Profile(new(visit.Hall, other))
            : null,
    };

    static PlayerInfo Describe(Visit visit)
    {
        var account = visit.Account;
        var winBox = account.Boxes.WinBox;
        winBox.Renew(visit.Now);
        return visit.Balanced(new PlayerInfo
        {
            PlayerId = account.Suid,
            Equipments = Cards(CardType.Equipment),
            Skills = Cards(CardType.Skill),
            Batters = [.. account.Collection.Of(CardType.Batter).Select(card => Dressed(account, card))],
            Balls = [.. account.Collection.Balls.Select(ball => new BallItemData { BasicId = ball.Key, Count = ball.Value })],
            CurrentBatter = account.Collection.Batter,
            CurrentBall = account.Collection.Ball,
            RewardBoxes = [.. account.Boxes.Held.Select(box => Boxes.Describe(visit, box))],
            WinBoxStarCount = winBox.Stars,
            WinBoxRemainCount = winBox.Left,
            WinBoxRemainTime = visit.Until(winBox.PeriodEnd),
            Nickname = account.Profile.Nickname,
            NicknameChangeCount = account.Profile.NicknameChanges,
            Country = account.Profile.Country,
            CountryChangeCount = account.Profile.CountryChanges,
            Trophy = account.Parks.AllTrophies,
            TutorialStep = (int)account.Tutorial,
            Stadiums = ParkRules.Describe(account),
            PicId = account.Profile.PicId,
            PhotoUrl = "",
        });

        List<CardData> Cards(CardType type) =>
            [.. account.Collection.Of(type).Select(card => new CardData { BesBasicId = card.Id, Level = card.Level, Count = card.Count })];
    }

    static BatterData Dressed(Account account, OwnedCard card)
    {
        var outfit = account.Collection.Outfits.GetValueOrDefault(card.Id) ?? new();
        return new() { BesBasicId = card.Id, Level = card.Level, Count = card.Count, Equipments = outfit.Equipments, Skills = outfit.Skills };
    }
}
