using Swingvale;
using SwingvaleTable;

/// <summary>From the lobby into a duel.</summary>
static class DuelEntry
{
    /// <summary>Looks for an opponent in a ballpark. Players who can't pay for it are shown the way to the shop.</summary>
    /// <returns>Whether the search has begun.</returns>
    public static bool Begin(BaseballStadium park)
    {
        if (!Global.Instance.CanPay(PriceType.Gold, park.EntranceFee))
            return false;
        Match.SelectBaseballStadiumId = park.StadiumId;
        LobbyBattlePopupUI.Open();
        return true;
    }
}
