using SwingvaleTable;

public static class PitchingMachineExtensions
{
    /// <summary>Returns the IDs of a pitching machine's balls in their order, with 0 for empty slots.</summary>
    public static int[] GetBallIds(this Machine machine) =>
    [
        machine.BallId1, machine.BallId2, machine.BallId3, machine.BallId4, machine.BallId5, machine.BallId6,
        machine.BallId7, machine.BallId8, machine.BallId9, machine.BallId10, machine.BallId11, machine.BallId12,
        machine.BallId13, machine.BallId14, machine.BallId15, machine.BallId16, machine.BallId17, machine.BallId18,
        machine.BallId19, machine.BallId20, machine.BallId21, machine.BallId22, machine.BallId23, machine.BallId24,
        machine.BallId25, machine.BallId26, machine.BallId27, machine.BallId28, machine.BallId29, machine.BallId30,
    ];
}
