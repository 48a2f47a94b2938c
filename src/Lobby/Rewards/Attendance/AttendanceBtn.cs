using Engine;
using SwingvaleGame;

/// <summary>
/// The home page's button for the attendance calendar. When a new day has begun, the button requests the calendar and opens it if
/// there is a gift.
/// </summary>
public sealed class AttendanceBtn : Component, IHomePageElement
{
    public const string Path = "UI/Prefabs/LobbyUI/AttendanceBtn";

    RetryBackoff newDayRequest = null!;

    public required HomePageTile Tile { get; init; }

    static AttendancePopup? Popup => UIManager.Instance.GetPopupComponent<AttendancePopup>();

    public void Setting()
    {
        Tile.Owner.SetActive(User.AttendanceInfos.Count > 0);
        Tile.Notice.ShowBadge(User.AttendanceReward ? "!" : "");
    }

    protected override void OnCreated()
    {
        newDayRequest = new(() => Refresh(isClicked: false));
        Tile.Button.Clicked = () => Refresh(isClicked: true);
    }

    protected override void OnShown()
    {
        Setting();
        StartCoroutine(WatchForNewDay());
    }

    void Refresh(bool isClicked) => this.Ask(new AttendanceRefreshReq(), answer =>
    {
        Setting();
        if ((isClicked || answer.AttendanceReward) && Popup is null)
            UIManager.Instance.Create(UIPanelName.Popup, AttendancePopup.Path);
    });

    IEnumerator<Wait> WatchForNewDay()
    {
        while (true)
        {
            Setting();
            var hasBegun = User.AttendanceInfos.Count > 0 && User.AttendanceRewardTime.IsOver;
            if (hasBegun)
                Popup?.ClosePopup(); // closes the calendar, which still shows the previous day
            if (!hasBegun || LobbyController.CanShowMessages)
                newDayRequest.SendIf(hasBegun);
            yield return Wait.RealSeconds(1);
        }
    }
}

static class AttendanceButtonLayout
{
    [Template(AttendanceBtn.Path)]
    static SceneObject Build()
    {
        var root = new Widget("AttendanceBtn");
        var tile = root.HomePageTile("Tile", 0, 0, "sign_calendar", SysMessageType.MainLobby_Attendance);
        tile.Picture.SetPicture("Texture/Box/Thu_Box_Daily");
        tile.Picture.Size = new(84, 84);
        tile.Picture.LocalPosition = new(0, 4, 0);
        tile.Gauge.Owner.Hide();
        return root.Attach(new AttendanceBtn { Tile = tile }).Owner;
    }
}
