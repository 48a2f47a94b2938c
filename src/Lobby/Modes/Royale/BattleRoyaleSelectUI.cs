/*
 * Lets the player choose a tier of the battle royale and takes them from there into the waiting
 * room. OnCreated connects the cards, the carousel and the matchmaking, and OnShown refreshes the
 * cards and opens the carousel at FirstCard. Enter checks the entry fee, stores the chosen tier in
 * Match and begins the matchmaking, whose callbacks then open the room, update its players, start
 * the match or report a failure. Items and Infos share one order, so an index from the carousel is
 * valid for both.
 */
using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The lobby page on which the player chooses one of the three tiers of the battle royale.</summary>
public sealed class BattleRoyaleSelectUI : LobbyBaseUI
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyBattleRoyaleSelectUI";

    /// <summary>
    /// Stays null until the first room is opened, and keeps its reference after that room has been
    /// destroyed.
    /// </summary>
    BattleRoyaleMatchingPopupUI? room;
    RoyaleMatchmaking? matching;

    public required CardCarousel Carousel { get; init; }
    public required BattleRoyaleItemUI[] Items { get; init; }

    static List<BattleRoyaleInfo> Infos => User.BattleRoyaleInfos;

    /// <summary>The tier to show first: the last tier entered if it is unlocked, otherwise the highest unlocked tier.</summary>
    static int FirstCard =>
        Global.Instance.StadiumIndex_battleRoyale is >= 0 and var stored && stored < Infos.Count && !Infos[stored].Lock
            ? stored
            : Math.Max(0, Infos.FindLastIndex(static info => !info.Lock));

    public override void OnPlayerDataChanged()
    {
        for (var i = 0; i < Items.Length && i < Infos.Count; i++)
            Items[i].Setting(Infos[i]);
    }

    protected override void OnCreated()
    {
        matching = Owner.Attach(new RoyaleMatchmaking
        {
            Entered = OpenRoom,
            Changed = players => room?.SetPVPUserInfo(players),
            Ready = () => room?.BattleRoyaleStart(),
            Failed = ShowFailure,
        });
        foreach (var item in Items)
        {
            item.PlayButton.Clicked = () => Enter(item);
            item.LockObject.GetOrAdd<Touchable>().Clicked = () => ShowLock(item);
        }
        Carousel.NearnessChanged = (index, nearness) => Items[index].ParkPicture.SetNearness(nearness);
        Carousel.SetCards(Items.Select(static item => item.Widget));
        Carousel.CurrentChanged = ShowBackground;
    }

    protected override void OnShown()
    {
        RoyaleBackground.Preload();
        OnPlayerDataChanged();
        // If the stored tier is locked and tiers 0 and 1 are open, this starts at card 1. With no
        // open tier, FindLastIndex gives -1 and Math.Max turns it into 0.
        Carousel.Open(FirstCard);
    }

    void ShowBackground(int card) => LobbyController.Current?.BackUI.SetPark(Items[card].Park.StadiumResource);

    void Enter(BattleRoyaleItemUI item)
    {
        var index = Array.IndexOf(Items, item);
        var info = Infos[index];
        // Leaves before anything is stored, so a player who can't pay keeps the previous choice.
        if (!Global.Instance.CanPay(PriceType.Gold, info.EntryFee))
            return;
        (Match.RoyaleType, Match.LimitStatus, Match.StarCount) = (item.RoyaleMode, info.LimitStatus, info.StarCount);
        Match.SelectBaseballStadiumId = item.Park.StadiumId;
        Global.Instance.StadiumIndex_battleRoyale = index;
        // Must come after the assignments to Match, because the waiting room reads
        // Match.RoyaleType to find its stadium, fee and prize.
        matching!.Begin();
    }

    void OpenRoom()
    {
        LobbyController.Current?.HideBars();
        room = UIManager.Instance.Create<BattleRoyaleMatchingPopupUI>(
            UIPanelName.Popup, BattleRoyaleMatchingPopupUI.Path, withBack: false)!;
        // Connects the room's exits to the matchmaking: both the back button and Fail call
        // RoomLeft.
        room.RoomLeft = matching!.Leave;
    }

    void ShowFailure(SysMessageType reason)
    {
        // A null check would not be enough, since the room may have been destroyed. An open room
        // shows the failure itself, because it must also stop its coroutines and leave.
        if (room.Alive())
            room!.Fail(reason);
        else
            Global.Instance.ShowMatchFailure(reason);
    }

    static void ShowLock(BattleRoyaleItemUI item)
    {
        item.LockIcon.Rattle();
        UIManager.Instance.ShowMessage(SysMessageType.BattleRoyale_info_LackTrophy);
    }
}

static class BattleRoyaleSelectLayout
{
    [Template(BattleRoyaleSelectUI.Path)]
    static SceneObject Build()
    {
        var page = new Panel("LobbyBattleRoyaleSelectUI");
        var carousel = page.Carousel(
            "Classes", -10, new Vector2(BattleRoyaleItemLayout.Width, BattleRoyaleItemLayout.Height), 466, size: 1.1f);
        // The cards are built inside the carousel's content, so the carousel must exist first.
        // Types 1 to 3 become Items 0 to 2, which matches the RoyaleType - 1 used as an index
        // elsewhere.
        page.Attach(new BattleRoyaleSelectUI
        {
            Carousel = carousel,
            Items =
            [
                .. Enumerable.Range(1, 3).Select(
                    type => BattleRoyaleItemLayout.Build(carousel.List.Content, (Swingvale.BattleRoyaleType)type)),
            ],
        });
        return page;
    }
}
