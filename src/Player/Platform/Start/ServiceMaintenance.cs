using Swingvale;
using SwingvaleGame;

namespace Tamrik;

/// <summary>Checks whether the game's servers are under maintenance. The player can repeat the check.</summary>
public static class ServiceMaintenance
{
    const byte MaxRetries = 1;

    static readonly TimeSpan assumedLength = TimeSpan.FromHours(1);

    public enum Action { DisableInput, EnableInput }

    /// <summary>Shows that the servers are under maintenance or can't be reached.</summary>
    /// <param name="isError">Whether the server hasn't responded.</param>
    /// <param name="window">The expected period of the maintenance, in the player's local time.</param>
    /// <param name="retry">Must be called by the retry button.</param>
    public delegate void ShowDialog(bool isError, string contents, string window, System.Action retry);

    /// <summary>
    /// Updates the open maintenance dialog. <c>DisableInput</c> disables its retry button while a check is in progress.
    /// <c>EnableInput</c> enables the button again and shows the new texts, because the maintenance isn't over yet.
    /// </summary>
    public delegate void OnAction(Action action, string contents, string window);

    public delegate void OnLive(string serverUrl, string patchUrl);

    public static void CheckStatus(string gateUrl, string serverName, ShowDialog showDialog, OnAction onAction, OnLive onLive) =>
        new Check(gateUrl, serverName, showDialog, onAction, onLive).Start();

    /// <summary>Formats the period of a maintenance in the player's local time.</summary>
    static string Describe(DateTime start, DateTime end) => $"{start.ToLocalTime():g} ~ {end.ToLocalTime():g}";

    /// <summary>A check for maintenance. Its new connection can't receive a late response to an earlier check.</summary>
    sealed class Check(string gateUrl, string serverName, ShowDialog showDialog, OnAction onAction, OnLive onLive)
    {
        WebClient? client;
        bool isDialogOpen;
        (string Contents, string Window) shown;

        public void Start()
        {
            WebClient.GetInstance(gateUrl, dontDestroy: false).Owner.DestroyImmediate(); // removes the client of an earlier check
            client = WebClient.GetInstance(gateUrl, dontDestroy: false);
            client.Client.RetryMax = MaxRetries;
            Ask();
        }

        /// <summary>Sends the request. Any unexpected response is treated as maintenance.</summary>
        void Ask() => client!.RequestMaintenanceCheck(serverName, answer =>
        {
            var status = answer as MaintenanceCheckRes;
            if (answer is null)
                Fail();
            else if (status is not { Result: Result.OK })
                Close(status?.Message ?? "", NextHour());
            else if (status.IsMaintenance)
                Close(status.Message ?? "", Describe(status.StartTime, status.EndTime));
            else
                Open(status.ServerUrl ?? "", status.PatchUrl ?? "");
        });

        void Retry()
        {
            onAction(Action.DisableInput, shown.Contents, shown.Window);
            Ask();
        }

        void Open(string serverUrl, string patchUrl)
        {
            client!.Owner.Destroy();
            onLive(serverUrl, patchUrl);
        }

        void Close(string contents, string window)
        {
            shown = (contents, window);
            if (isDialogOpen)
                onAction(Action.EnableInput, contents, window);
            else
                showDialog(false, contents, window, Retry);
            isDialogOpen = true;
        }

        /// <summary>Shows that the server can't be reached. The next failure or maintenance opens a new dialog.</summary>
        void Fail()
        {
            shown = ("", NextHour());
            isDialogOpen = false;
            showDialog(true, shown.Contents, shown.Window, Retry);
        }

        string NextHour()
        {
            var now = client!.App.Time.UtcNow.UtcDateTime;
            return Describe(now, now + assumedLength);
        }
    }
}
