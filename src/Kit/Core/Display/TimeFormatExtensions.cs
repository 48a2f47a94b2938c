using static SysMessageType;

public static class TimeFormatExtensions
{
    extension(Common)
    {
        /// <summary>Returns a duration in two units, such as "2h 05m", or "" for <see cref="TimeSpan.MaxValue"/>.</summary>
        public static string GetRemindTimeStr(TimeSpan timeSpan) => timeSpan switch
        {
            _ when timeSpan == TimeSpan.MaxValue => "",
            { Days: > 0 and var days } => $"{days}{Text(MainLobby_Box_D)} {timeSpan.Hours:D2}{Text(MainLobby_Box_H)}",
            { Hours: > 0 and var hours } => $"{hours}{Text(MainLobby_Box_H)} {timeSpan.Minutes:D2}{Text(MainLobby_Box_M)}",
            _ => $"{timeSpan.Minutes}{Text(MainLobby_Box_M)} {timeSpan.Seconds:D2}{Text(MainLobby_Box_S)}",
        };

        /// <summary>
        /// Returns a short text for a duration, such as "2h 5m". It is empty for less than a minute. From one day on, it only
        /// contains the days. A text with a single unit ends with a space.
        /// </summary>
        public static string GetRemindTimeStr2(TimeSpan timeSpan) => timeSpan switch
        {
            { Days: > 0 and var days } => $"{days}{Text(MainLobby_BOX_D2)} ",
            { Hours: > 0 and var hours, Minutes: 0 } => $"{hours}{Text(MainLobby_BOX_H2)} ",
            { Hours: > 0 and var hours } => $"{hours}{Text(MainLobby_BOX_H2)} {timeSpan.Minutes}{Text(MainLobby_Box_M)}",
            { Minutes: > 0 and var minutes } => $"{minutes}{Text(MainLobby_Box_M)} ",
            _ => "",
        };

        /// <summary>Returns a time such as "09:05".</summary>
        public static string MakeTimeString(int hours, int minutes) => $"{hours:D2}:{minutes:D2}";

        /// <summary>Returns the last two digits of a number: 7 gives "07".</summary>
        public static string ToStringTwoNumber(int a) => $"{a % 100:D2}";

        /// <summary>
        /// Returns a duration as a number with two digits each for minutes, seconds and hundredths: 2 min 5.37 s gives 20537. It
        /// is meant for clocks that are made of sprites.
        /// </summary>
        public static int TimeNumber(TimeSpan time) => time.Minutes * 10000 + time.Seconds * 100 + time.Milliseconds / 10;
    }

    static string Text(SysMessageType type) => TableManager.Instance.SysMessageTable.GetText(type);
}
