using Engine;
using SwingvaleGame;

/// <summary>
/// The home page's way to the board of days. When a new day begins it asks for it, and opens the board if there is a gift.
/// </summary>
public sealed class AttendanceBtn : Component, IHomePart
{
    public const string Path = "UI/Prefabs/LobbyUI/AttendanceBtn";

    Routine? check;

    public required SideTile Tile { get; init; }

    static UserData User => UserData.Instance;

    static SwingvaleWebClient Web => SwingvaleWebClient.Instance;

    static AttendancePopup? Popup => UIManager.Instance.GetPopupComponent<AttendancePopup>();

    /// <summary>Nothing else wants the player's attention.</summary>
    static bool IsQuiet =>
        UIManager.Instance.GetPopupCount() == 0 && !Web.IsIndicator() && LobbyController.Current is { Entry.IsDataCheck: true };

    public void Setting()
    {
        var hasTime = !User.AttendanceRewardTime.IsOver;
        Tile.Owner.SetActive(User.AttendanceInfos.Count > 0 && (hasTime || User.AttendanceReward));
        Tile.SetNotice(User.AttendanceReward ? "!" : "");
        if (hasTime && check is null or { IsDone: true })
            check = StartRoutine(CheckAttendanceUpdate());
    }

    protected override void OnCreated() => Tile.Button.Clicked = () => Refresh(isAsked: true);

    protected override void OnShown() => Setting();

    void Refresh(bool isAsked) => Web.Request(new AttendanceRefreshReq(), answer =>
    {
        User.SetAttendance(answer);
        Setting();
        if ((isAsked || answer.AttendanceReward) && Popup is null)
            UIManager.Instance.Create(UIPanelName.Popup, AttendancePopup.Path);
    });

    IEnumerator<Wait> CheckAttendanceUpdate()
    {
        while (!User.AttendanceRewardTime.IsOver)
            yield return Wait.RealSeconds(1);
        Popup?.Owner.Destroy();
        yield return Wait.Until(static () => IsQuiet);
        Refresh(isAsked: false);
    }
}

static class AttendanceBtnLayout
{
    [Template(AttendanceBtn.Path)]
    static SceneObject Build()
    {
        var place = new Widget("AttendanceBtn");
        var tile = place.SideTile("Tile", 0, 0, "sign_calendar", SysMessageType.MainLobby_Attendance);
        tile.Picture.SetPicture("Texture/Box/Thu_Box_Daily");
        tile.Picture.Size = new(88, 88);
        tile.Picture.LocalPosition = new(0, 4, 0);
        tile.Gauge.Owner.Hide();
        return place.Attach(new AttendanceBtn { Tile = tile }).Owner;
    }
}
