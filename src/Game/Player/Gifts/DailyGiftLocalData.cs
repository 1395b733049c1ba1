namespace Lampway;

/// <summary>One day in the calendar of gifts.</summary>
public class DailyGiftLocalData(Row row) : BaseItemData(row)
{
    public BaseItem Gift() => new(this);
}
