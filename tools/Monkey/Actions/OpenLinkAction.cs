using Swingvale;
using Tamrik;

/// <summary>Opens an invitation link, which may be invalid.</summary>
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
