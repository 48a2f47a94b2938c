using Swingvale;
using SwingvaleGame;

/// <summary>What every player does in the lobby.</summary>
static class LobbySteps
{
    static bool IsQuiet => UIManager.Instance.GetPopupCount() == 0 && !Web.IsIndicator();

    extension(OnlinePlayer player)
    {
        /// <summary>Through the title, past all that opens on its own.</summary>
        public void GoToLobby()
        {
            player.ComeIn();
            player.Rest();
        }

        /// <summary>Waits until nothing moves any more and nothing lies over the page.</summary>
        public void Rest()
        {
            player.Run(seconds: 0.5f);
            player.Play(() => IsQuiet, atMost: 60, CloseAll);
        }

        /// <summary>The game knows and shows what it would after a new start.</summary>
        public void LookTwice()
        {
            var differences = SecondLook.Take(player);
            Assert.True(differences.Count == 0, string.Join('\n', differences));
        }

        /// <summary>Clicks through whatever is opened, until all of it was seen.</summary>
        public void SeeItAll(Func<bool> until) => player.Play(
            () => until() && UIManager.Instance.GetPopupComponent<BoxOpenEffectUI>() is null, atMost: 60,
            () =>
            {
                UIManager.Instance.GetPopupComponent<BoxOpenEffectUI>()?.OnTabToOpen();
                UIManager.Instance.GetPopupComponent<CardGetEffectPopupUI>()?.Owner.Destroy();
            });

        /// <summary>What the servers say that the player has.</summary>
        public PlayerInfo Balances() => player.Ask<UserDataLoadRes>(new UserDataLoadReq()).Player!;
    }

    static void CloseAll()
    {
        if (UIManager.Instance.GetPopupComponent<AttendancePopup>() is { } board)
            board.Owner.Destroy();
    }
}
