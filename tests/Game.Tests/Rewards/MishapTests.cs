using Engine;
using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// Whatever happens to a request, the screen that asked comes back from it: the reward can still be taken, it is paid once, and
/// game and servers agree on the purse.
/// </summary>
public sealed class MishapTests : IDisposable
{
    /// <summary>A request goes out four times before it counts as lost.</summary>
    const int Sent = 4;

    readonly OnlinePlayer player = new();

    public MishapTests() => player.GoToLobby();

    public static TheoryData<string, int> Troubles => new()
    {
        { nameof(Mishap.Refused), 1 },
        { nameof(Mishap.Lost), Sent },
        { nameof(Mishap.AnswerLost), 1 },
        { nameof(Mishap.AnswerLost), Sent },
    };

    static UserData User => UserData.Instance;

    static LobbyHomeUI Home => LobbyController.Current!.Home!;

    public void Dispose() => player.Dispose();

    [Theory]
    [MemberData(nameof(Troubles))]
    public void EveryRewardIsTakenOnceHoweverItsRequestFares(string trouble, int times)
    {
        Try<RewardBoxOpenReq>(
            () => Part<RewardBoxUI>().Tile.Button, () => User.RewardBoxes.Count == 0);
        Try<DailyRewardGetReq>(
            () =>
            {
                if (Get<QuestPopup>() is null)
                    player.Click(Part<QuestLobbyBtn>().Tile.Button);
                player.Play(() => Get<QuestPopup>() is { QuestDaily.QuestDailyRewards: [{ Data: not null }, ..] });
                return Get<QuestPopup>()!.QuestDaily.QuestDailyRewards[0].ItemBtn;
            },
            () => User.DailyRewards[0].State == DailyRewardState.AlreadyRewarded);
        for (var i = 0; i < 4; i++)
            player.WinDuel();
        Home.CheckGetBoxAni();
        player.App.Run(seconds: 4);
        Try<WinBoxOpenReq>(() => Part<WinBoxUI>().Btn, () => User.WinBoxStarCount == 0);
        Try<RewardBoxUnlockReq>(
            () =>
            {
                if (Get<RewardBoxInfoPopupUI>() is null)
                    player.Click(Part<RewardBoxUI>().Tile.Button);
                player.Play(() => Get<RewardBoxInfoPopupUI>() is { BtnMain.ActiveInTree: true });
                return Get<RewardBoxInfoPopupUI>()!.BtnMain;
            },
            () => OwnBoxes.IsOneOpening);

        void Try<T>(Func<Button> find, Func<bool> isTaken) where T : Protocol
        {
            player.Rest();
            var asked = 0;
            player.Servers.Mishaps = request => request is T && asked++ < times ? Make(trouble) : null;
            for (var clicks = 0; clicks < 3 && !isTaken(); clicks++)
            {
                player.Click(find());
                player.Play(() => isTaken() || asked >= times && !SwingvaleWebClient.Instance.IsIndicator(), atMost: 60);
                player.App.Run(seconds: 0.3f);
                if (Get<DefaultPopupUI>() is { } message)
                    player.Click(message.OKBtn);
            }
            Assert.True(isTaken(), $"{typeof(T).Name} was not answered to the end.");
            player.Servers.Mishaps = null;
            player.SeeItAll(() => Get<BoxOpenEffectUI>() is null);
            UIManager.Instance.ClearPopup();
            player.Rest();
            var purse = player.Balances();
            Assert.Equal((purse.TotalFreeGold, purse.TotalFreeCash), (User.FreeGold, User.FreeJewel));
        }
    }

    static Mishap Make(string trouble) => trouble switch
    {
        nameof(Mishap.Refused) => new Mishap.Refused(Result.UnknownError),
        nameof(Mishap.Lost) => new Mishap.Lost(),
        _ => new Mishap.AnswerLost(),
    };

    static T? Get<T>() where T : Component => UIManager.Instance.GetPopupComponent<T>();

    static T Part<T>() where T : Component => Home.Owner.GetBelow<T>()!;
}
