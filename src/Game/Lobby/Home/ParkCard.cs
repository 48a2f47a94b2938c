using Engine;
using SwingvaleTable;

/// <summary>A ballpark to play in: its picture, what it costs and what it brings.</summary>
public sealed class ParkCard : Component
{
    public required Image Picture { get; init; }
    public required Label ParkName { get; init; }
    public required Label WinTrophy { get; init; }
    public required Label EntranceFee { get; init; }
    public required Label WinGold { get; init; }
    public required Button BtnBefore { get; init; }
    public required Button BtnNext { get; init; }
    public required Image[] PageMarks { get; init; }

    public void Show(BaseballStadium park, int page, int pages)
    {
        Picture.SetPicture("Texture/StadiumImage/Thu_" + park.StadiumResource);
        ParkName.Show((SysMessageType)park.StadiumNameId);
        WinTrophy.Show(park.WinTrophy, "+0");
        EntranceFee.Show(park.EntranceFee);
        WinGold.Show(park.WinGold);
        BtnBefore.SetActive(pages > 1);
        BtnNext.SetActive(pages > 1);
        for (var i = 0; i < PageMarks.Length; i++)
        {
            PageMarks[i].SetActive(i < pages && pages > 1);
            PageMarks[i].SpriteName = i == page ? "page_mark_open" : "page_mark";
        }
    }
}
