public enum OpeningMissionType
{
    Homerun = 1,
    HomerunAgain = 2,
    Critical = 3,
    Cycling = 4,
    Predicted = 5,
}
