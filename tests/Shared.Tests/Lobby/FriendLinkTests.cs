/// <summary>Tests invitation links inside copied texts.</summary>
public sealed class FriendLinkTests
{
    [Theory]
    [InlineData("{0}")]
    [InlineData("Join me here: {0}")]
    [InlineData("{0}, see you at the park!")]
    [InlineData("swingvale://invite?invite_token=old {0}\n")]
    public void ALinkIsFoundInAMessage(string message)
    {
        const long sender = 7_000_000_123;
        var text = string.Format(null, message, FriendLink.From(sender));
        Assert.True(FriendLink.IsIn(text));
        Assert.Equal(sender, FriendLink.SenderOf(FriendLink.SignIn(text)));
    }

    [Theory]
    [InlineData("")]
    [InlineData("abc")]
    [InlineData("!")]
    [InlineData("zzzzzzzzzzzzzzzzzzzzzzzz")]
    public void ANonsensicalSignIsNobodys(string sign) => Assert.Null(FriendLink.SenderOf(sign));
}
