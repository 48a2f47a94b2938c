using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// What the servers know of a player, whatever the player's game has heard. Some things are easier written there, too.
/// </summary>
public static class ServerBooks
{
    extension(OnlinePlayer player)
    {
        /// <summary>The lobby's answer to a question that the game hasn't asked. Nothing comes of it.</summary>
        public T Foretell<T>(IAsk<T> question) where T : ProtocolRes =>
            (T)player.Servers.Foretell(User.Suid, (Protocol)question);

        /// <summary>The player whom a new start of the game would bring.</summary>
        public UserData ReadBooks()
        {
            var (fresh, question) = (new UserData { Suid = User.Suid }, new UserDataLoadReq());
            fresh.TakeAnswer(question, player.Foretell(question));
            return fresh;
        }

        /// <summary>Cents in the piggy bank.</summary>
        public int ToyMoney => player.Account().Customer.Cents ?? 0;

        /// <summary>A fee was paid for a match that isn't booked yet.</summary>
        public bool IsInMatch => player.Account().Entrances.Count > 0;

        /// <summary>They keep each card, but no copies: whatever comes finds room, and none turns into gold.</summary>
        public void EmptyPiles() => player.Write(
            static account => account.Collection.Cards.ForEach(static card => card.Count = 0));

        /// <summary>Boxes as if they had been won in that park; the shelf is cleared for them.</summary>
        public void FindBoxes(int park, params IEnumerable<int> boxes) => player.Change(account =>
        {
            account.Boxes.Held.Clear();
            foreach (var box in boxes)
                Boxes.Add(new(player.Servers.Hall, account), box, park);
        });

        /// <summary>From now on, for this season.</summary>
        public void PlayInLeague(LeagueGrade league) => player.Write(account => (account.League.Date, account.League.Grade) =
            (Leagues.SeasonOf(player.Clock.GetUtcNow()), league));

        /// <summary>More than any price.</summary>
        public void GetGold() => player.Write(static account => account.Wallet.Earn(Reason.Mail, gold: 1_000_000));

        public void LoseGold() => player.Write(
            static account => account.Wallet.Pay(Reason.Entrance, gold: account.Wallet.AllGold));

        public void FindFriends(int count) => player.Write(account =>
        {
            while (account.Friends.Count < count)
                account.Friends.Add(Neighbours.SuidOf(account.Friends.Count + 1));
        });

        Account Account() => player.Servers.Store.Find(User.Suid)!;

        /// <summary>The game doesn't hear of it before it asks.</summary>
        void Write(Action<Account> change) => player.Servers.Store.Change(User.Suid, account =>
        {
            change(account);
            return true;
        });
    }
}
