using System.Xml.Linq;

/// <summary>
/// Knows which boxes the home page has shown. One that was won just before the game was closed still has to drop into its place.
/// </summary>
public sealed class BoxNotice
{
    const string FileName = "box";

    /// <summary>All that the player has now were shown.</summary>
    public void SaveData() =>
        FileObjectManager.Instance.SaveData(FileName, new BoxList([.. User.RewardBoxes.Select(static box => box.Seq)]));

    /// <summary>Nothing is new on a computer that has never shown a box arrive.</summary>
    public bool IsNew(long seq) => FileObjectManager.Instance.LoadData<BoxList>(FileName)?.BoxSeq.Contains(seq) == false;

    sealed record BoxList(long[] BoxSeq) : ILocalData<BoxList>
    {
        public XElement Write() => new(nameof(BoxNotice), BoxSeq.Select(static seq => new XElement("long", seq)));

        public static BoxList Read(XElement root) => new([.. root.Elements("long").Select(static seq => (long)seq)]);
    }
}
