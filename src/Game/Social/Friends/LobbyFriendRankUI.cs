using SwingvaleGame;

/// <summary>Friends by their trophies, and what new ones bring.</summary>
public sealed class LobbyFriendRankUI : RankingTabUI
{
    int rank;

    public required FriendInvitation Invitation { get; init; }

    /// <summary>Two who stand beside the player, behind what friends bring.</summary>
    public required BatterView[] Companions { get; init; }

    protected override void OnShown()
    {
        Board.Standing.Owner.Hide();
        Board.Foot.Owner.Hide();
        var own = UserData.Instance.GetCurrentBatterCard();
        var others = UserData.Instance.BatterCards.Where(card => card != own).Take(Companions.Length).ToArray();
        for (var i = 0; i < others.Length; i++)
            Companions[i].Show(others[i]);
        base.OnShown();
    }

    protected override void OnHidden()
    {
        Board.Standing.Owner.Show();
        Board.Foot.Owner.Show();
        foreach (var companion in Companions)
            companion.Clear();
    }

    protected override void Request() => Ask(new FriendRankGetReq { FacebookIds = [] }, FriendRankGet);

    protected override void ShowStanding()
    {
        Tab.ShowPlace(rank > 0 ? Common.GetRankingStr(rank) : "");
        Board.List.Mark(null, 0);
    }

    void FriendRankGet(FriendRankGetRes answer)
    {
        var friends = (answer.Ranks ?? []).ConvertAll(RankItem (friend) => RankItems.Of(friend) with { IsFriend = true });
        rank = friends.Find(friend => friend.IsOwn) is RankedPlayer own ? own.Place : 0;
        friends.Add(new FreeSeat());
        SetItems(friends);
    }
}
