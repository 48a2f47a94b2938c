using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests that an accepted invitation is saved once for both players, or for neither of them.</summary>
public sealed class FriendInvitationTests
{
    readonly string file = LobbyFixture.NewFile();

    [Fact]
    public async Task CrashDuringFriendRequest_AddsFriendToBothAccountsOrNeither()
    {
        var crashes = new List<string>();
        Invitation invitation;
        using (var fixture = new LobbyFixture(accounts: file, transactions: _ => crashes.Add(CopyFile(crashes.Count))))
        {
            invitation = await Invitation.Send(fixture);
            crashes.Clear();
            Assert.Equal(Result.OK, await invitation.Accept(fixture));
        }
        Assert.NotEmpty(crashes);
        foreach (var crash in crashes)
        {
            using var fixture = new LobbyFixture(accounts: crash);
            Assert.Contains(invitation.CountFriends(fixture), new[] { (0, 0), (1, 1) });
            Assert.Equal(Result.OK, await invitation.Accept(fixture));
            Assert.Equal((1, 1), invitation.CountFriends(fixture));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task FailedSaveOfAFriendship_LeavesBothAccountsUnchanged(bool isSender)
    {
        using var fixture = new LobbyFixture(accounts: file);
        var invitation = await Invitation.Send(fixture);
        using var disk = new AccountDatabase(file);
        disk.Run(
            $"""
            CREATE TRIGGER failure BEFORE UPDATE ON account WHEN new.suid = {(isSender ? invitation.Sender : invitation.Guest)}
            BEGIN SELECT RAISE(ABORT, 'The test refuses this write.'); END
            """);
        Assert.Equal(Result.UnknownError, await invitation.Accept(fixture));
        fixture.ServerErrors.Clear();
        Assert.Equal((0, 0), invitation.CountFriends(fixture));
        disk.Run("DROP TRIGGER failure");
        Assert.Equal(Result.OK, await invitation.Accept(fixture));
        Assert.Equal((1, 1), invitation.CountFriends(fixture));
    }

    string CopyFile(int number)
    {
        var copy = Path.Combine(Directory.CreateDirectory($"{file}-{number}").FullName, "accounts.db");
        foreach (var ending in new[] { "", "-wal" })
        {
            using var source = new FileStream(file + ending, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            using var target = File.Create(copy + ending);
            source.CopyTo(target);
        }
        return copy;
    }

    /// <summary>An invitation and the request that accepts it. Tests can send the request repeatedly.</summary>
    sealed record Invitation(long Sender, long Guest, string GuestPass, ProtocolReq Request)
    {
        public static async Task<Invitation> Send(LobbyFixture fixture)
        {
            using var sender = await fixture.Enter();
            using var guest = await fixture.Enter();
            var token = FriendInviteLink.ExtractToken((await sender.Ask<FriendInviteRes>(new FriendInviteReq())).Url!);
            return new(
                sender.Suid, guest.Suid, guest.Pass, new(guest.Suid, new FriendAcceptReq { InvitationToken = token }));
        }

        public async Task<Result> Accept(LobbyFixture fixture)
        {
            using var guest = await fixture.Enter(GuestPass);
            return (await guest.Send(Request))!.Result;
        }

        /// <summary>Counts the guest in the sender's list of friends, and the sender in the guest's list.</summary>
        public (int Senders, int Guests) CountFriends(LobbyFixture fixture)
        {
            var (sender, guest) = (fixture.Servers.Store.Find(Sender)!, fixture.Servers.Store.Find(Guest)!);
            return (sender.Friends.Count(id => id == Guest), guest.Friends.Append(guest.InvitedBy).Count(id => id == Sender));
        }
    }
}
