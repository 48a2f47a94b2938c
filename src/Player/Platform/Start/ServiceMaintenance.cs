using Swingvale;
using SwingvaleGame;

namespace Tamrik;

/// <summary>Asks the gate whether the game is open, and again whenever the player wishes, until it is.</summary>
public static class ServiceMaintenance
{
    const byte Resends = 1;

    static readonly TimeSpan assumedLength = TimeSpan.FromHours(1);

    public enum Action { DisableInput, EnableInput }

    /// <summary>Tells the player that the game is closed, or that the gate can't be reached.</summary>
    /// <param name="isError">There was no answer.</param>
    /// <param name="window">From when to when, in the player's own time.</param>
    /// <param name="retry">For the button that tries again.</param>
    public delegate void ShowDialog(bool isError, string contents, string window, System.Action retry);

    /// <summary>Keeps the dialog up to date while it is open.</summary>
    public delegate void OnAction(Action action, string contents, string window);

    public delegate void OnLive(string serverUrl, string patchUrl);

    public static void CheckStatus(string gateUrl, string serverName, ShowDialog showDialog, OnAction onAction, OnLive onLive) =>
        new Check(gateUrl, serverName, showDialog, onAction, onLive).Start();

    /// <summary>Days and times as the player's computer writes them.</summary>
    static string Describe(DateTime start, DateTime end) => $"{start.ToLocalTime():g} ~ {end.ToLocalTime():g}";

    /// <summary>One check, with a client of its own: what an older one has asked can't answer here.</summary>
    sealed class Check(string gateUrl, string serverName, ShowDialog showDialog, OnAction onAction, OnLive onLive)
    {
        WebClient? client;
        bool isDialogOpen;
        (string Contents, string Window) shown;

        public void Start()
        {
            WebClient.GetInstance(gateUrl, dontDestroy: false).Owner.DestroyImmediate(); // an older check's
            client = WebClient.GetInstance(gateUrl, dontDestroy: false);
            client.Client.RetryMax = Resends;
            Ask();
        }

        /// <summary>A gate that answers, but doesn't say what is asked, is closed.</summary>
        void Ask() => client!.RequestMaintenanceCheck(serverName, answer =>
        {
            var told = answer as MaintenanceCheckRes;
            if (answer is null)
                Fail();
            else if (told is not { Result: Result.OK })
                Close(told?.Message ?? "", NextHour());
            else if (told.IsMaintenance)
                Close(told.Message ?? "", Describe(told.StartTime, told.EndTime));
            else
                Open(told.ServerUrl ?? "", told.PatchUrl ?? "");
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

        /// <summary>
        /// This dialog takes the place of the one that is open, and closes with a press on its button: the next answer needs a
        /// new one.
        /// </summary>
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
