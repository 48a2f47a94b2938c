using System.Xml.Linq;
using Tamrik;

/// <summary>
/// The player's paid purchases that the game hasn't completed yet. Each player has a separate file for them. If the file is lost,
/// the player loses no money, because the server only deducts the price when it grants the items.
/// </summary>
sealed record PendingPurchases(List<StorePurchase> Paid) : IFileStorable<PendingPurchases>
{
    const string File = "till";

    public static PendingPurchases Load() => FileObjectManager.Instance.LoadData<PendingPurchases>(File) ?? new([]);

    public PendingPurchases With(StorePurchase purchase) => new([.. Without(purchase).Paid, purchase]);

    public PendingPurchases Without(StorePurchase purchase) => new(Paid.FindAll(paid => paid.OrderId != purchase.OrderId));

    public bool Save() => FileObjectManager.Instance.SaveData(File, this, isPrecious: true);

    /// <summary>Converts the purchases to XML. All are marked as paid, see <see cref="Read"/>.</summary>
    public XElement Write() => new("Till", Paid.Select(paid => new XElement(
        "Order", new XAttribute("Id", paid.OrderId), new XAttribute("Product", paid.ProductId), new XAttribute("Paid", true))));

    /// <summary>Reads the purchases from XML. Unpaid orders from older versions of the game are ignored.</summary>
    public static PendingPurchases Read(XElement root) => new([.. root.Elements("Order")
        .Where(order => (bool)order.Attribute("Paid")!)
        .Select(order => new StorePurchase((long)order.Attribute("Id")!, (string)order.Attribute("Product")!))]);
}
