using SwingvaleGame;
using Tamrik;

/// <summary>Friends by their trophies, and what new ones bring.</summary>
public sealed class LobbyFriendRankUI : RankingTabUI
{
    /// <summary>As many as the list shows at once.</summary>
    const int Seats = 6;

    /// <summary>Fewer would be too small for a picture.</summary>
    const int PictureRows = 3;

    readonly Dictionary<long, UserBatterCard?> batters = [];
    int rank;

    /// <summary>The best friends; none until the servers have named them.</summary>
    long[]? company;

    public required FriendInvitation Invitation { get; init; }

    /// <summary>Those of the best friends, beside the player's own behind what friends bring.</summary>
    public required BatterView[] Companions { get; init; }

    protected override void OnCreated() => Invitation.Accepted = Request;

    protected override void OnShown()
    {
        Board.Standing.Owner.Hide();
        Board.Foot.Owner.Hide();
        ShowCompany();
        base.OnShown();
    }

    protected override void OnHidden()
    {
        Board.Standing.Owner.Show();
        Board.Foot.Owner.Show();
        foreach (var companion in Companions)
            companion.Clear();
    }

    /// <summary>Friends of the friends' account count, too, as soon as the player has signed in there.</summary>
    protected override void Request() => GameServiceSocial.LoadFBInvitableFriendsList((_, friends) => AskOnce(
        new FriendRankGetReq { FacebookIds = [.. (friends ?? []).Select(static friend => friend.Id).OfType<string>()] },
        FriendRankGet));

    protected override void ShowStanding() => Tab.ShowPlace(rank > 0 ? Common.GetRankingStr(rank) : "");

    void FriendRankGet(FriendRankGetRes answer)
    {
        var friends = (answer.Ranks ?? []).ConvertAll(RankItem (friend) => RankItems.Of(friend) with { IsFriend = true });
        var isAlone = friends.Count < 2; // it takes two to be first
        if (isAlone)
            friends = friends.ConvertAll(RankItem (friend) => (RankedPlayer)friend with { Place = 0 });
        rank = !isAlone && friends.Find(friend => friend.IsOwn) is RankedPlayer own ? own.Place : 0;
        var best = friends.OfType<RankedPlayer>().Where(static friend => !friend.IsOwn).Take(Companions.Length);
        SetCompany([.. best.Select(static friend => friend.Suid)]);
        if (Account.SignInServices is not null && !Account.IsLoggedInFacebook())
            friends.Add(new SignInSeat());
        var free = Seats - friends.Count;
        friends.Add(free >= PictureRows ? new FriendsWelcome(free) : new FreeSeat());
        SetItems(friends);
    }

    /// <summary>Friends come with the batters that they play with now.</summary>
    void SetCompany(long[] friends)
    {
        company = friends;
        ShowCompany();
        foreach (var friend in friends)
        {
            this.Ask(
                new ProfileInfoGetReq { Suid = friend },
                answer =>
                {
                    batters[friend] = UserSlimData.BatterOf(answer.ProfileInfo);
                    ShowCompany();
                }, showIndicator: false);
        }
    }

    /// <summary>Players with fewer friends get company from the park: anybody but their own batter.</summary>
    void ShowCompany()
    {
        if (company is null || !IsShown)
            return;
        var own = User.GetCurrentBatterCard();
        var others = User.BatterCards.Where(card => card != own).ToArray();
        for (var place = 0; place < Companions.Length; place++)
            Companions[place].Renew(place < company.Length ? batters.GetValueOrDefault(company[place]) : others[place]);
    }
}
