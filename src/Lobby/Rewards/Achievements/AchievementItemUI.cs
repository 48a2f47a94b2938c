using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>A row on the achievements page, with an achievement's progress, its stars and the next reward.</summary>
public sealed class AchievementItemUI : Component
{
    /// <summary>Distance by which the reward moves down if there is no button below the reward.</summary>
    const float NoButtonOffset = 34;

    Achievement? data;

    public required Image Back { get; init; }
    public required Image Icon { get; init; }

    public required Label Title { get; init; }
    public required Label Explain { get; init; }
    public required Gauge Progress { get; init; }
    public required Widget RewardObject { get; init; }
    public required Image RewardIcon { get; init; }
    public required Label RewardNum { get; init; }
    public required Button BtnReward { get; init; }
    public required Widget RewardComplete { get; init; }
    public required Image[] Star { get; init; }

    /// <summary>Called after a reward has been claimed, to update the total and the badge.</summary>
    public Action Changed { get; set; } = static () => { };

    /// <summary>Called after the servers have sent the current state of all achievements.</summary>
    public Action Refreshed { get; set; } = static () => { };

    /// <param name="animated">Whether to animate the newest star, because the player has just won it.</param>
    public void SettingInfo(Achievement row, int count, bool isRewarded, bool animated = false)
    {
        data = row;
        var isReady = !isRewarded && count >= row.AchievementCondition;
        AchievementIcons.Show(Icon, (AchievementType)row.AchievementType);
        Title.Show((SysMessageType)(Tables.AchievementBasicTable.Item(row.AchievementBasicId)?.AchievementNameId ?? 0));
        Explain.Show((SysMessageType)row.AchievementNameDesId, row.AchievementCondition.ToString("n0"), 0, 0);
        RewardComplete.SetActive(isRewarded);
        RewardObject.SetActive(!isRewarded);
        RewardObject.LocalPosition = RewardObject.LocalPosition with { Y = isReady ? 0 : -NoButtonOffset };
        BtnReward.SetActive(isReady);
        Progress.Owner.SetActive(!isRewarded && !isReady);
        Progress.Set(count, row.AchievementCondition);
        RewardIcon.SpriteName = CurrencyOf(row).Icon;
        RewardNum.Show(row.RewardValue);
        Back.SpriteName = isRewarded ? "tile_stone" : isReady ? "tile_sun" : "tile_white";
        ShowStars(row.AchievementLevel - (isRewarded ? 0 : 1), animated);
        if (isRewarded && animated)
            RewardComplete.Pop(1.8f, 0.25f);
    }

    protected override void OnCreated() => BtnReward.Clicked = OnClickReward;

    static Currency CurrencyOf(Achievement row) => Currency.Of((ItemKind)row.RewardType)!;

    void ShowStars(int count, bool animated)
    {
        for (var i = 0; i < Star.Length; i++)
            Star[i].SpriteName = i < count ? "star_sun_M" : "star_missing_M";
        if (animated && count > 0)
            Star[count - 1].Pop(2, 0.25f);
    }

    void OnClickReward()
    {
        if (data is not { } row)
            return;
        this.Ask(new AchievementRewardReq { AchievementId = row.AchievementId }, _ => ShowNext(row));
    }

    void ShowNext(Achievement row)
    {
        AudioManager.Instance.PlaySFX("Sound/FX/Effect_AchievementsStarCount");
        var next = Tables.AchievementTable.Get(row.AchievementBasicId, row.AchievementLevel + 1);
        SingleRewardPresenter.Fly(CurrencyOf(row), RewardIcon);
        SettingInfo(next ?? row, 0, isRewarded: next is null, animated: true);
        Changed();
        if (next is not null)
            this.Ask(new AchievementsGetReq(), _ => Refreshed(), Web.MarkDataOutdated, showIndicator: false);
    }
}

static class AchievementIcons
{
    public static void Show(Image icon, AchievementType type)
    {
        if (SkillOf(type) is { } skill)
            icon.SetPicture("Texture/Skill/Sk_" + skill);
        else
            icon.SpriteName = SpriteOf(type);
    }

    static string? SkillOf(AchievementType type) => type switch
    {
        AchievementType.InkGlueHomerun => "Ink",
        AchievementType.IceSteelBallHomerun => "Ice",
        AchievementType.TennisTableTennisHomerun => "TennisBall",
        AchievementType.NinjaBallPhantomBallHomerun => "NinjaBall",
        AchievementType.FireflyBallHomerun => "FireflyBall",
        _ => null,
    };

    static string SpriteOf(AchievementType type) => type switch
    {
        AchievementType.PerfectHomerun => "q_perfect",
        AchievementType.CriticalHomerun => "q_critical",
        >= AchievementType.TwoSeamFastballHomerun and <= AchievementType.ForkBallHomerun => "q_homerun",
        AchievementType.BigbatHomerun or AchievementType.MonsterBatHomerun => "q_bat",
        AchievementType.ComboCumulative => "q_combo",
        AchievementType.CyclingSuccess => "q_cycling",
        AchievementType.NoticeHomerun => "q_predicted",
        AchievementType.DrivingDistance => "q_distance",
        AchievementType.MatchCountWinning => "q_win",
        AchievementType.RematchSuccess or AchievementType.MatchStar => "q_match",
        AchievementType.TotalAllHomerun => "q_homerun",
        AchievementType.SymbolDestroyBellTowerPark => "q_windmill",
        AchievementType.SymbolDestroyPineValleyPark => "q_lighthouse",
        AchievementType.SymbolDestroyLanternPlaza => "q_clocktower",
        AchievementType.SymbolDestroyLighthouseStadium => "q_cablecar",
        AchievementType.SymbolDestroyCanyonIsland => "q_ferriswheel",
        _ => "q_challenge",
    };
}
