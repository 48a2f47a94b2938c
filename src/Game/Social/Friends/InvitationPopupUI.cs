using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>For who was sent an invitation: the link goes in here, and both are friends.</summary>
public sealed class InvitationPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/InvitationPopupUI";

    /// <summary>In a link, before the friend's sign.</summary>
    const string Token = "invite_token=";

    const int MostLetters = 200;

    public required TextInput Link { get; init; }
    public required Button BtnConfirm { get; init; }

    /// <summary>The friend's sign in whatever was pasted: the whole message, the link, or the sign alone.</summary>
    public static string TokenIn(string text)
    {
        var start = text.LastIndexOf(Token, StringComparison.Ordinal);
        var rest = text[(start < 0 ? 0 : start + Token.Length)..].Trim();
        var end = rest.AsSpan().IndexOfAnyExcept("0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz");
        return end < 0 ? rest : rest[..end];
    }

    protected override void OnCreated()
    {
        Link.MostLetters = MostLetters;
        if (App.Platform.Clipboard is { Length: <= MostLetters } copied && copied.Contains(Token, StringComparison.Ordinal))
            Link.Text = TokenIn(copied);
        BtnConfirm.Clicked = OnClickOK;
    }

    void OnClickOK()
    {
        var token = TokenIn(Link.Text);
        if (token.Length == 0)
            return;
        SwingvaleWebClient.Instance.Request(
            new FriendAcceptReq { InvitationToken = token }, answer => FriendAccept(answer.ErrorCode), screen: this);
    }

    void FriendAccept(Result result)
    {
        if (result == Result.OK)
            Owner.Destroy();
        UIManager.Instance.Tell(
            result == Result.OK ? SysMessageType.Ranking_NowFriends : SysMessageType.Ranking_FriendLinkTimeOver);
    }
}

static class InvitationLayout
{
    [Template(InvitationPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("InvitationPopupUI", 760, 320, SysMessageType.Ranking_GotInvitation);
        frame.Box.Label("Info", 0, 76, 640, Style.Message, SysMessageType.Ranking_PasteInvitation, lines: 2);
        frame.Root.Attach(new InvitationPopupUI
        {
            Link = frame.Box.Field("Link", 0, 6, 600, 40),
            BtnConfirm = frame.Box.Button("Confirm", 0, -92, ButtonLook.Confirm, SysMessageType.Common_Confirm),
        });
        return frame.Root;
    }
}
