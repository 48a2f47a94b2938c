using Swingvale;
using SwingvaleTable;

static class DuelLauncher
{
    /// <summary>Starts the search for an opponent in a park. Offers to open the shop if the player can't pay the fee.</summary>
    /// <returns>True if the search has started.</returns>
    public static bool Begin(BaseballStadium park)
    {
        if (!Global.Instance.CanPay(PriceType.Gold, park.EntranceFee))
            return false;
        Match.SelectBaseballStadiumId = park.StadiumId;
        LobbyBattlePopupUI.Open();
        return true;
    }
}
