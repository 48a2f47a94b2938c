/*
 * Sends account-changing requests while the servers inject a fault, and compares what the game
 * shows afterwards with what it shows after reloading from the servers. TryAll starts one run for
 * each fault, with its own player, and several runs can go on at the same time. In a run, Try goes
 * through the table of requests in order on a single account, so each entry starts with what the
 * entries above it left behind. An entry first prepares the account and returns the request, then
 * Send sends it under the fault, and ReadAllData before and after Reload gives the two sides to
 * compare. Finally TryAll adds the request types that no entry covers.
 */
using System.Reflection;
using Engine;
using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests that the game has the same data as the servers after a request was refused, lost or sent twice.</summary>
public sealed class RequestFaultTest : IDisposable
{
    /// <summary>
    /// Times is the number of sendings that meet the fault, counted from the first. With
    /// ResponseLost once, the game sends the request again after the servers have already handled
    /// it. With MaxSendings, no sending succeeds and the request fails in the game. "answered" has
    /// no fault and shows whether the data agrees even without one.
    /// </summary>
    static readonly (string Name, InjectedFault? Mishap, int Times)[] faults =
    [
        ("answered", null, 0),
        ("refused", new InjectedFault.Refused(Result.UnknownError), 1),
        ("lost", new InjectedFault.RequestLost(), MaxSendings),
        ("sent twice", new InjectedFault.ResponseLost(), 1),
        ("answer lost", new InjectedFault.ResponseLost(), MaxSendings),
    ];

    /// <summary>Number of times that a request is sent before it fails.</summary>
    const int MaxSendings = 4;

    /// <summary>Requests that belong to the protocol, but that no screen sends.</summary>
    static readonly Type[] unsent =
    [
        typeof(CouponReq), typeof(FreeBoxOpenReq), typeof(BattleRoyaleWinCountRewardTapReq), typeof(ShopPackageBuyReq),
    ];

    /// <summary>
    /// Belongs to this run alone and is disposed with it, so the changes made under one fault don't
    /// reach the account of another.
    /// </summary>
    readonly OnlinePlayer player = new();

    public void Dispose() => player.Dispose();

    /// <summary>
    /// Sends each request with each fault. Returns the differences between the data of the game and of the servers, and the
    /// requests that weren't tried.
    /// </summary>
    public static IReadOnlyList<string> TryAll(Action<string> report, int atOnce)
    {
        // The first index is the fault, the key is the place in the table of requests, and an
        // empty array means that both sides agreed. Each run fills only its own slot, so the
        // parallel runs need no lock.
        var found = new SortedDictionary<int, string[]>[faults.Length];
        // Shared by all runs. They may write the same slot, but an entry returns the same type of
        // request in each run, so they write equal names. A slot stays null if the preparation
        // failed in every run, and that type is then also listed as not tried.
        var names = new string[requests.Length];
        ParallelGameRunner.Play(Enumerable.Range(0, faults.Length), atOnce, fault =>
        {
            using var changes = new RequestFaultTest();
            found[fault] = changes.Try(faults[fault], names);
        });
        var differences = new List<string>();
        for (var index = 0; index < requests.Length; index++)
        {
            // Builds one line per request with a verdict for each fault, such as "refused: same,
            // lost: DIFFERENT". An exception during the attempt also counts as different, because
            // Try stores its message.
            var ends = faults.Select((fault, i) => $"{fault.Name}: {(found[i][index].Length == 0 ? "same" : "DIFFERENT")}");
            report($"{names[index],-34} {string.Join(", ", ends)}");
            differences.AddRange(faults.SelectMany((fault, i) =>
                found[i][index].Select(difference => $"{names[index]}, {fault.Name}: {difference}")));
        }
        // Finds the request types by reflection, so a new class that implements
        // IAccountChangeRequest is reported until it has an entry in the table or is listed in
        // unsent. Types are matched with the tried ones by their simple names.
        var untried = typeof(IAccountChangeRequest).Assembly.GetTypes()
            .Where(static type => type.IsClass && type.IsAssignableTo(typeof(IAccountChangeRequest)))
            .Except(unsent).Select(static type => type.Name).Except(names);
        return [.. differences, .. untried.Select(static name => $"{name} was not tried")];
    }

