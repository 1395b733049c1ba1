namespace Lampway;

/// <summary>What a rune gives, and what it would give after some work on it.</summary>
public class RuneStatChange : Component
{
    const string GainColour = "green", LossColour = "red", Nothing = "--";

    public Text stat = null!, now = null!, next = null!;

    /// <param name="after">Null if nothing can be done.</param>
    public void SetData(RuneItem rune, RuneItem? after)
    {
        if (StatOf(rune) is not { } old)
            return;

        var change = after == null ? null : StatOf(after);
        stat.text = RuneUtils.GetStatName(old.type);
        now.text = RuneUtils.GetAmount(old);
        next.text = change == null ? Nothing : $"<color={(change.value < old.value ? LossColour : GainColour)}>{RuneUtils.GetAmount(change)}</color>";
    }

    /// <summary>Every kind of rune gives one.</summary>
    static StatValueItem? StatOf(RuneItem rune) => rune.Kind?.GetBonus(rune.Star, rune.Level).FirstOrDefault();
}
