namespace Lampway;

/// <summary>Shows what a rune gives now, and what it would give after an improvement.</summary>
public class RuneStatChange : Component
{
    const string GainColour = "green", LossColour = "red", Nothing = "--";

    public Text stat = null!, now = null!, next = null!;

    /// <param name="after">The improved rune. Null if no improvement is possible.</param>
    public void SetData(RuneItem rune, RuneItem? after)
    {
        if (StatOf(rune) is not { } old)
            return;

        var change = after == null ? null : StatOf(after);
        stat.text = RuneUtils.GetStatName(old.type);
        now.text = RuneUtils.GetAmount(old);
        next.text = change == null ? Nothing : $"<color={(change.value < old.value ? LossColour : GainColour)}>{RuneUtils.GetAmount(change)}</color>";
    }

    /// <summary>The stat that a rune adds: each kind has one. Null if the rune's kind is unknown.</summary>
    static StatValueItem? StatOf(RuneItem rune) => rune.Kind?.GetBonus(rune.Star, rune.Level).FirstOrDefault();
}
