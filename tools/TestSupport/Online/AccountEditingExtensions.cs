using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Reads and changes a player's account on the servers. Most changes only appear in the game after a reload.</summary>
public static class AccountEditingExtensions
{
    extension(OnlinePlayer player)
    {
        /// <summary>Returns the lobby's response to a request, without changing anything.</summary>
        public T PreviewResponse<T>(IRequest<T> request) where T : ProtocolRes =>
            (T)player.Servers.PreviewResponse(User.Suid, (Protocol)request);

        /// <summary>Returns the player's data as the game would load them at its next start.</summary>
        public UserData LoadFreshData()
        {
            var (fresh, request) = (new UserData { Suid = User.Suid }, new UserDataLoadReq());
            fresh.ApplyResponse(request, player.PreviewResponse(request));
            return fresh;
        }

        /// <summary>The player's toy money in cents, which pays for packages and gems in the shop.</summary>
        public int ToyMoney => player.Account().Customer.Cents ?? 0;

        /// <summary>Whether the player has paid for a match whose result isn't recorded yet.</summary>
        public bool IsInMatch => player.Account().Entrances.Count > 0;

        /// <summary>Removes all copies of the player's cards, so that new copies aren't exchanged for gold.</summary>
        public void RemoveSpareCards() => player.Write(
            static account => account.Collection.Cards.ForEach(static card => card.Count = 0));

        /// <summary>Replaces the player's boxes by others that were won in a ballpark. The game loads them immediately.</summary>
        public void SetBoxes(int park, params IEnumerable<int> boxes) => player.Change(account =>
        {
            account.Boxes.Held.Clear();
            foreach (var box in boxes)
                RewardBoxService.Add(new(player.Servers.Services, account), box, park);
        });

        public void SetLeague(LeagueGrade league) => player.Write(account => (account.League.Date, account.League.Grade) =
            (LeagueService.SeasonOf(player.Clock.GetUtcNow()), league));

        /// <summary>Gives the player a million gold.</summary>
        public void AddMuchGold() =>
            player.Write(static account => account.Wallet.Earn(WalletChangeReason.Mail, gold: 1_000_000));

        public void RemoveAllGold() => player.Write(
            static account => account.Wallet.Pay(WalletChangeReason.Entrance, gold: account.Wallet.AllGold));

        public void AddFriends(int count) => player.Write(account =>
        {
            while (account.Friends.Count < count)
                account.Friends.Add(SimulatedPlayers.SuidOf(account.Friends.Count + 1));
        });

        Account Account() => player.Servers.Store.Find(User.Suid)!;

        /// <summary>Changes the account. The game only notices this when it loads the data again.</summary>
        void Write(Action<Account> change) => player.Servers.Store.Change(User.Suid, change);
    }
}
