using Swingvale;
using SwingvaleGame;

static class LobbyTestExtensions
{
    static bool IsQuiet => UIManager.Instance.GetPopupCount() == 0 && !Web.IsIndicator();

    extension(OnlinePlayer player)
    {
        /// <summary>Starts the game and waits until the lobby is ready for the player's first click.</summary>
        public void GoToLobby()
        {
            player.EnterLobby();
            player.WaitUntilIdle();
        }

        /// <summary>Closes the attendance board, and waits until no window is open and no request is running.</summary>
        public void WaitUntilIdle()
        {
            player.Run(seconds: 0.5f);
            player.Play(() => IsQuiet, atMost: 60, CloseAll);
        }

        /// <summary>Checks that the game shows the same data as after a restart.</summary>
        public void CheckReloadedData()
        {
            var differences = RestartStateComparer.FindDifferences(player);
            Assert.True(differences.Count == 0, string.Join('\n', differences));
        }

        public void SkipRewardAnimations(Func<bool> until) => player.Play(
            () => until() && UIManager.Instance.GetPopupComponent<BoxOpenEffectUI>() is null, atMost: 60,
            () =>
            {
                UIManager.Instance.GetPopupComponent<BoxOpenEffectUI>()?.OnTabToOpen();
                UIManager.Instance.GetPopupComponent<CardGetEffectPopupUI>()?.Owner.Destroy();
            });

        public PlayerInfo LoadPlayerInfo() => player.Ask<UserDataLoadRes>(new UserDataLoadReq()).Player!;
    }

    static void CloseAll()
    {
        if (UIManager.Instance.GetPopupComponent<AttendancePopup>() is { } board)
            board.Owner.Destroy();
    }
}
