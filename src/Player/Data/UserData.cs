using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// The player who is signed in, as the servers told it last. Screens and play read it; answers change it. It is never
/// saved: each login fills it again.
/// </summary>
public sealed partial class UserData : BaseSingleton<UserData>
{
    /// <summary>The platform's account, for the servers of matches.</summary>
    public string AccountId { get; set; } = "";

    /// <summary>The player's number on the servers. Local files are named by it.</summary>
    public long Suid { get; set; }

    /// <summary>The number by which others see the player.</summary>
    public long PlayerId { get; private set; }

    public string NickName { get; set; } = "";

    public int NickNameChangeCount { get; set; }

    /// <summary>Two capital letters, which also name the flag.</summary>
    public string Country { get; set; } = "";

    public int CountryChangeCount { get; set; }

    /// <summary>The chosen picture; 0 for the photo at an address.</summary>
    public int PicId { get; set; }

    /// <summary>The photo, once it is loaded.</summary>
    public Picture? Photo { get; set; }

    public string DefaultPhotoUrl { get; private set; } = "";

    public string PhotoUrl => ProfileData.PhotoUrl ?? "";

    /// <summary>The player as the profile shows it, with records of all matches.</summary>
    public ProfileInfo ProfileData
    {
        get;
        set
        {
            if (value.PhotoUrl != field.PhotoUrl)
                Photo = null; // it shows the former face
            field = value;
        }
    } = new();

    /// <summary>The open ballparks with the player's trophies.</summary>
    public List<StadiumData> Stadiums { get; private set; } = [];

    public int Trophy => Stadiums.Sum(stadium => stadium.Trophy);

    public List<PlayerMail> Mails { get; set; } = [];

    /// <summary>Until the first of these letters runs out.</summary>
    public RemainTime MailRemainTime { get; } = new();

    public int FriendInviteCount { get; set; }

    public List<FriendInviteReward> FriendInviteRewards { get; set; } = [];

    /// <summary>A reward for friends who joined can be taken.</summary>
    public bool IsFriendRewardAble =>
        FriendInviteRewards.Exists(reward => !reward.IsRewarded && reward.FriendCount <= FriendInviteCount);

    /// <summary>
    /// Takes over all that the servers know. In the title this is the start, and nothing has been won; in the lobby,
    /// what has grown since the last time waits to be shown.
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
            ForgetGains();
    }

    /// <summary>What the clock alone brings. The lobby looks each second; the servers count in the same way.</summary>
    public void TakeTime()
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

    /// <summary>What is there was there before: nothing flies in but boxes that were never seen.</summary>
    public void ForgetGains()
    {
        foreach (var gain in Currency.All.Select(money => money.GainOf(this)).Append(TrophyAni).Append(StarAni))
            gain.Reset();
        foreach (var box in RewardBoxes)
            box.GetAni = BoxNotice.IsNew(box.Seq);
        Photo = null;
    }
}
