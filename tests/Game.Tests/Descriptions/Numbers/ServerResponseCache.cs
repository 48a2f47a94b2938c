/*
 * Keeps the responses to one player's preview requests, each fetched when its property is first
 * read. The backing fields hold the results for the lifetime of the instance, so values read at
 * different times may describe different moments if the account changes in between. Create a new
 * instance after such a change instead of reusing this one.
 */
using Swingvale;
using SwingvaleGame;

/// <summary>Loads the current data from the servers. Each request is only sent once.</summary>
sealed class ServerResponseCache(OnlinePlayer player)
{
    public UserDataLoadRes Load => field ??= player.PreviewResponse(new UserDataLoadReq());

    /// <summary>
    /// Shares the response of Load, so it sends that request only if nothing has read Load before.
    /// </summary>
    public PlayerInfo Player => Load.Player!;

    /// <summary>The player's data as the game would load it after a restart.</summary>
    public UserData Fresh => field ??= player.LoadFreshData();

    public ShopProductListGetRes Shop => field ??= player.PreviewResponse(new ShopProductListGetReq());

    public LeagueRankGetRes League => field ??= player.PreviewResponse(new LeagueRankGetReq());

    public GlobalRankGetRes World => field ??= player.PreviewResponse(new GlobalRankGetReq());

    public NationalRankGetRes Nations => field ??= player.PreviewResponse(new NationalRankGetReq());

    public FriendRankGetRes Friends => field ??= player.PreviewResponse(new FriendRankGetReq());

    public FriendInviteRewardInfoRes Invitations => field ??= player.PreviewResponse(new FriendInviteRewardInfoReq());

    public AchievementsGetRes Goals => field ??= player.PreviewResponse(new AchievementsGetReq());

    public QuestUpdateInfoRes Quests => field ??= player.PreviewResponse(new QuestUpdateInfoReq());

    public MailBoxListGetRes Mail => field ??= player.PreviewResponse(new MailBoxListGetReq());

    public TournamentInfoGetRes Cups => field ??= player.PreviewResponse(new TournamentInfoGetReq());

    public BattleRoyaleInfoGetRes Royales => field ??= player.PreviewResponse(new BattleRoyaleInfoGetReq());

    public PvpStadiumGetRes Parks => field ??= player.PreviewResponse(new PvpStadiumGetReq());

    /// <summary>
    /// Asks for the profile of the current User.Suid. Only the inner ProfileInfo is stored, and a
    /// later change of the user does not replace it.
    /// </summary>
    public ProfileInfo Profile => field ??= player.PreviewResponse(new ProfileInfoGetReq { Suid = User.Suid }).ProfileInfo!;
}
