using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The data of the signed-in player, as last sent by the servers. It is loaded at each login.</summary>
public sealed partial class UserData : BaseSingleton<UserData>
{
    /// <summary>The ID of the player's account, which is sent to the match servers.</summary>
    public string AccountId { get; set; } = "";

    /// <summary>The player's ID on the servers. It is also part of the names of local files.</summary>
    public long Suid { get; set; }

    /// <summary>The player's ID that other players can see.</summary>
    public long PlayerId { get; private set; }

    public string NickName { get; set; } = "";

    public int NickNameChangeCount { get; set; }

    /// <summary>The country code of two capital letters, which is also the name of the country's flag.</summary>
    public string Country { get; set; } = "";

    public int CountryChangeCount { get; set; }

    /// <summary>The ID of the chosen profile picture, or 0 if <see cref="PhotoUrl"/> leads to a photo.</summary>
    public int PicId { get; set; }

    /// <summary>The player's photo, or null until it is loaded.</summary>
    public Picture? Photo { get; set; }

    public string DefaultPhotoUrl { get; private set; } = "";

    public string PhotoUrl => ProfileData.PhotoUrl ?? "";

    /// <summary>The player's profile, with the statistics of all matches.</summary>
    public ProfileInfo ProfileData
    {
        get;
        set
        {
            if (value.PhotoUrl != field.PhotoUrl)
                Photo = null; // the old photo is out of date
            field = value;
        }
    } = new();

    /// <summary>The unlocked ballparks, with the player's trophies in each of them.</summary>
    public List<StadiumData> Stadiums { get; private set; } = [];

    public int Trophy => Stadiums.Sum(stadium => stadium.Trophy);

    public List<PlayerMail> Mails { get; set; } = [];

    /// <summary>The time until the next mail expires.</summary>
    public RemainTime MailRemainTime { get; } = new();

    public int FriendInviteCount { get; set; }

    public List<FriendInviteReward> FriendInviteRewards { get; set; } = [];

    /// <summary>Whether a reward for invited friends can be collected.</summary>
    public bool IsFriendRewardAble =>
        FriendInviteRewards.Exists(reward => !reward.IsRewarded && reward.FriendCount <= FriendInviteCount);

    /// <summary>
    /// Replaces all data with that from the server. In the lobby, gains since the last update are animated afterwards. At the
    /// title screen they aren't, because the data is loaded for the first time.
    /// </summary>
    public void SetUserData(UserDataLoadRes answer)
    {
        var player = answer.Player ?? new PlayerInfo();
        SetIdentity(player);
        SetCollection(player);
        SetBalances(player);
        SetBoxes(player, answer);
        SetModes(player, answer);
        SetRewardedVideos(answer);
        SetQuests(answer);
        SetAttendance(answer);
        Global.Instance.IsJapanIP = answer.IsJapanIP;
        if (ControllerManager.Instance.CurrentState == GameState.Title)
            ClearPendingGains();
    }

    /// <summary>Applies changes that only depend on the time, as the server does. Called every second.</summary>
    public void UpdateCountdowns()
    {
        if (CheckNextQuest && NextQuestRemainTime.IsOver)
            (IsNewQuest, CheckNextQuest) = (true, false);
        if (WinBoxRemainCount < 1 && WinBoxRemainTime.IsOver)
            (WinBoxRemainCount, WinBoxStarCount) = (Global.WinboxBoxMax, 0);
        foreach (var gift in DailyRewards)
        {
            if (gift.State == DailyRewardState.Waiting && gift.RemainTime == TimeSpan.Zero)
                gift.State = DailyRewardState.CanReward;
        }
    }

    void SetIdentity(PlayerInfo player)
    {
        PlayerId = player.PlayerId;
        NickName = player.Nickname ?? "";
        NickNameChangeCount = player.NicknameChangeCount;
        Country = player.Country ?? "";
        CountryChangeCount = player.CountryChangeCount;
        DefaultPhotoUrl = player.PhotoUrl ?? "";
        PicId = player.PicId;
        TutorialManager.TutorialStepServer = (TutorialStepServer)player.TutorialStep;
    }

    /// <summary>Discards the gains that haven't been animated yet, except for boxes that the player has never seen.</summary>
    public void ClearPendingGains()
    {
        foreach (var gain in Currency.All.Select(currency => currency.GainOf(this)).Append(TrophyAni).Append(StarAni))
            gain.Reset();
        foreach (var box in RewardBoxes)
            box.GetAni = BoxNotice.IsNew(box.Seq);
        Photo = null;
    }
}
