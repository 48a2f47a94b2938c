using Swingvale;
using Tamrik;

/// <summary>Opens the invitation link of the friend's game, or an invalid link if no friend is playing.</summary>
sealed class OpenLinkAction(MonkeySession session) : RandomAction(session)
{
    public override int Weight => Session.Friend is null ? 4 : 15;

    public override string Do()
    {
        var link = Session.Friend?.Link ?? BuildSettings.UrlScheme + "invite?invite_token=monkey";
        URLScheme.Instance().NativeOpenURL(link);
        return $"open the link {link}";
    }
}
