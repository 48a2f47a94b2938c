using SwingvaleGame;
using Tamrik;

/// <summary>The ranking of the player's friends by trophies, with the panel for inviting more friends.</summary>
public sealed class LobbyFriendRankUI : RankingPageTab
{
    const int VisibleRows = 6;

    /// <summary>Minimum number of free rows for showing a picture below a short list.</summary>
    const int PictureRows = 3;

    readonly Dictionary<long, UserBatterCard?> batters = [];
    int rank;

    /// <summary>The IDs of the friends with the highest ranks, or <c>null</c> until the server has answered.</summary>
    long[]? bestFriends;

    public required FriendInvitationPanel Invitation { get; init; }

    /// <summary>The batters of the friends with the highest ranks, or other batters if the player has too few friends.</summary>
    public required BatterModelView[] Companions { get; init; }

    protected override void OnCreated() => Invitation.Accepted = Request;

    protected override void OnShown()
    {
        PageWidgets.OwnRankPanel.Owner.Hide();
        PageWidgets.SeasonPanel.Owner.Hide();
        ShowCompanions();
        base.OnShown();
    }

    protected override void OnHidden()
    {
        PageWidgets.OwnRankPanel.Owner.Show();
        PageWidgets.SeasonPanel.Owner.Show();
        foreach (var companion in Companions)
            companion.Clear();
    }

    /// <summary>Requests the ranking, which can include friends from a social network.</summary>
    public override void Request() => GameServiceSocial.LoadFBInvitableFriendsList((_, friends) => AskOnce(
        new FriendRankGetReq { FacebookIds = [.. (friends ?? []).Select(static friend => friend.Id).OfType<string>()] },
        FriendRankGet));

    protected override void ShowOwnRank() => Tab.ShowRank(rank > 0 ? Common.GetRankingStr(rank) : "");

    void FriendRankGet(FriendRankGetRes answer)
    {
        var friends = (answer.Ranks ?? [])
            .ConvertAll(RankingEntry (friend) => RankingEntryFactory.Of(friend) with { IsFriend = true });
        var isAlone = friends.Count < 2;
        if (isAlone)
            friends = friends.ConvertAll(RankingEntry (friend) => (PlayerRankingEntry)friend with { Rank = 0 });
        rank = !isAlone && friends.Find(friend => friend.IsOwn) is PlayerRankingEntry own ? own.Rank : 0;
        var best = friends.OfType<PlayerRankingEntry>().Where(static friend => !friend.IsOwn).Take(Companions.Length);
        SetBestFriends([.. best.Select(static friend => friend.Suid)]);
        if (Account.SignInServices is not null && !Account.IsLoggedInFacebook())
            friends.Add(new SocialSignInRow());
        var free = VisibleRows - friends.Count;
        friends.Add(free >= PictureRows ? new FriendsPlaceholderRow(free) : new InviteFriendRow());
        SetItems(friends);
    }

    /// <summary>Stores the IDs of the highest-ranked friends, and requests their profiles to show their batters.</summary>
    void SetBestFriends(long[] friends)
    {
        bestFriends = friends;
        ShowCompanions();
        foreach (var friend in friends)
        {
            this.Ask(
                new ProfileInfoGetReq { Suid = friend },
                answer =>
                {
                    batters[friend] = UserSlimData.FindBatter(answer.ProfileInfo);
                    ShowCompanions();
                }, showIndicator: false);
        }
    }

    /// <summary>Shows the friends' batters. If there are too few friends, other batters fill the free places.</summary>
    void ShowCompanions()
    {
        if (bestFriends is null || !IsShown)
            return;
        var own = User.GetCurrentBatterCard();
        var others = User.BatterCards.Where(card => card != own).ToArray();
        for (var index = 0; index < Companions.Length; index++)
            Companions[index].Refresh(index < bestFriends.Length ? batters.GetValueOrDefault(bestFriends[index]) : others[index]);
    }
}
