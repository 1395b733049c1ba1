namespace Bake.Sound;

/// <summary>How loud everybody is in each section of a tune, while he plays there. Nobody may cover those who carry the tune.</summary>
sealed class Balance(Tune tune)
{
    /// <summary>In LU, before everybody else.</summary>
    const double LeadAhead = 1.5;

    readonly Dictionary<(Appearance Appearance, Part Part), double> _levels = [];

    public List<Appearance> Appearances { get; } = tune.Played;

    /// <param name="moments">Of the part alone, which is then made so many decibels louder.</param>
    public void Note(Part part, double[] moments, double louder)
    {
        foreach (var place in Appearances)
        {
            var level = Meter.Average(place.Of(moments, Musician.EarlySeconds));
            if (level > Meter.Silence)
                _levels[(place, part)] = level + louder;
        }
    }

    /// <summary>Against the softest of those who carry the tune, the loudest first.</summary>
    public IEnumerable<(Part Part, double Level)> Others(Appearance place)
    {
        var leads = place.Section.Leads;
        var lead = leads.Select(part => _levels.TryGetValue((place, part), out var level) ? level : throw place.Section.Line.Mistake($"'{part.Name}' is to lead, but doesn't play"))
            .DefaultIfEmpty(0).Min();
        return _levels.Where(it => it.Key.Appearance == place && !leads.Contains(it.Key.Part)).Select(it => (it.Key.Part, it.Value - lead)).OrderByDescending(it => it.Item2);
    }

    /// <summary>Throws if a lead is covered.</summary>
    public void Check()
    {
        foreach (var place in Appearances.Where(place => place.Section.Leads.Count > 0))
        {
            if (Others(place).FirstOrDefault() is { Part: { } loudest } it && it.Level > -LeadAhead)
                throw place.Section.Line.Mistake($"{loudest.Name} is {it.Level:+0.0;-0.0} LU against {string.Join(" and ", place.Section.Leads.Select(lead => lead.Name))}, who must be {LeadAhead} ahead of everybody");
        }
    }
}

/// <summary>A section at its place in the tune, in seconds.</summary>
sealed record Appearance(Section Section, double Begins, double Ends)
{
    /// <summary>Of a sound's <see cref="Meter.Moments"/>, its own.</summary>
    /// <param name="late">The seconds by which the sound begins before the tune.</param>
    public ArraySegment<double> Of(double[] moments, double late = 0) => Meter.Between(moments, Begins + late, Ends + late);
}
