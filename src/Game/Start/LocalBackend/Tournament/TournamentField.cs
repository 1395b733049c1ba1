namespace Lampway;

/// <summary>
/// The computer-controlled rivals in the tournament, a few hundred in each band. A band is a league, but the highest three leagues share one. Some
/// rivals of the player's band are in the player's group.
/// </summary>
public sealed class TournamentField(LocalBackend backend)
{
    public const int RivalsInGroup = RankUserData.GroupSize - 1;

    const string Names = "data/rivals.csv";
    const int RivalsInBand = 400, LastNamesApart = 23;

    /// <summary>How many tournament sessions rivals have played before the player's first.</summary>
    const int SessionsBefore = 8;

    /// <summary>
    /// The waves that the weakest rivals of each band reach in a good battle. The others get further, up to <see cref="Strongest"/>. So players of
    /// any strength have rivals around them.
    /// </summary>
    static readonly ImmutableArray<float> Weakest = [5, 11, 17, 23, 28, 33];

    /// <summary>The wave that the strongest rivals of every band reach in a good battle. Most players never get that far.</summary>
    const float Strongest = 53;

    /// <summary>The exponent that spreads the rivals' strengths: above 1, there are more weak rivals than strong ones.</summary>
    const float Rarity = 1.25f;

    /// <summary>Spreads the rivals' strengths so evenly that even the few in a group cover the whole range.</summary>
    const float GoldenShare = .618034f;

    readonly Dictionary<int, int[]> _points = [];

    /// <summary>Each rival's best result from all sessions before the one with the number <see cref="_recordsUntil"/>.</summary>
    IReadOnlyList<TournamentScore> _records = [];
    int _recordsUntil = -SessionsBefore;

    ImmutableArray<string> _firsts, _lasts;

    static IReadOnlyList<int> Heroes => [.. Enumerable.Range(0, LockScene.Instance.LimitNumberHero).Except(ConfigStatics.LIST_HERO_ID_SKIP)];

    /// <summary>The scores of the rivals in the player's group.</summary>
    public IEnumerable<TournamentScore> Group(TournamentSession session, int band, DateTime now) => Scores(session, now, [band], RivalsInGroup);

    /// <summary>The scores of all rivals.</summary>
    public IEnumerable<TournamentScore> All(TournamentSession session, DateTime now) => Scores(session, now, Enumerable.Range(0, CurrSessionModel.Groups), RivalsInBand);

    /// <summary>All rivals who have scored in this grand season, with the sum of their scores in its sessions until now.</summary>
    public IEnumerable<TournamentScore> Grand(TournamentSession session, DateTime now) =>
        Joined(Enumerable.Range(0, session.Count).Select(earlier => All(session.Earlier(earlier), now)), scores => scores.Sum(it => it.Score));

    /// <summary>All rivals with their best score in any session.</summary>
    public IEnumerable<TournamentScore> OfAllTime(TournamentSession session, DateTime now)
    {
        for (; _recordsUntil < session.Number; _recordsUntil++)
            _records = [.. BestOf([_records, All(session.Earlier(session.Number - _recordsUntil), now)])];
        return BestOf([_records, All(session, now)]);
    }

    /// <summary>A rival's result, as the fields of a leaderboard row.</summary>
    public IEnumerable<(string Name, string Text)> RowOf(TournamentScore score, TournamentSession session)
    {
        if (_firsts.IsDefault)
        {
            var names = CSVReader.Read(World.Current.Content.Load<TextFile>(Names)!);
            _firsts = NamesIn("first");
            _lasts = NamesIn("last");

            ImmutableArray<string> NamesIn(string column) => [.. names.Select(row => row.Text(column, or: "")).Where(name => name != "")];
        }

        // No two rivals have the same full name, and neighbours have very different ones.
        var rival = score.Rival;
        var number = rival.Number;
        yield return ("uid", $"rival{number}");
        yield return ("username", $"{_firsts[number % _firsts.Length]} {_lasts[(number / _firsts.Length + number % _firsts.Length * LastNamesApart) % _lasts.Length]}");
        yield return ("country", rival.OneOf([.. BaseData.Instance.countries.Keys], occasion: 0));
        yield return ("elo", $"{score.Score}");
        yield return ("wave", $"{score.Wave}");
        yield return ("rank", $"{LeagueOf(rival)}");
        yield return ("used-hero", rival.Heroes(session.Number, Heroes));
    }

    IEnumerable<TournamentScore> Scores(TournamentSession session, DateTime now, IEnumerable<int> bands, int rivals)
    {
        var points = PointsOn(session.Map);
        foreach (var band in bands)
        {
            for (var place = 0; place < rivals; place++)
            {
                var rival = new Rival(band * RivalsInBand + place);
                if (rival.BestWave(StrengthOf(rival), session, now) is > 0 and var wave)
                    yield return new(rival, (int)(points[Math.Min(wave, points.Length - 1)] * rival.Boldness), wave);
            }
        }
    }

    static IEnumerable<TournamentScore> BestOf(IEnumerable<IEnumerable<TournamentScore>> sessions) => Joined(sessions, scores => scores.Max(it => it.Score));

    static IEnumerable<TournamentScore> Joined(IEnumerable<IEnumerable<TournamentScore>> sessions, Func<IEnumerable<TournamentScore>, int> join) =>
        sessions.SelectMany(scores => scores).GroupBy(score => score.Rival).Select(scores => new TournamentScore(scores.Key, join(scores), scores.Max(it => it.Wave)));

    static float StrengthOf(Rival rival) => float.Lerp(Weakest[rival.Number / RivalsInBand], Strongest, MathF.Pow(ShareOf(rival), Rarity));

    static float ShareOf(Rival rival) => rival.Number % RivalsInBand * GoldenShare % 1;

    /// <summary>The rival's league. The highest three leagues share a few hundred rivals.</summary>
    static int LeagueOf(Rival rival) => rival.Number / RivalsInBand is var band && band < CurrSessionModel.Groups - 1
        ? band : band + (int)(ShareOf(rival) * ((int)RankType.None - band));

    /// <summary>The total points after the first 0, 1, 2… waves on that map, without those for calling waves early.</summary>
    int[] PointsOn(int map)
    {
        if (_points.TryGetValue(map, out var known))
            return known;

        var rules = backend.Get<LocalRemoteSettings>().TournamentRules.score;
        var level = new GameData();
        new Battleground(GameMode.TOURNAMENT, map).TryReadLevel(level);
        var points = new int[level.TotalWave + 1];
        foreach (var (wave, enemies) in level.enemyWaves.Index())
            points[wave + 1] = points[wave] + enemies.listEnemies.Sum(enemy => rules.Of(enemy.id));
        return _points[map] = points;
    }
}

public readonly record struct TournamentScore(Rival Rival, int Score, int Wave);
