namespace Lampway.Balance;

/// <summary>Plays each map again and again for an hour of game time, and prints which sound recordings are heard most often.</summary>
static class Evening
{
    /// <summary>How many times in an hour a recording may be heard before players get tired of it.</summary>
    const int MostAnHour = 200;
    const float Hour = 60 * 60;
    const int EnergyOfAnHour = 1000, Shown = 8;

    /// <summary>Returns the number of recordings that are heard too often.</summary>
    public static int Play(List<Battleground> grounds) =>
        grounds.ConvertAll(ground => (ground, Heard: Task.Run(() => ListenTo(ground)))).Sum(evening => Print(evening.ground, evening.Heard.Result));

    static Dictionary<string, int> ListenTo(Battleground ground)
    {
        var heard = new List<Heard>();
        var counts = new Dictionary<string, int>();
        var last = 0L;
        using var trial = new Trial(ground, DifficultyType.NORMAL, new Regular(), seed: 0) { Show = Listen };
        BaseUser.Instance.EnergyUserData.AddEnergy(EnergyType.CAMPAIGN, EnergyOfAnHour);
        for (var seconds = trial.Play(Hour).Seconds; seconds < Hour; seconds += trial.Play(Hour - seconds).Seconds)
            trial.Replay();
        return counts;

        void Listen(World world)
        {
            world.Sound.Listen(heard);
            foreach (var sound in heard.Where(sound => sound.Id > last && sound.Gain > 0))
                counts[sound.Take.File] = counts.GetValueOrDefault(sound.Take.File) + 1;
            last = Math.Max(last, heard.Select(sound => sound.Id).DefaultIfEmpty().Max());
        }
    }

    /// <summary>Plays sensibly, with new random decisions in each battle.</summary>
    sealed class Regular() : Bot(seed: 0)
    {
        GameController? _battle;
        Bot _way = null!;

        public override void Move()
        {
            if (_battle != Controller)
            {
                _battle = Controller;
                _way = Ways["sensible"](Dice.Next());
            }
            _way.Move();
        }
    }

    static int Print(Battleground ground, Dictionary<string, int> counts)
    {
        Console.WriteLine($"{ground,-7} {counts.Values.Sum()} sounds; most often: "
            + string.Join(", ", counts.OrderByDescending(it => it.Value).Take(Shown).Select(it => $"{Path.GetFileNameWithoutExtension(it.Key)} {it.Value}")));
        return counts.Values.Count(times => times > MostAnHour);
    }
}
