namespace Bake.Sound;

/// <summary>Records how loud each part is in each section of a tune, and checks that no part covers those that carry the melody.</summary>
sealed class Balance(Tune tune)
{
    /// <summary>How much louder, in LU, the leading parts must be than any other.</summary>
    const double LeadAhead = 1.5;

    readonly Dictionary<(Appearance Appearance, Part Part), double> _levels = [];

    public List<Appearance> Appearances { get; } = tune.Played;

    /// <param name="moments">The <see cref="Meter.Moments"/> of the part alone.</param>
    /// <param name="louder">How many decibels louder the part will be in the mix.</param>
    public void Note(Part part, double[] moments, double louder)
    {
        foreach (var place in Appearances)
        {
            var level = Meter.Average(place.Of(moments, Musician.EarlySeconds));
            if (level > Meter.Silence)
                _levels[(place, part)] = level + louder;
        }
    }

    /// <summary>Returns the parts of a section that don't lead, the loudest first, with their level in LU above the softest leading one.</summary>
    public IEnumerable<(Part Part, double Level)> Others(Appearance place)
    {
        var leads = place.Section.Leads;
        var lead = leads.Select(part => _levels.TryGetValue((place, part), out var level) ? level : throw place.Section.Line.Mistake($"'{part.Name}' is to lead, but doesn't play"))
            .DefaultIfEmpty(0).Min();
        return _levels.Where(it => it.Key.Appearance == place && !leads.Contains(it.Key.Part)).Select(it => (it.Key.Part, it.Value - lead)).OrderByDescending(it => it.Item2);
    }

    /// <summary>Throws if another part is too loud beside a leading one.</summary>
    public void Check()
    {
        foreach (var place in Appearances.Where(place => place.Section.Leads.Count > 0))
        {
            if (Others(place).FirstOrDefault() is { Part: { } loudest } it && it.Level > -LeadAhead)
                throw place.Section.Line.Mistake($"{loudest.Name} is too loud: {it.Level:+0.0;-0.0} LU against {string.Join(" and ", place.Section.Leads.Select(lead => lead.Name))} in the lead, not {-LeadAhead} or less");
        }
    }
}

/// <summary>A section with its start and end in the tune, in seconds.</summary>
sealed record Appearance(Section Section, double Begins, double Ends)
{
    /// <summary>Returns those of a sound's <see cref="Meter.Moments"/> that belong to this section.</summary>
    /// <param name="late">How many seconds into the sound the tune begins.</param>
    public ArraySegment<double> Of(double[] moments, double late = 0) => Meter.Between(moments, Begins + late, Ends + late);
}
