using Engine;

public enum ErrorCode
{
    NoError = 0,
    InstantiateFail = 1,
    FileLoadFail = 2,
    FileSaveFail = 3,
    ComponentMissing = 4,
    FontMissing = 5,
    InitializeFail = 6,
    DataTableError = 7,
    NetworkProtocolError = 8,
    ETC = 9,
}

/// <summary>Logs errors that may prevent the game from continuing.</summary>
public static class Error
{
    /// <param name="message">A description of the error. If empty, the name of the error code is logged.</param>
    /// <param name="bQuit">Whether to close the game after the current frame.</param>
    public static void Log(ErrorCode errCode, string message = "", bool bQuit = false)
    {
        Engine.Log.Error($"[ErrCode: {(int)errCode}] {(message.Length > 0 ? message : errCode.ToString())}");
        if (bQuit)
            App.Current.Platform.Close();
    }
}
