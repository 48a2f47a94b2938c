/*
 * Collects one player's server responses, so that several readers can compare against the same
 * data. The first read of a property sends its request through the player and stores the response
 * in the property's backing field, and later reads return that object. A response therefore stays
 * as it was at the first read, even if the player's account changes afterwards. Use a new instance
 * to see newer data.
 */
using Swingvale;
using SwingvaleGame;

/// <summary>The current data of the servers. Each request is only sent once.</summary>
sealed class ServerData(OnlinePlayer player)
{
    public UserDataLoadRes Load => field ??= player.Foretell(new UserDataLoadReq());

    /// <summary>
    /// Has no request of its own: reading it first fills Load, so both come from the same response.
    /// </summary>
    public PlayerInfo Player => Load.Player!;

    /// <summary>The player's data as the game would load it after a restart.</summary>
    public UserData Fresh => field ??= player.LoadFreshData();

    public ShopProductListGetRes Shop => field ??= player.Foretell(new ShopProductListGetReq());

    public LeagueRankGetRes League => field ??= player.Foretell(new LeagueRankGetReq());

    public GlobalRankGetRes World => field ??= player.Foretell(new GlobalRankGetReq());

    public NationalRankGetRes Nations => field ??= player.Foretell(new NationalRankGetReq());

    public FriendRankGetRes Friends => field ??= player.Foretell(new FriendRankGetReq());

    public FriendInviteRewardInfoRes Invitations => field ??= player.Foretell(new FriendInviteRewardInfoReq());

    public AchievementsGetRes Goals => field ??= player.Foretell(new AchievementsGetReq());

    public QuestUpdateInfoRes Quests => field ??= player.Foretell(new QuestUpdateInfoReq());

    public MailBoxListGetRes Mail => field ??= player.Foretell(new MailBoxListGetReq());

    public TournamentInfoGetRes Cups => field ??= player.Foretell(new TournamentInfoGetReq());

    public BattleRoyaleInfoGetRes Royales => field ??= player.Foretell(new BattleRoyaleInfoGetReq());

    public PvpStadiumGetRes Parks => field ??= player.Foretell(new PvpStadiumGetReq());

    /// <summary>
    /// User.Suid is read when the request is created, at the first access, so the user must be
    /// known by then.
    /// </summary>
    public ProfileInfo Profile => field ??= player.Foretell(new ProfileInfoGetReq { Suid = User.Suid }).ProfileInfo!;
}
