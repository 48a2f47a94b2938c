using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>After the login the title asks for all that the lobby leans on, one thing after the other.</summary>
public sealed partial class TitleController
{
    Routine? loading;

    /// <summary>Begins anew when it is called again: an older round of questions is forgotten.</summary>
    public void LoadData()
    {
        loading?.Stop();
        loading = StartRoutine(LoadAll());
    }

    IEnumerator<Wait> LoadAll()
    {
        yield return Ask(new UserDataLoadReq(), UserDataLoad);
        yield return Ask(new ProfileInfoGetReq { Suid = UserData.Instance.Suid }, ProfileInfoGet);
        yield return Ask(new AchievementsGetReq(), answer => UserData.Instance.SetAchievements(answer.Achievements));
        yield return Ask(new ShopProductListGetReq { Language = LanguageSettings.Current }, ShopProductListGet);
        yield return Ask(new NoticeReq { Lang = LanguageSettings.Current.ToString() }, NoticeDataGet);
        yield return Ask(
            new LeagueGradeTableGetReq(), answer => TableManager.Instance.LeagueGradeTable.ReLoad(answer.LeagueGradeInfos));
        yield return Ask(new FriendInviteRewardInfoReq(), FriendInviteRewardInfo);
        yield return Ask(new QuestUpdateInfoReq(), UserData.Instance.SetQuestUpdateInfo);
        if (SaveData.Instance.Graphic == GraphicsOption.None)
        {
            yield return Ask(
                new GraphicsOptionGetReq { DeviceModel = Device.Model },
                answer => SaveData.Instance.Graphic = (GraphicsOption)answer.Level);
        }
        Global.Instance.UserDataLoad = true;
        ShowProgress(1);
        Global.Instance.LobbyPage = LobbyPage.Home;
        ControllerManager.Instance.ChangeState(GameState.Lobby);
    }

    /// <summary>Waits for the answer. Without one the player is told, and everything begins again at the login.</summary>
    static Wait Ask<T>(IAsk<T> request, Action<T> answered) where T : ProtocolRes
    {
        var isAnswered = false;
        Web.Request(
            request, answer =>
            {
                answered(answer);
                isAnswered = true;
            },
            failed: LogInAfterMessage, showIndicator: false);
        return Wait.Until(() => isAnswered);
    }

    static void LogInAfterMessage() => UIManager.Instance.GetCurrentPopup()?.Get<PopupBase>()
        ?.SetDestroyCallback(() => (ControllerManager.Instance.Controller as IWebStart)?.RetryLogin());

    static void UserDataLoad(UserDataLoadRes answer)
    {
        UserData.Instance.SetUserData(answer);
        if (UserData.Instance is { NickName: "" } player && player.GetCurrentBatterCard()?.GetBasic() is { } batter)
            player.NickName = TableManager.Instance.SysMessageTable.GetText((SysMessageType)batter.BatterNameId); // until he chooses one
    }

    static void ProfileInfoGet(ProfileInfoGetRes answer) => UserData.Instance.ProfileData = answer.ProfileInfo ?? new();

    /// <summary>The shop's model begins here.</summary>
    static void ShopProductListGet(ShopProductListGetRes answer)
    {
    }

    static void NoticeDataGet(NoticeRes answer)
    {
        Global.Instance.ResNoticeTime = answer.UpdateTime;
        Global.Instance.NoticeUrl = answer.Url ?? "";
    }

    static void FriendInviteRewardInfo(FriendInviteRewardInfoRes answer)
    {
        UserData.Instance.FriendInviteRewards = answer.Rewards ?? [];
        UserData.Instance.FriendInviteCount = answer.InviteCount;
    }
}
