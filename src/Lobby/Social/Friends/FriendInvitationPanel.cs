using Engine;
using SwingvaleGame;
using Tamrik;

/// <summary>The panel for inviting friends and collecting rewards for them, on the ranking page and in a popup.</summary>
public sealed class FriendInvitationPanel : Component, IPlayerDataListener
{
    const float AskDelay = 0.2f;

    readonly List<FriendInviteRewardItemUI> steps = [];

    public required HorizontalStack Line { get; init; }

    public required Func<FriendInviteRewardItemUI> CreateStep { get; init; }
    public required Gauge Gauge { get; init; }

    /// <summary>The number of friends who have joined, and the number needed for the highest reward.</summary>
    public required Label FriendInviteCount { get; init; }
    public required Button BtnInvite { get; init; }

    /// <summary>The button for entering the link of a friend's invitation.</summary>
    public required Button AcceptButton { get; init; }

    public Action Accepted { get; set; } = static () => { };

    public void OnPlayerDataChanged()
    {
        while (steps.Count < User.FriendInviteRewards.Count)
            steps.Add(CreateStep());
        for (var i = 0; i < steps.Count; i++)
        {
            steps[i].Owner.SetActive(i < User.FriendInviteRewards.Count);
            if (i < User.FriendInviteRewards.Count)
                steps[i].Setting(User.FriendInviteRewards[i]);
        }
        Line.Arrange();
        var needed = User.FriendInviteRewards.Count == 0 ? 0 : User.FriendInviteRewards.Max(step => step.FriendCount);
        FriendInviteCount.Text = $"{User.FriendInviteCount}/{needed}";
        Gauge.Fill(needed == 0 ? 0 : Math.Min(1, (float)User.FriendInviteCount / needed), animated: false);
    }

    protected override void OnCreated()
    {
        BtnInvite.Clicked = OnClickInvite;
        AcceptButton.Clicked = () =>
            UIManager.Instance.Create<InvitationLinkPopupUI>(UIPanelName.Popup, InvitationLinkPopupUI.Path)!.Accepted = Accepted;
    }

    protected override void OnShown()
    {
        OnPlayerDataChanged();
        After(AskDelay, RequestFriendCount);
    }

    /// <summary>Requests the number of invited friends, because some may have joined since the game was started.</summary>
    void RequestFriendCount() =>
        this.Ask(new FriendInviteRewardInfoReq(), _ => OnPlayerDataChanged(), showIndicator: false);

    void OnClickInvite() =>
        this.Ask(new FriendInviteReq { Language = LanguageSettings.Current.ToString() }, FriendInvite);

    static void FriendInvite(FriendInviteRes answer)
    {
        Share.OpenShareDialog(
            TextOf(SysMessageType.Ranking_InfoInviteFriends),
            TextOf(SysMessageType.Ranking_FriendLinkHasExpired) + answer.Url);
    }
}

/// <summary>The layout of the invitation panel as a popup, for the home page.</summary>
static class FriendRewardPopupLayout
{
    public const string Path = "UI/Prefabs/LobbyUI/FriendsRewardPopupUI";

    [Template(Path)]
    static SceneObject Build()
    {
        var panel = new Panel("FriendsRewardPopupUI", depth: 10);
        var box = panel.Group("Box", 0, 0, 700, 356);
        box.FriendInvitation("Invite", 0, 0).Owner.Attach(new Touchable());
        box.RoundButton("Close", 336, 166, "coral", "sign_close", 62).Clicked = panel.Destroy;
        panel.Attach(new PopupOpenAnimation { Box = box });
        return panel;
    }
}

static class FriendInvitationLayout
{
    extension(SceneObject parent)
    {
        public FriendInvitationPanel FriendInvitation(string name, float x, float y)
        {
            var box = parent.Frame(name, x, y, 700, 356);
            box.Ribbon("Head", 0, 178, 560, SysMessageType.Ranking_FriendsGifts);
            var steps = box.Group("Steps", 0, 28, 640, 152);
            var gauge = box.Gauge("Gauge", -206, -118, 212, "XL", "sun", hasFigures: false);
            box.Sprite("Sign", "sign_friends", -288, -118, 30, 30);
            var invite = box.Button(
                "InviteFriends", 170, -116, ButtonLook.Main, SysMessageType.Ranking_InviteFriends, width: 300);
            return box.Attach(new FriendInvitationPanel
            {
                Line = steps.Attach(new HorizontalStack()),
                CreateStep = () => Step(steps),
                Gauge = gauge,
                FriendInviteCount = box.Label("Count", -190, -118, 140, Style.Outlined(24)),
                BtnInvite = invite,
                AcceptButton = box.RoundButton("Accept", -48, -116, "cream", "sign_mail", 66),
            });
        }
    }

    static FriendInviteRewardItemUI Step(Widget row)
    {
        const float width = 152, height = 152;
        var tile = row.SmallPanel("Step", 0, 0, width, height);
        var tag = tile.Sprite("Tag", "tag_night", 0, height / 2 - 2, 78, 32);
        tag.Sprite("Sign", "sign_friends", -16, 0, 24, 24);
        return tile.Attach(new FriendInviteRewardItemUI
        {
            Tile = tile,
            Tag = tag,
            Number = tag.Label("Number", 15, 0, 34, Style.Outlined(19)),
            Picture = tile.Sprite("Picture", "", 0, 6, 92, 92),
            ItemCount = tile.Label("Count", 0, -48, 110, Style.Outlined(24)),
            Clear = tile.Sprite("Clear", "mark_used", 44, -42, 50, 50),
            RewardButton = tile.Button(
                "Take", 0, 38 - height / 2, ButtonLook.Confirm, SysMessageType.Common_Collect, ButtonSize.S, width - 16),
            Tooltip = tile.Tooltip(0, 50),
        });
    }
}
