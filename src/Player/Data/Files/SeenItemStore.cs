using System.Xml.Linq;

/// <summary>Stores which items of one kind the player has already seen, so that new ones can be marked.</summary>
public sealed class SeenItemStore(string fileName, string rootElement, string idsElement)
{
    long? playerId;
    HashSet<int>? seen;

    /// <summary>The IDs of the items that the player has seen, or null if nothing is stored.</summary>
    public IReadOnlySet<int>? Ids
    {
        get
        {
            // The file is only read again after the player has changed, because screens check many items.
            if (playerId == User.Suid)
                return seen;
            seen = FileObjectManager.Instance.LoadData<IdList>(fileName)?.Ids;
            playerId = User.Suid;
            return seen;
        }
    }

    public bool IsNew(int id) => Ids?.Contains(id) != true;

    public void Save(IEnumerable<int> ids)
    {
        HashSet<int> current = [.. ids];
        if (Ids?.SetEquals(current) == true)
            return;
        seen = current;
        FileObjectManager.Instance.SaveData(fileName, new IdList(seen, rootElement, idsElement));
    }

    public void Add(IEnumerable<int> ids) => Save([.. Ids ?? new HashSet<int>(), .. ids]);

    public void Clear()
    {
        seen = null;
        playerId = User.Suid;
        FileObjectManager.Instance.DeleteFile(fileName);
    }

    sealed record IdList(HashSet<int> Ids, string Record = "", string Field = "") : IFileStorable<IdList>
    {
        public XElement Write() => new(Record, new XElement(Field, Ids.Select(static id => new XElement("int", id))));

        /// <summary>Reads the IDs without checking the names of the elements around them, which differ in older files.</summary>
        public static IdList Read(XElement root) => new([.. root.Descendants("int").Select(static id => (int)id)]);
    }
}
