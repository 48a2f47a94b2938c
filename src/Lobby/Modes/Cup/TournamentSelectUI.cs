using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;
using SwingvaleTournament;
using TournamentInfo = SwingvaleGame.TournamentInfo;

/// <summary>The lobby page on which the player chooses one of the three cups.</summary>
public sealed class TournamentSelectUI : LobbyBaseUI
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyTournamentSelectUI";

    CupMatchmaking? matching;

    public required CardCarousel Carousel { get; init; }
    public required TournamentItemUI[] Items { get; init; }

    static List<TournamentInfo> Infos => User.TournamentInfos;

    static TournamentClient Client => MatchServerConnections.Instance.TournamentClient;

    public override void OnPlayerDataChanged()
    {
        for (var i = 0; i < Items.Length && i < Infos.Count; i++)
            Items[i].Setting(Infos[i]);
    }

    protected override void OnCreated()
    {
        matching = Owner.Attach(new CupMatchmaking
        {
            Entered = OpenBracket,
            Failed = Global.Instance.ShowMatchFailure,
        });
        foreach (var item in Items)
        {
            foreach (var round in item.Rounds)
            {
                round.PlayBtn.Clicked = () => Enter(item, round, gems: 0);
                round.GemsButton?.Clicked = () => Enter(item, round, InfoOf(item).Round1SkipCash);
            }
            for (var i = 0; i < item.Progress.Rewards.Length; i++)
            {
                var step = i + 1;
                item.Progress.Rewards[i].RewardBtn.Clicked = () => TakeReward(item, step);
            }
        }
        Carousel.SetCards(Items.Select(static item => item.Widget));
        Carousel.CurrentChanged = ShowChosen;
    }

    protected override void OnShown()
    {
        OnPlayerDataChanged();
        Carousel.Open(Carousel.Current);
    }

    static TournamentInfo InfoOf(TournamentItemUI item) => Infos[(int)item.TournamentType - 1];

    void ShowChosen(int card)
    {
        for (var i = 0; i < Items.Length; i++)
            Items[i].IsInMiddle = i == card;
        LobbyController.Current?.BackUI.SetPark(Items[card].Park.StadiumResource);
    }

    /// <param name="gems">The price in gems, or 0 if the round isn't paid with gems.</param>
    void Enter(TournamentItemUI item, CupRoundButton round, int gems)
    {
        var info = InfoOf(item);
        var fee = round.Round == 1 ? info.EntryFee : 0;
        if (!Global.Instance.CanPay(PriceType.Gold, fee) || !Global.Instance.CanPay(PriceType.Jewel, gems))
            return;
        Client.Begin(item.TournamentType, round.Round, round.GetPrize(info), gems);
        Match.SelectBaseballStadiumId = CupWidgetExtensions.GetPark(item.TournamentType, round.Round).StadiumId;
        matching!.Begin();
    }

    void OpenBracket()
    {
        LobbyController.Current?.HideBars();
        UIManager.Instance.Create<TournamentMatch>(UIPanelName.Popup, TournamentMatch.Path, withBack: false);
    }

    /// <summary>Collects the rewards up to the given step.</summary>
    void TakeReward(TournamentItemUI item, int step) => this.Ask(
        new TournamentWinCountRewardTapReq { TournamentType = item.TournamentType },
        answer =>
        {
            item.Progress.Setting(InfoOf(item));
            if (answer.RewardStep < step)
                TakeReward(item, step);
            else
                LobbyController.Current?.CheckGetAni(0.5f);
        });
}

static class TournamentSelectLayout
{
    [Template(TournamentSelectUI.Path)]
    static SceneObject Build()
    {
        var page = new Panel("LobbyTournamentSelectUI");
        var carousel = page.Carousel(
            "Cups", -10, new Vector2(TournamentItemLayout.Width, TournamentItemLayout.Height), 466, size: 1.1f);
        TournamentType[] cups = [TournamentType.Ace, TournamentType.Veteran, TournamentType.Master];
        page.Attach(new TournamentSelectUI
        {
            Carousel = carousel,
            Items = [.. cups.Select(type => TournamentItemLayout.Build(carousel.List.Content, type))],
        });
        return page;
    }
}
