using static SysMessageType;

/// <summary>Times as screens write them.</summary>
public static class CommonTimes
{
    extension(Common)
    {
        /// <summary>
        /// Two units: days and hours, hours and minutes, or minutes and seconds. Nothing before the servers have told a time.
        /// </summary>
        public static string GetRemindTimeStr(TimeSpan timeSpan) => timeSpan switch
        {
            _ when timeSpan == TimeSpan.MaxValue => "",
            { Days: > 0 and var days } => $"{days}{Text(MainLobby_Box_D)} {timeSpan.Hours:D2}{Text(MainLobby_Box_H)}",
            { Hours: > 0 and var hours } => $"{hours}{Text(MainLobby_Box_H)} {timeSpan.Minutes:D2}{Text(MainLobby_Box_M)}",
            _ => $"{timeSpan.Minutes}{Text(MainLobby_Box_M)} {timeSpan.Seconds:D2}{Text(MainLobby_Box_S)}",
        };

        /// <summary>For narrow places: whole days, hours with minutes, or minutes; nothing below a minute.</summary>
        public static string GetRemindTimeStr2(TimeSpan timeSpan) => timeSpan switch
        {
            { Days: > 0 and var days } => $"{days}{Text(MainLobby_BOX_D2)} ",
            { Hours: > 0 and var hours, Minutes: 0 } => $"{hours}{Text(MainLobby_BOX_H2)} ",
            { Hours: > 0 and var hours } => $"{hours}{Text(MainLobby_BOX_H2)} {timeSpan.Minutes}{Text(MainLobby_Box_M)}",
            { Minutes: > 0 and var minutes } => $"{minutes}{Text(MainLobby_Box_M)} ",
            _ => "",
        };

        /// <summary>"09:05"</summary>
        public static string MakeTimeString(int hours, int minutes) => $"{hours:D2}:{minutes:D2}";

        /// <summary>The last two digits, as clocks write them: 7 gives "07". Nothing in the game needs it yet.</summary>
        public static string ToStringTwoNumber(int a) => $"{a % 100:D2}";

        /// <summary>
        /// For clocks made of pictures, minutes, seconds and hundredths in pairs: 2 min 5.37 s gives 20537. Nothing in the game
        /// needs it yet.
        /// </summary>
        public static int TimeNumber(TimeSpan time) => time.Minutes * 10000 + time.Seconds * 100 + time.Milliseconds / 10;
    }

    static string Text(SysMessageType type) => TableManager.Instance.SysMessageTable.GetText(type);
}
