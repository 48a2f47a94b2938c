namespace SwingvaleChallenge;

public enum ProtocolId : ushort
{
    None = 0,
    AliveQ = 101,
    AliveA = 102,
    AuthQ = 103,
    AuthA = 104,
    Error = 105,
    EchoQ = 201,
    EchoA = 202,
    GameStartQ = 301,
    GameStartA = 302,
    ScoreResultQ = 303,
    ScoreResultA = 304,
    GameResultQ = 305,
    GameResultA = 306,
    ObjectMake = 307,
    ObjectCrashQ = 308,
    ObjectCrashA = 309,
}
