using System.Xml.Linq;
using Tamrik;

/// <summary>
/// What the player has paid for and the game hasn't handed out yet. It outlives the game; each player has their own. The servers
/// take the toy money as they hand out: a book that is lost costs nothing, and brings nothing.
/// </summary>
sealed record TillBook(List<StorePurchase> Paid) : ILocalData<TillBook>
{
    const string File = "till";

    public static TillBook Load() => FileObjectManager.Instance.LoadData<TillBook>(File) ?? new([]);

    public TillBook With(StorePurchase purchase) => new([.. Without(purchase).Paid, purchase]);

    public TillBook Without(StorePurchase purchase) => new(Paid.FindAll(paid => paid.OrderId != purchase.OrderId));

    public bool Save() => FileObjectManager.Instance.SaveData(File, this, isPrecious: true);

    /// <summary>Earlier versions note unpaid orders, too, and can read this.</summary>
    public XElement Write() => new("Till", Paid.Select(paid => new XElement(
        "Order", new XAttribute("Id", paid.OrderId), new XAttribute("Product", paid.ProductId), new XAttribute("Paid", true))));

    /// <summary>Unpaid orders are left out.</summary>
    public static TillBook Read(XElement root) => new([.. root.Elements("Order").Where(order => (bool)order.Attribute("Paid")!)
        .Select(order => new StorePurchase((long)order.Attribute("Id")!, (string)order.Attribute("Product")!))]);
}
