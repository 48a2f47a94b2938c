/*
 * Fills a fixed set of lines with a ball's effects, hides the lines left over and keeps the
 * visible ones vertically centred. BallItemStatusPopupUI looks up the effects and hands each to a
 * BallItemStatus, which sets its name, icon, stars and tooltip.
 */
using Engine;
using SwingvaleTable;

/// <summary>The part of a ball's popup that lists the ball's effects on hits, in up to three lines.</summary>
public sealed class BallItemStatusPopupUI : Component
{
    public required BallItemStatus[] Status { get; init; }

    public void Setting(UserBallItem data)
    {
        var effects = GetEffects(data.GetData());
        for (var i = 0; i < Status.Length; i++)
        {
            Status[i].Owner.SetActive(i < effects.Count);
            if (i < effects.Count)
                Status[i].Setting(effects[i]);
        }
        var step = Status[1].Owner.LocalPosition - Status[0].Owner.LocalPosition;
        Status[0].Owner.Parent!.LocalPosition = step * (Status.Length - effects.Count) / 2;
    }

    public static List<ConsumableBallStatus> GetEffects(ConsumableBallBasic? ball)
    {
        int[] ids = [ball?.ConsumableBallStatusId1 ?? 0, ball?.ConsumableBallStatusId2 ?? 0, ball?.ConsumableBallStatusId3 ?? 0];
        // OfType drops the nulls of IDs without an effect, so later effects move up and leave no
        // gap.
        return [.. ids.Select(Tables.ConsumableBallStatusTable.Item).OfType<ConsumableBallStatus>()];
    }
}

/// <summary>One effect of a ball, with stars for its strength. A click shows an explanation.</summary>
public sealed class BallItemStatus : Component
{
    public required Label StatusName { get; init; }
    public required Image StatusImage { get; init; }
    public required Image[] StatusEffect { get; init; }
    public required TooltipButtonUI Tooltip { get; init; }

    public void Setting(ConsumableBallStatus data)
    {
        StatusName.Show((SysMessageType)data.ConsumableBallStatusNameId);
        StatusImage.SpriteName = data.ConsumableBallStatusIcon ?? "";
        for (var i = 0; i < StatusEffect.Length; i++)
            StatusEffect[i].SpriteName = i < data.ConsumableBallEffectLv ? "star_sun_M" : "star_missing_M";
        Tooltip.SetTooltip(GetDescription(data));
    }

    /// <summary>
    /// MessageId selects both the text and, in GetAmount, the unit of the number put into it.
    /// </summary>
    public static string GetDescription(ConsumableBallStatus data) => TextOf((SysMessageType)data.MessageId, GetAmount(data));

    /// <summary>Returns the effect's value in the unit that its description uses.</summary>
    public static double GetAmount(ConsumableBallStatus data) => (SysMessageType)data.MessageId switch
    {
        SysMessageType.ConsumableBall_InfoSpeed => Common.ToMilesPerHour(data.ConsumableBallStatusValue),
        SysMessageType.ConsumableBall_InfoLiner =>
            Math.Round(data.ConsumableBallStatusValue * Tables.GameModifier.GetFloat(GMType.Liner_Critical_Constant), 1),
        _ => data.ConsumableBallStatusValue,
    };
}
