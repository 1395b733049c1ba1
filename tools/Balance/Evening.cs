namespace Lampway.Balance;

/// <summary>Listens to the campaign, an hour of battles at a time, and counts how often each recording is heard.</summary>
static class Evening
{
    public const string Word = "sounds";

    /// <summary>Whoever hears the same recording more often in an hour is tired of it.</summary>
    const int MostAnHour = 200;
    const int Shown = 12;

    sealed record Battle(string Ground, float Seconds, Dictionary<string, int> Heard);

    /// <summary>Answers with the number of recordings that tire.</summary>
    public static int Play(List<Battleground> grounds)
    {
        var tiring = 0;
        List<Battle> hour = [];
        foreach (var battle in grounds.ConvertAll(ground => Task.Run(() => ListenTo(ground))))
        {
            hour.Add(battle.Result);
            if (hour.Sum(it => it.Seconds) < 60 * 60)
                continue;

            tiring += Print(hour);
            hour.Clear();
        }
        if (hour.Count > 0)
            tiring += Print(hour);
        return tiring;
    }

    static Battle ListenTo(Battleground ground)
    {
        var (heard, counts, last) = (new List<Heard>(), new Dictionary<string, int>(), 0L);
        using var trial = new Trial(ground, DifficultyType.NORMAL, Bot.Ways["sensible"](0), seed: 0)
        {
            Show = world =>
            {
                world.Sound.Listen(heard);
                foreach (var sound in heard.Where(sound => sound.Id > last && sound.Gain > 0))
                    counts[sound.Take.File] = counts.GetValueOrDefault(sound.Take.File) + 1;
                last = Math.Max(last, heard.Select(sound => sound.Id).DefaultIfEmpty().Max());
            },
        };
        return new(ground.Name, trial.Play().Seconds, counts);
    }

    static int Print(List<Battle> hour)
    {
        var counts = hour.SelectMany(battle => battle.Heard).GroupBy(it => it.Key, it => it.Value).Select(it => (File: it.Key, Times: it.Sum())).OrderByDescending(it => it.Times).ToList();
        Console.WriteLine($"{hour[0].Ground} to {hour[^1].Ground}, {hour.Sum(battle => battle.Seconds) / 60:0} minutes, {counts.Sum(it => it.Times)} sounds; most often: "
            + string.Join(", ", counts.Take(Shown).Select(it => $"{Path.GetFileNameWithoutExtension(it.File)} {it.Times}")));
        return counts.Count(it => it.Times > MostAnHour * Math.Max(1, hour.Sum(battle => battle.Seconds) / (60 * 60)));
    }
}