    /// <summary>
    /// Tries the whole table with one fault, on one account. The result has an entry for each
    /// index, even when a request threw an exception, and TryAll relies on this when it reads all
    /// indexes.
    /// </summary>
    SortedDictionary<int, string[]> Try((string Name, InjectedFault? Mishap, int Times) fault, string[] names)
    {
        var found = new SortedDictionary<int, string[]>();
        player.EnterLobby();
        // Gives the account plenty of gems and gold, because many entries below buy something and
        // the account isn't refilled between them.
        player.AddGems(100_000);
        player.Change(static account => account.Wallet.Earn(WalletChangeReason.Start, gold: 5_000_000));
        Reload();
        for (var index = 0; index < requests.Length; index++)
        {
            // An exception is recorded as the difference of this one request, and the loop goes on
            // with the next.
            try
            {
                CloseAll();
                // The entry may send requests of its own to prepare the account. No fault is set
                // yet, so these are answered normally.
                var request = requests[index](player);
                names[index] = request.GetType().Name;
                var asked = 0;
                // Only sendings of the tested type are counted, so other requests that the game
                // sends meanwhile are neither disturbed nor use up the fault. With Times = 1 the
                // first sending gets the fault, and the second has asked = 2 and passes. The
                // increment is atomic because the servers may call this from several threads.
                player.Servers.FaultToInject = other => other.GetType() == request.GetType()
                    && Interlocked.Increment(ref asked) <= fault.Times ? fault.Mishap : null;
                var isOver = false;
                Send(request, () => isOver = true);
                // Send calls the action after an answer and also after a failure, so a request
                // that fails for good ends the wait too.
                player.Play(() => isOver, atMost: 90);
                // From here on requests must be answered normally, because Reload is meant to
                // fetch the true data of the servers.
                player.Servers.FaultToInject = null;
                // This reward arrives by mail. The game's screen loads the mail after this request, so do the same here.
                if (request is StadiumMaxTrophyRewardGetReq)
                    player.Ask(new MailBoxListGetReq());
                CloseAll();
                // Remove surplus cards, like the lobby after showing the rewards. The servers have exchanged them for gold.
                User.TrimSurplus();
                // The texts are complete before Reload replaces the data they were read from. If
                // they were built later, both sides would be the same and no difference could be
                // found.
                var shown = ReadAllData();
                Reload();
                // Both lists have the same rows in the same order, so rows are compared in pairs.
                // If the servers took gold for a purchase but the game never learned of it, the
                // two purse rows differ and become one message with both values.
                found[index] = [.. shown.Zip(ReadAllData()).Where(static pair => pair.First != pair.Second)
                    .Select(static pair => $"the game has {pair.First}, the servers have {pair.Second}")];
            }
            catch (Exception error)
            {
                found[index] = [error.Message.Split('\n')[0]];
                // The exception may have come before the fault was removed above. It would then
                // disturb the preparation of the next request.
                player.Servers.FaultToInject = null;
            }
        }
        return found;
    }

    /// <summary>Waits until no request is pending, and closes all popups.</summary>
    void CloseAll()
    {
        // One round isn't enough, because an answer or a closed popup can lead to another request.
        // Each round first lets the game run for half a second, so that such a request can begin
        // before the wait checks for it.
        for (var quiet = 0; quiet < 3; quiet++)
        {
            player.Run(seconds: 0.5f);
            player.Play(static () => !Web.IsIndicator() && !Web.IsReloadingData);
            UIManager.Instance.ClearPopup();
        }
    }

