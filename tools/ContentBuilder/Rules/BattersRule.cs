/// <summary>Every batter has a picture for the profiles of those who play them.</summary>
sealed class BattersRule : IContentRule
{
    public void Check(Content content)
    {
        foreach (var batter in content.Tables.BatterBasicTable.Container.Values)
        {
            if (batter.Enable
                && !content.Tables.ProfilePicTable.Container.Exists(picture => picture.BatterBasicId == batter.BatterBasicId))
            {
                content.Report(batter, "This batter has no picture for profiles: add a row to content/tables/ProfilePic.json.");
            }
        }
    }
}
