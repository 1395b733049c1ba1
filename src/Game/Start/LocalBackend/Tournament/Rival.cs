namespace Lampway;

/// <summary>
/// A computer-controlled rival in the tournament. Nothing about rivals is stored: who they are, when they play and how well is calculated from their
/// number and the session.
/// </summary>
public readonly record struct Rival(int Number)
{
    const int Zones = 24;       // the number of time zones in which rivals live
    const int FirstHour = 17;   // the hour from which rivals play, in their own time zone
    const int Hours = 6;        // for how many hours of the day rivals play
    const int MostBattlesADay = 3;

    const float WorstForm = .65f;   // how far a rival gets in their worst battle, as a share of the wave that they reach in a good one
    const float BestForm = 1.06f;   // how far a rival gets in their best battle, as a share of the wave that they reach in a good one

    const int LeastHeroes = 2, MostHeroes = 3;

    /// <summary>The largest share that a rival adds to their points by calling waves early.</summary>
    const float MostBoldness = .18f;

    /// <summary>The rival's best wave in that session until now, or 0. At the session's end, it is the same whenever the session began.</summary>
    /// <param name="strength">The wave that the rival reaches in a good battle.</param>
    public int BestWave(float strength, TournamentSession session, DateTime now)
    {
        var best = 0;
        for (var day = 1; day <= TournamentSession.DaysBefore + TournamentSession.Days; day++)
        {
            var battles = Draw(session.Number, day, 0) % (MostBattlesADay + 1);
            for (var battle = 1; battle <= battles; battle++)
            {
                var hour = FirstHour + Hours * Share(session.Number, day, 2 * battle) + Draw(0, 0, 1) % Zones;
                var hoursLater = (hour - session.Began.TimeOfDay.TotalHours + 2 * Zones) % Zones;
                if (session.Began.AddDays(day - 1).AddHours(hoursLater) <= now)
                    best = Math.Max(best, (int)(strength * float.Lerp(WorstForm, BestForm, Share(session.Number, day, 2 * battle + 1))));
            }
        }
        return best;
    }

    public float Boldness => 1 + MostBoldness * Share(0, 0, 2);

    public T OneOf<T>(IReadOnlyList<T> all, int occasion) => all[Draw(0, occasion, 3) % all.Count];

    /// <summary>The heroes that the rival uses in that session, in the format of a leaderboard row.</summary>
    public string Heroes(int session, IReadOnlyList<int> all)
    {
        var count = LeastHeroes + Draw(session, 0, 4) % (MostHeroes - LeastHeroes + 1);

        // The first hero is always the same; the others change with the session.
        var first = Draw(0, 0, 5);
        var step = 1 + Draw(session, 0, 6) % (all.Count / MostHeroes);
        return TournamentModel.ConvertUsedHero(Enumerable.Range(0, count).Select(place => all[(first + place * step) % all.Count]), new Dictionary<int, int>());
    }

    float Share(int session, int day, int what) => Draw(session, day, what) / (float)int.MaxValue;

    /// <summary>A random number from 0 on, always the same for the same arguments. So each purpose uses different ones.</summary>
    int Draw(int session, int day, int what)
    {
        var mix = (ulong)(uint)Number * 0x9E3779B97F4A7C15 ^ (ulong)(uint)session * 0xC2B2AE3D27D4EB4F ^ (ulong)(uint)(day * 64 + what) * 0x165667B19E3779F9;
        mix = (mix ^ (mix >> 30)) * 0xBF58476D1CE4E5B9;
        mix = (mix ^ (mix >> 27)) * 0x94D049BB133111EB;
        return (int)((mix ^ (mix >> 31)) & int.MaxValue);
    }
}