    /// <summary>A function for each tested request. It prepares the account and returns the request.</summary>
    static readonly Func<OnlinePlayer, Protocol>[] requests =
    [
        static player =>
        {
            // The new letter has a number that only the servers know, so the game loads its mail
            // first and then takes the last letter.
            player.SendMail((ItemKind.Cash, 0, 5), (ItemKind.Gold, 0, 70));
            player.Ask(new MailBoxListGetReq());
            return new MailBoxRewardAcceptReq { Seq = User.Mails[^1].Seq };
        },
        static player =>
        {
            // Takes the first chest that costs gems, and sends its listed price rounded to a whole
            // number because the request holds an int.
            var chest = player.Ask(new ShopProductListGetReq()).ProductInfos!.Find(
                static product => product is { ProductType: ProductType.Chest, PriceType: PriceType.Jewel })!;
            return new ShopProductBuyReq { ProductId = chest.ProductId, Price = (int)MathF.Round(chest.PriceValue) };
        },
        static player =>
        {
            var card = player.Ask(new ShopProductListGetReq()).ShopCardInfos![0];
            return new ShopCardBuyReq { BesBasicId = card.BesBasicId, Price = card.PriceValue };
        },
        static player =>
        {
            var ball = player.Ask(new ShopProductListGetReq()).ShopBallInfos![0];
            return new ShopBallBuyReq { ProductId = ball.ProductId, Price = ball.PriceValue };
        },
        static _ => new ShopDailyFreeGoodsBuyReq(),
        static player =>
        {
            player.WinAceCups(gifts: 1);
            player.Ask(new TournamentInfoGetReq());
            return new TournamentWinCountRewardTapReq { TournamentType = TournamentType.Ace };
        },
        static _ => new NicknameChangeReq { Nickname = "Zebulon" },
        static _ => new WorldFlagChangeReq { Country = "KR" },
        static _ => new PhotoChangeReq { PicId = Tables.ProfilePicTable.Container[0].PicId },
        static player =>
        {
            player.WinMission(1);
            return new OpeningMissionRewardReq { Id = 1 };
        },
        static _ => new OpeningMissionClearReq { Id = 2 },
        static player =>
        {
            player.Ask(new HomeAdAbleCheckReq());
            // Lets one second more than the length of a video pass between the check and the
            // claim, like a player who watches it to the end. The other two video entries do the
            // same.
            player.Run(GameFiles.Rules.VideoSeconds + 1);
            return new HomeAdRewardGetReq();
        },
        static player =>
        {
            player.Ask(new ShopAdAbleCheckReq());
            player.Run(GameFiles.Rules.VideoSeconds + 1);
            return new ShopAdRewardGetReq();
        },
        static player =>
        {
            // The video belongs to a box that is being unlocked, so a box is won and its unlocking
            // started first.
            WinBox(player);
            player.Ask(new RewardBoxUnlockReq { RewardBoxSeq = User.RewardBoxes[^1].Seq });
            player.Ask(new BoxAdAbleCheckReq());
            player.Run(GameFiles.Rules.VideoSeconds + 1);
            return new BoxAdRewardGetReq { BoxSeq = User.RewardBoxes[^1].Seq };
        },
        static player =>
        {
            // Wins no box of its own but opens the first one held, which the entry above has left.
            // Moving or removing that entry can leave nothing to open here. The earliest possible
            // time makes the waiting time of each box over.
            player.Change(static account =>
            {
                foreach (var box in account.Boxes.Held)
                    box.OpensAt = DateTimeOffset.MinValue;
            });
            return new RewardBoxOpenReq { RewardBoxSeq = User.RewardBoxes[0].Seq };
        },
        static player =>
        {
            WinBox(player);
            // Removes the opening times, so that no box is being unlocked yet and the tested
            // request is the one that starts it.
            player.Change(static account => account.Boxes.Held.ForEach(static box => box.OpensAt = null));
            return new RewardBoxUnlockReq { RewardBoxSeq = User.RewardBoxes[0].Seq };
        },
        static player =>
        {
            WinBox(player);
            return new RewardBoxOpenCashReq { RewardBoxSeq = User.RewardBoxes[^1].Seq };
        },
        static player =>
        {
            player.Change(static account => account.Boxes.WinBox.Stars = Global.WinboxStarMax);
            return new WinBoxOpenReq();
        },
        static _ => new IncreaseTutorialStepReq { CurrentTutorialStep = (int)TutorialManager.TutorialStepServer },
        static player =>
        {
            var park = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[0];
            // The reward of this request comes by mail, so Try loads the mail for this type before
            // it compares.
            player.SetMaxTrophies(park);
            player.Ask(new PvpStadiumGetReq());
            return new StadiumMaxTrophyRewardGetReq { StadiumId = park.StadiumId, Language = "English" };
        },
        static _ => new DailyRewardGetReq(),
        static player =>
        {
            player.FinishQuests();
            return new QuestRewardGetReq { QuestIndex = player.Ask(new QuestInfoReq()).QuestInfos![0].Index };
        },
        static player => new QuestChangeReq { QuestIndex = player.Ask(new QuestInfoReq()).QuestInfos![0].Index },
        static player =>
        {
            player.FillQuestBox();
            return new QuestBoxGetReq();
        },
        static player =>
        {
            // Gives 500 copies of each card so that copies can't be what prevents the level up.
            // Try trims the surplus before it compares.
            player.Change(static account => account.Collection.Cards.ForEach(static card => card.Count = 500));
            var bat = User.GetCurrentEquipmentCards()[0];
            return new CardLevelUpReq { CardType = bat.CardType, BasicId = bat.BasicId };
        },
        static player =>
        {
            // Picks a card that is still locked in the game and adds it to the account, so the
            // request really changes the equipment. The slot comes from the card's own type.
            var other = User.EquipmentCards.First(static gear => gear.Lock);
            player.Change(account => account.Collection.Cards.Add(
                new() { Type = CardType.Equipment, Id = other.BasicId, Level = 1, Count = 1 }));
            return new CardEquipReq
            {
                CardType = CardType.Equipment,
                BesBasicId = other.BasicId,
                BatterBasicId = User.CurrentBatterCardId,
                Position = (int)User.EquipmentCards.Find(other.BasicId)!.EquipType,
            };
        },
        static player =>
        {
            var other = User.BatterCards.First(static batter => batter.Lock);
            player.Change(account => account.Collection.Cards.Add(
                new() { Type = CardType.Batter, Id = other.BasicId, Level = 1, Count = 1 }));
            return new CardEquipReq { CardType = CardType.Batter, BesBasicId = other.BasicId, BatterBasicId = other.BasicId };
        },
        static player =>
        {
            // Takes a ball that isn't unlimited, so it has a count, and puts 20 of them in the
            // account before equipping it.
            var ball = User.BallItems.First(static ball => ball.GetData()?.KeepType != BallAvailability.Unlimited).Id;
            player.Change(account => account.Collection.Balls[ball] = 20);
            return new ConsumableEquipReq { ItemType = ItemKind.Ball, BasicId = ball };
        },
        static player =>
        {
            player.AllowNextAttendanceGift();
            return new AttendanceRewardGetReq();
        },
        static player =>
        {
            var kind = Tables.AchievementTable.Container.Values.First(static row => row!.AchievementLevel == 1)!;
            player.Change(account =>
            {
                // Removes earlier progress first, because a second entry with the same id would
                // leave two states of one achievement. The new count is exactly what level 1
                // requires.
                account.Achievements.RemoveAll(goal => goal.Id == kind.AchievementBasicId);
                account.Achievements.Add(new() { Id = kind.AchievementBasicId, Level = 1, Count = kind.AchievementCondition });
            });
            player.Ask(new AchievementsGetReq());
            return new AchievementRewardReq { AchievementId = kind.AchievementId };
        },
        static player =>
        {
            player.Change(static account => account.Friends.AddRange([1, 2, 3, 4, 5]));
            player.Ask(new FriendInviteRewardInfoReq());
            return new FriendInviteRewardGetReq { Id = User.FriendInviteRewards[0].Id };
        },
        static _ => new FriendAcceptReq { InvitationToken = "nobody" },
        static _ => new AccessRewardReq { Language = Language.English },
        static player =>
        {
            // A purchase takes two requests. The first one runs here without a fault and supplies
            // the order id, and only the second, which completes the purchase, is sent with the
            // fault.
            player.Servers.GiveToyMoney(User.Suid);
            return new SteamFinalizeTransactionReq
            {
                OrderId = player.Ask(new SteamInitTransactionReq { Sku = "swingvale.gems1" }).OrderId,
            };
        },
        static player =>
        {
            player.Change(static account => account.Modes.Challenge.Finished = new(default, 1, 100, 901));
            return new ChallengeRewardGetReq();
        },
        static player =>
        {
            var room = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale)[0].StadiumId;
            player.Change(account => account.Modes.RoyaleBoxes[room] = new() { Stars = 1000 });
            player.Ask(new BattleRoyaleInfoGetReq());
            return new BattleRoyaleStarBoxOpenReq { StadiumId = room };
        },
        static player =>
        {
            var park = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[^1].StadiumId;
            // Spends all gold before the offer is checked, so a new entry that costs gold belongs
            // above this one. TryAdd keeps the trophies of the park if it is already there.
            player.Change(static account => account.Wallet.Pay(WalletChangeReason.Start, gold: account.Wallet.AllGold));
            player.Change(account => account.Parks.Trophies.TryAdd(park, 0));
            player.Ask(new InducePurchaseCheckReq { StadiumId = park });
            return new InducePurchaseBuyReq { StadiumId = park };
        },
        static player =>
        {
            // The first request enters the current league before the duel. Moving its date back by
            // 7 days then makes the same kind of request find a week that is over, and that second
            // one is tested.
            player.Ask(new LeagueRankGetReq());
            player.WinDuel();
            player.Change(static account => account.League.Date = account.League.Date.AddDays(-7));
            return new LeagueRankGetReq();
        },
        static player =>
        {
            // Works like the league above, but moves the date back by one month.
            player.Ask(new GlobalRankEndCheckReq());
            player.Change(static account => account.World.Date = account.World.Date.AddMonths(-1));
            return new GlobalRankEndCheckReq();
        },
    ];

    /// <summary>
    /// Leaves the account with the box from a new duel. The old boxes are removed first, so they
    /// can't fill the places, and the callers can take the new box as either the first or the last.
    /// </summary>
    static void WinBox(OnlinePlayer player)
    {
        player.Change(static account => account.Boxes.Held.Clear());
        player.WinDuel();
        player.Change(static _ => { });
    }

    /// <summary>Sends a request in the same way as the game's screens.</summary>
    static void Send(Protocol request, Action over)
    {
        // These two requests show their results in a popup, which must run as part of the test
        // because it handles the response. Both ways out call over, or Try would wait in vain
        // after a failure.
        if (request is LeagueRankGetReq league)
        {
            Web.Request(league, response =>
            {
                SeasonPopups.Show(response);
                over();
            }, over);
        }
        else if (request is GlobalRankEndCheckReq world)
        {
            Web.Request(world, response =>
            {
                GlobalRankEndPopupUI.Show(response);
                over();
            }, over);
        }
        else
        {
            // Web.Request needs the type of the response, but only the base type Protocol is known
            // here. It is taken from the request's first generic interface: for IRequest<X> this
            // calls SendAny<X>. A request class with another generic interface before that one
            // would break this.
            typeof(RequestFaultTest).GetMethod(nameof(SendAny), BindingFlags.NonPublic | BindingFlags.Static)!
                .MakeGenericMethod(
                    request.GetType().GetInterfaces().First(static type => type.IsGenericType).GenericTypeArguments)
                .Invoke(null, [request, over]);
        }
    }

    /// <summary>
    /// Found by its name through reflection, so it must stay private, static and without overloads.
    /// The response itself is ignored, because Try looks only at the data of the game.
    /// </summary>
    static void SendAny<T>(IRequest<T> request, Action over) where T : ProtocolRes => Web.Request(request, _ => over(), over);

    /// <summary>
    /// Brings the game's data to the state of the servers. The change does nothing to the account
    /// and is there for the refresh that comes with it, while the requests load the lists that have
    /// their own messages. Data that is added to ReadAllData must be loaded here too, or both sides
    /// would show the same old value.
    /// </summary>
    void Reload()
    {
        player.Change(static _ => { });
        player.Ask(new QuestUpdateInfoReq());
        player.Ask(new AchievementsGetReq());
        player.Ask(new FriendInviteRewardInfoReq());
        player.Ask(new MailBoxListGetReq());
        player.Ask(new TournamentInfoGetReq());
        player.Ask(new PvpStadiumGetReq());
        CloseAll();
    }

    /// <summary>
    /// Describes the game's data as text, one row for each area, so that a difference can be
    /// printed as it is. Only what appears here is compared. Rows must not depend on chance or on
    /// the time of reading, and the missions are sorted so that their order can't look like a
    /// difference.
    /// </summary>
    static IReadOnlyList<string> ReadAllData() =>
    [
        $"purse {Row(Currency.All, static money => $"{money.OwnedBy(User)} {money.Kind}")}",
        $"\"{User.NickName}\" {User.NickNameChangeCount}, {User.Country} {User.CountryChangeCount}, picture {User.PicId}",
        $"batter {User.CurrentBatterCardId}, ball {User.CurrentBallItemId}",
        $"gear {Row(User.GetCurrentBatterCard()!.EquipmentCards, static gear => gear?.EquipId)}",
        $"batters {Cards(User.BatterCards)}",
        $"equipment {Cards(User.EquipmentCards)}",
        $"skills {Cards(User.SkillCards)}",
        $"balls {Row(User.BallItems, static ball => ball.TotalCount)}",
        $"boxes {Row(User.RewardBoxes, static box => $"{box.Seq}{(box.IsLock ? "locked" : "")}{box.AdFlag}")}",
        $"stars {User.WinBoxStarCount}, {User.WinBoxRemainCount} boxes left",
        $"films {User.HomeAdRewardAbleCount} {User.ShopAdRewardAbleCount} {User.BoxAdRewardAbleCount}",
        $"quest box {User.QuestBoxPoint}/{User.QuestBoxMaxPoint} {User.QuestBoxRewardBasicId}",
        $"gifts taken {User.DailyRewards.Count(static gift => gift.State == DailyRewardState.AlreadyRewarded)}",
        $"calendar {User.AttendanceCount} {User.AttendanceReward}",
        $"trophies {User.Trophy}, rewards {User.IsMaxTrophyReward} {User.IsChallengeReward} {User.IsBattleRoyaleReward}",
        $"missions {Row(User.OpeningMissions.OrderBy(static one => one.MissionId), static one => $"{one.MissionId}{one.State}")}",
        $"goals {Row(User.Achievements, static goal => $"{goal.Id}:{goal.Level}{goal.IsRewarded}")}",
        $"friends' rewards {Row(User.FriendInviteRewards, static step => step.IsRewarded)}",
        $"letters {Row(User.Mails, static mail => mail.Seq)}",
        $"cups {Row(User.TournamentInfos, static cup => $"{cup.RewardStep}/{cup.WinCount}")}",
    ];

    /// <summary>
    /// Gives level and count in the order of the list, such as "1/20 3/5", so a different order of
    /// the cards would count as a difference.
    /// </summary>
    static string Cards(IEnumerable<UserCardData> cards) => Row(cards, static card => $"{card.Level}/{card.Count}");

    /// <summary>
    /// A null value becomes an empty text between two spaces, so an empty equipment slot still
    /// keeps its place in the row.
    /// </summary>
    static string Row<T>(IEnumerable<T> things, Func<T, object?> words) => string.Join(' ', things.Select(words));
}
