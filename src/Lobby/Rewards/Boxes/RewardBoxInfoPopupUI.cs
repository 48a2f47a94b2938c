/*
 * Each Open method creates the popup and passes its data to the matching Setting method, which
 * converts it to a BoxPreview for Show. For a reward box, the popup keeps only the sequence number
 * and looks the box up again whenever it needs it. A coroutine then updates the buttons every
 * second, and closes the popup once the box is gone. Changes of the rewarded video and a started
 * countdown trigger the same update in between. A shop product gets a purchase button instead, and
 * the quest box has no lower part.
 */
using System.Numerics;
using Engine;
using Swingvale;

/// <summary>
/// A popup that shows the contents of a box. The player can open reward boxes and buy chests from the shop here. For the quest
/// box, the popup only shows the contents.
/// </summary>
public sealed class RewardBoxInfoPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/RewardBoxInfoPopupUI";

    /// <summary>
    /// Show subtracts these heights when the matching parts are hidden, so they must fit the
    /// positions in RewardBoxInfoLayout.
    /// </summary>
    const float ButtonsHeight = 138, TimeHeight = 44;

    /// <summary>
    /// Set only for reward boxes. For shop products and the quest box it stays null, so Data is
    /// null and Refresh does nothing.
    /// </summary>
    long? boxSeq;

    /// <summary>
    /// The buttons from the last call of ShowButtons, which compares them with the new ones to
    /// notice that a button disappears.
    /// </summary>
    Button[] visibleButtons = [];
    Action? mainAction;

    public required PopupFrame Frame { get; init; }
    public required Widget Upper { get; init; }
    public required Widget Lower { get; init; }
    public required Image ParkPicture { get; init; }
    public required Image BoxImage { get; init; }
    public required Label GetStadium { get; init; }
    public required Label RewardGold { get; init; }
    public required Label TotalCardCount { get; init; }
    public required Label TotalBonusCardCount { get; init; }
    public required BoxCardCountRow[] GradeTiles { get; init; }
    public required Label Time { get; init; }
    public required Button MainButton { get; init; }
    public required Button BtnOpenCash { get; init; }
    public required CurrencyUI OpenCash { get; init; }
    public required Button BtnAd { get; init; }
    public required Label BtnAdLabel { get; init; }

    public required OfferPriceButton Purchase { get; init; }

    UserRewardBox? Data => boxSeq is { } seq ? RewardBoxRequests.Find(seq) : null;

    public static void Open(UserRewardBox data) =>
        UIManager.Instance.Create<RewardBoxInfoPopupUI>(UIPanelName.Popup, Path)!.Setting(data);

    public void Setting(UserRewardBox data)
    {
        // Must be set before the coroutine starts, because Process closes the popup when Data is
        // null.
        boxSeq = data.Seq;
        Show(BoxPreview.Of(data.Data));
        StartCoroutine(Process());
    }

    public static void Open(ProductData product) =>
        UIManager.Instance.Create<RewardBoxInfoPopupUI>(UIPanelName.Popup, Path)!.Setting(product);

    public void Setting(ProductData product)
    {
        var info = product.Info;
        Show(BoxPreview.Of(info), unusedHeight: TimeHeight);
        Time.Parent!.Hide();
        ShowButtons();
        Purchase.Owner.Show();
        Purchase.Setting(product);
        Purchase.BuyButton.Clicked = () => ShopPurchase.Buy(product, Owner.Destroy);
        this.CloseWhenOffersExpire();
        // Comes after Show, because the chance replaces the bonus text in the same label. The
        // first row is hidden if the box has no cards above the normal grade, and then no chance
        // is shown.
        if (ChanceOf(info.ProbabilityType) is { } chance && GradeTiles[0].Owner.IsActiveSelf)
            GradeTiles[0].SetChance(chance);
    }

    public static void Open(QuestBoxRewardInfo info) =>
        UIManager.Instance.Create<RewardBoxInfoPopupUI>(UIPanelName.Popup, Path)!.Setting(info);

    /// <summary>Shows the contents of the quest box. There are no buttons, because the quest popup opens the box.</summary>
    public void Setting(QuestBoxRewardInfo info)
    {
        // Removes 44 + 138 = 182 from the height, the space of the hidden lower part.
        Show(BoxPreview.Of(info), unusedHeight: TimeHeight + ButtonsHeight);
        Lower.Hide();
    }

    protected override void OnShown() => RewardedVideo.Instance.Changed += Refresh;

    protected override void OnHidden()
    {
        if (RewardedVideo.IsValidInstance())
            RewardedVideo.Instance.Changed -= Refresh;
    }

    protected override void OnCreated()
    {
        Purchase.Owner.Hide();
        MainButton.Clicked = () => mainAction?.Invoke();
        // Ignores clicks right after the popup has opened. Otherwise, a double click on a box would start its countdown of
        // several hours. The tutorial's box needs no such protection, because it can be opened immediately.
        MainButton.Touch.IsCostly = !TutorialManager.IsRunning;
        BtnOpenCash.Clicked = OnClickOpenCash;
        BtnAd.Clicked = OnClickRewardedVideo;
        BtnAdLabel.Text = User.BoxAdGain;
    }

    static SysMessageType? ChanceOf(ProbabilityType type) => type switch
    {
        ProbabilityType.Includable => SysMessageType.Box_Get_LowPercentage,
        ProbabilityType.Outstanding => SysMessageType.Box_Get_HighPercentage,
        ProbabilityType.Guarantee => SysMessageType.Box_Get_Guaranteed,
        _ => null,
    };

    /// <param name="unusedHeight">The height of the parts at the bottom of the popup that are hidden for this box.</param>
    void Show(BoxPreview preview, float unusedHeight = 0)
    {
        var park = Tables.BaseballStadiumTable.Get(preview.StadiumId);
        Frame.Title.Text = preview.Name;
        BoxImage.SetPicture(preview.Picture);
        ParkPicture.SetPicture(park?.Picture ?? "");
        GetStadium.Parent!.SetActive(park is not null);
        GetStadium.Show((SysMessageType)(park?.ChannelNameId ?? 0));
        RewardGold.Parent!.SetActive(preview.GoldMax > 0);
        // Without gold, the icon and number of cards move left from 5 to -108, which puts them
        // roughly in the middle of the row.
        var cardsX = preview.GoldMax > 0 ? RewardBoxInfoLayout.CardsX : RewardBoxInfoLayout.CardsAloneX;
        TotalCardCount.Parent!.LocalPosition = TotalCardCount.Parent!.LocalPosition with { X = cardsX };
        RewardGold.Text =
            preview.GoldMin == preview.GoldMax ? $"{preview.GoldMax:n0}" : $"{preview.GoldMin:n0} ~ {preview.GoldMax:n0}";
        TotalCardCount.Show(SysMessageType.Box_CardsInAll, preview.Total.ToString("n0"));
        var grades = preview.BestGrades;
        // Index 0 holds normal cards, hence the - 1. The total bonus appears only if the grade
        // rows don't already account for all of it. With a bonus of 5, 2, 0, 1, 0, the rows show 1
        // and 2, and 8 > 3 shows the total. Without the 5 normal cards, 3 > 3 is false and it
        // stays hidden.
        var shownBonus = grades.Sum(grade => preview.Bonus[(int)grade - 1]);
        TotalBonusCardCount.SetActive(preview.TotalBonus > shownBonus);
        TotalCardCount.LocalPosition = TotalCardCount.LocalPosition with { Y = TotalBonusCardCount.IsActiveSelf ? 10 : 0 };
        TotalBonusCardCount.Show(SysMessageType.Box_LeagueAddCard, preview.TotalBonus);
        for (var i = 0; i < GradeTiles.Length; i++)
        {
            GradeTiles[i].Owner.SetActive(i < grades.Count);
            if (i < grades.Count)
                GradeTiles[i].Set(grades[i], preview.Cards[(int)grades[i] - 1], preview.Bonus[(int)grades[i] - 1]);
        }
        // Each unused row removes 62. A reward box with one shown grade gets a height of 678 - 62
        // = 616, with its groups at 308 and -308.
        Resize((GradeTiles.Length - grades.Count) * BoxCardCountRow.Step + unusedHeight);
    }

    /// <summary>Reduces the height of the popup. The buttons stay at the bottom edge.</summary>
    void Resize(float reduction)
    {
        var height = RewardBoxInfoLayout.Height - reduction;
        Frame.Resize(height);
        Upper.LocalPosition = new(0, height / 2, 0);
        Lower.LocalPosition = new(0, -height / 2, 0);
    }

    IEnumerator<Wait> Process()
    {
        while (Data is { } box)
        {
            UpdateButtons(box);
            yield return Wait.RealSeconds(1);
        }
        // This also closes the popup after a ready box has been opened, since
        // RewardBoxRequests.Open takes no callback.
        Owner.Destroy();
    }

    /// <summary>
    /// The order of the cases matters. A box that is ready can already be unlocked, so IsReady
    /// comes first. A running box is handled before IsOneOpening, which would count it too, so
    /// there it can only mean another box.
    /// </summary>
    void UpdateButtons(UserRewardBox box)
    {
        // Set before ShowButtons, which measures the printed price to arrange the button.
        OpenCash.Setting(box.GetOpenCash(), PriceType.Jewel);
        if (box.IsReady)
        {
            Time.Show(SysMessageType.Box_Ready);
            SetMain(SysMessageType.Common_Open, () => RewardBoxRequests.Open(box));
            ShowButtons(MainButton);
        }
        else if (!box.IsLock)
        {
            Time.Write(Common.GetRemindTimeStr(box.RemainTime));
            if (CanWatch(box))
                ShowButtons(BtnAd, BtnOpenCash);
            else
                ShowButtons(BtnOpenCash);
        }
        else if (RewardBoxRequests.IsOneOpening)
        {
            Time.Show(SysMessageType.Box_OtherOpening);
            ShowButtons(BtnOpenCash);
        }
        else
        {
            Time.Write($"{TextOf(SysMessageType.Box_OpeningTime)} {Common.GetRemindTimeStr2(box.RemainTime)}");
            // Refresh shows the countdown as soon as the response arrives, without waiting for the
            // next pass of Process.
            SetMain(SysMessageType.Box_StartOpening, () => RewardBoxRequests.Unlock(box, Refresh));
            ShowButtons(MainButton);
        }
    }

    void Refresh()
    {
        // The response to a request can arrive after the popup has been closed, or when the box no
        // longer exists.
        if (this.Alive() && Data is { } box)
            UpdateButtons(box);
    }

    void SetMain(SysMessageType text, Action action)
    {
        MainButton.Caption.Show(text);
        mainAction = action;
    }

    /// <summary>
    /// Shows the given buttons and hides all others. If there are two, the one that costs gems is on the left. Most reward boxes
    /// on the home page are further right, so a double click on a box is less likely to hit this button.
    /// </summary>
    void ShowButtons(params Button[] shown)
    {
        // When another button disappears, the gem button may take its place under the player's
        // finger. After the countdown starts, for example, it replaces MainButton at the same
        // position and width. The check needs the previous buttons, so it must run before
        // visibleButtons is overwritten. On the first call that array is empty and nothing is
        // blocked.
        if (Array.Exists(visibleButtons, button => button != BtnOpenCash && !shown.Contains(button)))
            BtnOpenCash.PreventAccidentalClick();
        visibleButtons = shown;
        foreach (var button in new[] { MainButton, BtnOpenCash, BtnAd })
            button.SetActive(shown.Contains(button));
        BtnOpenCash.LocalPosition = BtnOpenCash.LocalPosition with { X = shown.Length == 1 ? 0 : -RewardBoxInfoLayout.HalfX };
        BtnOpenCash.SetWidth(shown.Length == 1 ? RewardBoxInfoLayout.FullWidth : RewardBoxInfoLayout.HalfWidth);
        ArrangeOpenCash(isWide: shown.Length == 1);
    }

    /// <summary>Places the caption and the price side by side on a wide button, or one above the other.</summary>
    void ArrangeOpenCash(bool isWide)
    {
        const float gap = 20, maxWidth = 410, maxCaptionWidth = 196;
        var (caption, price) = (BtnOpenCash.Caption, OpenCash.Widget);
        caption.Style = caption.Style with { Size = isWide ? 36 : 21 };
        caption.Width = price.Width = 0;
        var priceWidth = OpenCash.PurchaseIcon.Width + OpenCash.PurchaseValue.PrintedSize.X + 7;
        if (!isWide)
        {
            caption.LocalPosition = new(0, 20, 0);
            // Shrinks only captions wider than 196: one of 245 gets a scale of 0.8.
            caption.LocalScale = new(MathF.Min(1, maxCaptionWidth / caption.PrintedSize.X));
            (price.LocalPosition, price.LocalScale) = (new(0, -17, 0), Vector3.One);
            return;
        }
        // Brings the price to the caption's font size of 36. With a caption of 200 and a scaled
        // price of 180, the total is 400 and the scale stays 1. The caption's centre is then at
        // -100 and the price's at 110, which leaves the gap of 20 and centres the pair. A total of
        // 500 would scale everything by 410 / 500 = 0.82.
        var priceScale = 36 / OpenCash.Style.Size;
        var total = caption.PrintedSize.X + gap + priceWidth * priceScale;
        var scale = MathF.Min(1, maxWidth / total);
        caption.LocalScale = new(scale);
        price.LocalScale = new(priceScale * scale);
        caption.LocalPosition = new((caption.PrintedSize.X - total) / 2 * scale, 0, 0);
        price.LocalPosition = new((total - priceWidth * priceScale) / 2 * scale, 0, 0);
    }

    static bool CanWatch(UserRewardBox box) =>
        !box.AdFlag && RewardedVideo.IsOpen(ADShowType.Box);

    void OnClickOpenCash()
    {
        // Reads the box and its price again at the click, because both may have changed since the
        // last update. The popup is closed only once the request has succeeded, just before the
        // reward is shown.
        if (Data is { } box && Global.Instance.CanPay(PriceType.Jewel, box.GetOpenCash()))
            RewardBoxRequests.OpenForGems(box, Owner.Destroy);
    }

    void OnClickRewardedVideo()
    {
        if (Data is { } box)
            RewardedVideo.Instance.Watch(ADShowType.Box, BtnAd, box.Seq);
    }
}
