/// <summary>Tests that invitation links are found in copied texts.</summary>
public sealed class FriendInviteLinkTests
{
    [Theory]
    [InlineData("{0}")]
    [InlineData("Join me here: {0}")]
    [InlineData("{0}, see you at the park!")]
    [InlineData("swingvale://invite?invite_token=old {0}\n")]
    public void FriendInvitationLink_IsFoundWithinAMessage(string message)
    {
        const long sender = 7_000_000_123;
        var text = string.Format(null, message, FriendInviteLink.Create(sender));
        Assert.True(FriendInviteLink.ContainsLink(text));
        Assert.Equal(sender, FriendInviteLink.GetSenderId(FriendInviteLink.ExtractToken(text)));
    }

    [Theory]
    [InlineData("")]
    [InlineData("abc")]
    [InlineData("!")]
    [InlineData("zzzzzzzzzzzzzzzzzzzzzzzz")]
    public void InvalidInvitationToken_ReturnsNoSender(string token) => Assert.Null(FriendInviteLink.GetSenderId(token));
}
