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

/// <summary>Errors after which the game may not be able to go on.</summary>
public static class Error
{
    /// <param name="message">What failed; empty for the code's own name.</param>
    /// <param name="bQuit">Ends the game after this frame.</param>
    public static void Log(ErrorCode errCode, string message = "", bool bQuit = false)
    {
        Engine.Log.Error($"[ErrCode: {(int)errCode}] {(message.Length > 0 ? message : errCode.ToString())}");
        if (bQuit)
            App.Current.Platform.Close();
    }
}
