using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>For players who were sent an invitation: the link goes in here, and both are friends.</summary>
public sealed class InvitationPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/InvitationPopupUI";

    public const int MostLetters = 200;

    public required TextInput Link { get; init; }
    public required Button BtnConfirm { get; init; }

    public Action Accepted { get; set; } = static () => { };

    /// <summary>Tells what has become of an invitation, wherever it was taken.</summary>
    public static SysMessageType WordsFor(Result result, string sign) => result switch
    {
        Result.OK => SysMessageType.Ranking_NowFriends,
        Result.InviteTokenExpired => SysMessageType.Ranking_FriendLinkTimeOver, // links to the game's own servers never do
        Result.UserNotExist => SysMessageType.Ranking_FriendElsewhere,
        Result.MyFriendMax or Result.OtherFriendMax => SysMessageType.Ranking_FriendsFull,
        // Of two games on one computer, the desktop hands links to the first: often that is the sender's.
        _ when IsOwn(sign) => SysMessageType.Ranking_OwnInvitation,
        _ => SysMessageType.Ranking_NoInvitation,
    };

    protected override void OnCreated()
    {
        if (App.Platform.Clipboard is { Length: <= MostLetters } copied && FriendLink.IsIn(copied))
            SetSign(FriendLink.SignIn(copied));
        BtnConfirm.Clicked = OnClickOK;
        Link.Submitted = _ => OnClickOK();
    }

    /// <summary>Whoever has only now copied the link can paste it at once.</summary>
    protected override void OnStarted() => Link.Activate(true);

    /// <summary>Players who have just copied a link of their own want to send it, not to take it.</summary>
    void SetSign(string sign)
    {
        if (!IsOwn(sign))
            Link.Text = sign;
    }

    static bool IsOwn(string sign) => FriendLink.SenderOf(sign) == User.Suid;

    void OnClickOK()
    {
        var token = FriendLink.SignIn(Link.Text);
        if (token.Length == 0)
            return;
        this.Ask(new FriendAcceptReq { InvitationToken = token }, answer => FriendAccept(answer.ErrorCode, token));
    }

    void FriendAccept(Result result, string sign)
    {
        if (result == Result.OK)
        {
            Owner.Destroy();
            Accepted();
        }

        UIManager.Instance.Tell(WordsFor(result, sign));
    }
}

static class InvitationLayout
{
    [Template(InvitationPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("InvitationPopupUI", 760, 344, SysMessageType.Ranking_GotInvitation);
        frame.AddHost("Maple");
        frame.Box.Label("Info", 0, 90, 640, Style.Message, SysMessageType.Ranking_PasteInvitation, lines: 2);
        frame.Root.Attach(new InvitationPopupUI
        {
            Link = frame.Box.Field("Link", 0, 18, 600, InvitationPopupUI.MostLetters),
            BtnConfirm = frame.Box.Button(
                "Confirm", 0, frame.ButtonsY, ButtonLook.Confirm, SysMessageType.Ranking_BecomeFriends, width: 340),
        });
        return frame.Root;
    }
}
