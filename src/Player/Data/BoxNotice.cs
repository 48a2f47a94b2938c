using System.Xml.Linq;

/// <summary>
/// Stores which reward boxes the home page has already shown. A box that was won just before the game was
/// closed can then still be shown as new.
/// </summary>
public sealed class BoxNotice
{
    const string FileName = "box";

    /// <summary>Marks all of the player's current boxes as shown.</summary>
    public void SaveData() =>
        FileObjectManager.Instance.SaveData(FileName, new BoxList([.. User.RewardBoxes.Select(static box => box.Seq)]));

    /// <summary>Returns whether the home page hasn't shown a box yet. Without a stored list, no box counts as new.</summary>
    public bool IsNew(long seq) => FileObjectManager.Instance.LoadData<BoxList>(FileName)?.BoxSeq.Contains(seq) == false;

    sealed record BoxList(long[] BoxSeq) : IFileStorable<BoxList>
    {
        public XElement Write() => new(nameof(BoxNotice), BoxSeq.Select(static seq => new XElement("long", seq)));

        public static BoxList Read(XElement root) => new([.. root.Elements("long").Select(static seq => (long)seq)]);
    }
}
