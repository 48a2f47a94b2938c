/// <summary>Times as screens write them.</summary>
public static class CommonTimes
{
    extension(Common)
    {
        /// <summary>Two units: days and hours, hours and minutes, or minutes and seconds.</summary>
        public static string GetRemindTimeStr(TimeSpan timeSpan)
        {
            var hours = (int)timeSpan.TotalHours;
            return timeSpan.Days >= 1 ? Join(timeSpan.Days, SysMessageType.MainLobby_Box_D, timeSpan.Hours, SysMessageType.MainLobby_Box_H)
                : hours >= 1 ? Join(hours, SysMessageType.MainLobby_Box_H, timeSpan.Minutes, SysMessageType.MainLobby_Box_M)
                : Join(timeSpan.Minutes, SysMessageType.MainLobby_Box_M, timeSpan.Seconds, SysMessageType.MainLobby_Box_S);
        }

        /// <summary>For narrow places: whole days, hours with minutes, or minutes; nothing below a minute.</summary>
        public static string GetRemindTimeStr2(TimeSpan timeSpan)
        {
            var hours = (int)timeSpan.TotalHours;
            return timeSpan.Days >= 1 ? $"{timeSpan.Days}{Text(SysMessageType.MainLobby_BOX_D2)} "
                : hours >= 1 && timeSpan.Minutes >= 1
                    ? $"{hours}{Text(SysMessageType.MainLobby_BOX_H2)} {timeSpan.Minutes}{Text(SysMessageType.MainLobby_Box_M)}"
                : hours >= 1 ? $"{hours}{Text(SysMessageType.MainLobby_BOX_H2)} "
                : timeSpan.Minutes >= 1 ? $"{timeSpan.Minutes}{Text(SysMessageType.MainLobby_Box_M)} "
                : "";
        }

        /// <summary>"09:05"</summary>
        public static string MakeTimeString(int hours, int minutes) => $"{hours:D2}:{minutes:D2}";

        /// <summary>Minutes, seconds and hundredths in pairs of digits, for clocks made of pictures: 2 min 5.37 s gives 20537.</summary>
        public static int TimeNumber(TimeSpan time) => time.Minutes * 10000 + time.Seconds * 100 + time.Milliseconds / 10;
    }

    static string Join(int first, SysMessageType firstUnit, int second, SysMessageType secondUnit) =>
        $"{first}{Text(firstUnit)} {second:D2}{Text(secondUnit)}";

    static string Text(SysMessageType type) => TableManager.Instance.SysMessageTable.GetText(type);
}
