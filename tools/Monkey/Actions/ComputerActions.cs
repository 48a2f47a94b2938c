using Engine;

/// <summary>Sets the computer's clock wrong by up to 15 hours, or corrects it.</summary>
sealed class ChangeDateAction(MonkeySession session) : RandomAction(session)
{
    bool isWrong;

    public override int Weight => isWrong ? 30 : 2;

    public override string Do()
    {
        Session.NoteSimulatedFault();
        isWrong = !isWrong;
        Player.DateError = isWrong ? TimeSpan.FromHours(Random.Next(-15, 15)) : TimeSpan.Zero;
        return $"set the date {(isWrong ? "wrong" : "right")}";
    }
}

/// <summary>Makes the game draw slowly, quickly or unevenly, or returns to the normal frame rate.</summary>
sealed class ChangeFrameRateAction(MonkeySession session) : RandomAction(session)
{
    public override int Weight => Player.FrameTiming == FrameTiming.All[0] ? 3 : 25;

    public override string Do()
    {
        Player.FrameTiming = Player.FrameTiming == FrameTiming.All[0]
            ? FrameTiming.All[Random.Next(FrameTiming.All.Count)] : FrameTiming.All[0];
        return $"have {Player.FrameTiming} frames";
    }
}

/// <summary>Fills the disk, or frees space on it again.</summary>
sealed class FillDiskAction(MonkeySession session) : RandomAction(session)
{
    public override int Weight => Session.Monkey.Disk.IsFull ? 40 : 2;

    public override string Do()
    {
        Session.NoteSimulatedFault();
        // Finish saving the settings first. A full disk is simulated by blocking their temporary file, which must not be in use.
        Player.App.Options.Preferences.Flush();
        var disk = Session.Monkey.Disk;
        disk.IsFull = !disk.IsFull;
        return disk.IsFull ? "fill the disk" : "make room on the disk";
    }
}

sealed class MinimiseWindowAction(MonkeySession session) : RandomAction(session)
{
    public override int Weight => 3;

    public override string Do()
    {
        Player.App.Pause(true);
        var time = Random.NextSingle() * 20;
        Player.Run(time);
        Player.App.Pause(false);
        return $"minimise the game for {time:0} s";
    }
}

sealed class ToggleFullScreenAction(MonkeySession session) : RandomAction(session)
{
    public override int Weight => 3;

    public override string Do()
    {
        Player.App.Platform.IsFullScreen = !Player.App.Platform.IsFullScreen;
        return "switch the full screen";
    }
}
