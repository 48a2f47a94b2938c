using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The controls for starting today's challenge.</summary>
public sealed class ChallengeDailyPlay : Component
{
    const float PlayXBesideVideo = -145, PlayXAlone = 0;

    IReadOnlyList<int> batters = [];

    public required ChallengeCard[] Cards { get; init; }
    public required Label BatterName { get; init; }

    public required Label[] StatLabels { get; init; }

    public required Button PlayBtn { get; init; }
    public required Label Price { get; init; }
    public required Image PriceIcon { get; init; }
    public required Button VideoButton { get; init; }

    /// <summary>The score that the player must reach to improve their rank.</summary>
    public required Label NextRankPointsLabel { get; init; }

    /// <summary>The time until the player can play again. Shown when the day's attempts are used up.</summary>
    public required Label RunsUsedUpLabel { get; init; }

    public required Gauge GoldToday { get; init; }

    /// <summary>The factor that multiplies the gold earned in the next attempt.</summary>
    public required Label BonusLabel { get; init; }

    /// <summary>A bar that shows which step of the gold bonus the player has reached.</summary>
    public required Gauge BonusGauge { get; init; }

    public required ChallengeGoldBuff[] Buffs { get; init; }

    /// <summary>Called with the card of the batter that the player clicks, even if that batter is locked.</summary>
    public Action<UserBatterCard> BatterClicked { get; set; } = static _ => { };

    public void Init(ChallengeInfoGetRes info)
    {
        batters = User.DailyChallenge.BatterIds;
        for (var i = 0; i < Cards.Length; i++)
        {
            Cards[i].Owner.SetActive(i < batters.Count);
            if (i >= batters.Count)
                continue;
            var batter = batters[i];
            Cards[i].SetInfo(batter);
            Cards[i].Button.Clicked = () =>
            {
                Select(batter);
                if (User.BatterCards.Find(batter) is { } card)
                    BatterClicked(card);
            };
        }
        var first = batters.Contains(User.ChallengeBatterCardId) && IsOpen(User.ChallengeBatterCardId)
            ? User.ChallengeBatterCardId
            : batters.FirstOrDefault(IsOpen);
        SetTickets(info.EnterTickets);
        Select(first);
        ShowNextRank(info);
        GoldToday.Set(info.CurrentGold, info.MaxGold);
        ShowBuffs(info);
    }

    void SetTickets(List<EnterTicketInfo>? tickets)
    {
        var ticket = tickets?.FirstOrDefault();
        RunsUsedUpLabel.Parent!.SetActive(ticket is null);
        var money = ticket is null ? null : Currency.Of(ticket.Type);
        PlayBtn.SetActive(money is not null || ticket?.Type == PriceType.None);
        VideoButton.SetActive(tickets is { Count: > 1 });
        PlayBtn.LocalPosition = PlayBtn.LocalPosition with { X = VideoButton.IsActiveSelf ? PlayXBesideVideo : PlayXAlone };
        PriceIcon.SetActive(money is not null);
        PriceIcon.SpriteName = money?.Icon ?? "";
        if (ticket is { Type: not PriceType.None })
            Price.Show(ticket.Count);
        else
            Price.Text = TextOf(SysMessageType.Challenge_Free);
    }

    void ShowNextRank(ChallengeInfoGetRes info)
    {
        var own = info.CurrentMyRank;
        var nextRank = own is { Rank: > 1 }
            ? (info.CurrentRank ?? []).Where(row => row.Rank < own.Rank).MaxBy(static row => row.Rank)
            : null;
        var isShown = nextRank is not null && !RunsUsedUpLabel.Parent!.IsActiveSelf;
        NextRankPointsLabel.SetActive(isShown);
        if (isShown)
            NextRankPointsLabel.Show(SysMessageType.Challenge_PointsTo, nextRank!.Point + 1, Common.GetRankingStr(nextRank.Rank));
    }

    void Select(int batter)
    {
        User.ChallengeBatterCardId = batter;
        for (var i = 0; i < Math.Min(Cards.Length, batters.Count); i++)
            Cards[i].Select(batters[i] == batter);
        var card = User.BatterCards.Find(batter);
        var isOpen = IsOpen(batter);
        BatterName.Text = card?.GetName() ?? "";
        float[] values = isOpen && card!.ToMatchBatter(withSkillCards: false)?.Stats is { } stats
            ? [stats.Power, stats.Contact, stats.Impact, stats.BallflightTime]
            : [];
        for (var i = 0; i < StatLabels.Length; i++)
            StatLabels[i].Text = i < values.Length ? $"{values[i]:n0}" : "?";
        PlayBtn.SetUnavailable(!isOpen);
        VideoButton.SetUnavailable(!isOpen);
    }

    void ShowBuffs(ChallengeInfoGetRes info)
    {
        var current = info.GoldBuffs?.ElementAtOrDefault(info.SelectedGoldBuff - 1);
        Match.BonusGold = current is null ? 0 : (current.Buff - 1) / current.Buff;
        BonusLabel.Text = ChallengeGoldBuff.GetText(current);
        BonusGauge.Fill(Math.Max(0, info.SelectedGoldBuff - 1) / (Buffs.Length - 1f), animated: false);
        for (var i = 0; i < Buffs.Length; i++)
        {
            var step = info.GoldBuffs?.ElementAtOrDefault(i);
            Buffs[i].Owner.SetActive(step is not null);
            if (step is not null)
                Buffs[i].Init(step, i - (info.SelectedGoldBuff - 1));
        }
    }

    static bool IsOpen(int batter) => User.BatterCards.Find(batter) is { Lock: false };
}

/// <summary>The card of one of the batters in today's challenge. Batters that the player doesn't own are locked.</summary>
public sealed class ChallengeCard : Component
{
    const float UnselectedScale = 0.88f, ScaleTime = 0.12f;

    public required Button Button { get; init; }
    public required Image Art { get; init; }
    public required Label NameLb { get; init; }
    public required Label Level { get; init; }
    public required Widget LevelDisc { get; init; }
    public required Widget Padlock { get; init; }
    public required Widget SelectionMark { get; init; }

    public void SetInfo(int batterId)
    {
        var card = User.BatterCards.Find(batterId);
        var batter = Tables.BatterBasicTable.Item(batterId);
        var isLocked = card is not { Lock: false };
        Button.Face.Sprite = isLocked || batter is null ? "card_locked" : "c_card_" + GradeTextsAndSprites.GetSpriteName(
            batter.GradeType);
        Art.SetPicture(Common.GetItemResource(ItemKind.Batter, batterId));
        NameLb.Show((SysMessageType)(batter?.BatterNameId ?? 0));
        LevelDisc.SetActive(!isLocked);
        Level.Show(card?.Level ?? 0);
        Padlock.SetActive(isLocked);
        Owner.LocalScale = new System.Numerics.Vector3(UnselectedScale);
    }

    public void Select(bool isSelected)
    {
        var (from, to) = (Owner.LocalScale.X, isSelected ? 1 : UnselectedScale);
        Owner.Animate(ScaleTime, share => Owner.LocalScale = new System.Numerics.Vector3(float.Lerp(from, to, share)));
        SelectionMark.SetActive(isSelected);
    }
}
