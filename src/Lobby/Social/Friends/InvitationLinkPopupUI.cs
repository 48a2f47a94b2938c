using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The popup in which players enter the link of an invitation, to become friends with its sender.</summary>
public sealed class InvitationLinkPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/InvitationPopupUI";

    public const int MostLetters = 200;

    public required TextInput Link { get; init; }
    public required Button BtnConfirm { get; init; }

    public Action Accepted { get; set; } = static () => { };

    /// <summary>Returns the message for the result of an invitation. Also used for links opened outside this popup.</summary>
    public static SysMessageType GetMessage(Result result, string token) => result switch
    {
        Result.OK => SysMessageType.Ranking_NowFriends,
        Result.InviteTokenExpired => SysMessageType.Ranking_FriendLinkTimeOver,
        Result.UserNotExist => SysMessageType.Ranking_FriendElsewhere,
        Result.MyFriendMax or Result.OtherFriendMax => SysMessageType.Ranking_FriendsFull,
        // Tells players that they have opened their own invitation. If two copies of the game run on one computer, the operating
        // system may open the link in the sender's copy.
        _ when IsOwn(token) => SysMessageType.Ranking_OwnInvitation,
        _ => SysMessageType.Ranking_NoInvitation,
    };

    protected override void OnCreated()
    {
        if (App.Platform.Clipboard is { Length: <= MostLetters } copied && FriendInviteLink.ContainsLink(copied))
            SetLink(FriendInviteLink.ExtractToken(copied));
        BtnConfirm.Clicked = OnClickOK;
        Link.Submitted = _ => OnClickOK();
    }

    /// <summary>Focuses the text field, so that the link can be pasted at once.</summary>
    protected override void OnStarted() => Link.Activate(true);

    /// <summary>Fills in the link from the clipboard, unless it is the player's own invitation for a friend.</summary>
    void SetLink(string token)
    {
        if (!IsOwn(token))
            Link.Text = token;
    }

    static bool IsOwn(string token) => FriendInviteLink.GetSenderId(token) == User.Suid;

    void OnClickOK()
    {
        var token = FriendInviteLink.ExtractToken(Link.Text);
        if (token.Length == 0)
            return;
        this.Ask(new FriendAcceptReq { InvitationToken = token }, answer => FriendAccept(answer.ErrorCode, token));
    }

    void FriendAccept(Result result, string token)
    {
        if (result == Result.OK)
        {
            Owner.Destroy();
            Accepted();
        }

        UIManager.Instance.ShowMessage(GetMessage(result, token));
    }
}

static class InvitationLayout
{
    [Template(InvitationLinkPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("InvitationPopupUI", 760, 344, SysMessageType.Ranking_GotInvitation);
        frame.AddHost("Maple");
        frame.Box.Label("Info", 0, 90, 640, Style.Message, SysMessageType.Ranking_PasteInvitation, lines: 2);
        frame.Root.Attach(new InvitationLinkPopupUI
        {
            Link = frame.Box.TextField("Link", 0, 18, 600, InvitationLinkPopupUI.MostLetters),
            BtnConfirm = frame.Box.Button(
                "Confirm", 0, frame.ButtonsY, ButtonLook.Confirm, SysMessageType.Ranking_BecomeFriends, width: 340),
        });
        return frame.Root;
    }
}
