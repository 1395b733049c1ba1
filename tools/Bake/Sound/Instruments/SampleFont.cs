using System.Runtime.InteropServices;

namespace Bake.Sound;

/// <summary>A sound font. Its presets (instruments) use sample sets, which use samples. <see cref="SampleFontFile"/> reads and writes it.</summary>
/// <param name="Info">The font's names and credits, as bytes of the file.</param>
sealed record SampleFont(byte[] Info, List<FontItem> Presets, List<FontItem> Sets, List<FontSample> Samples)
{
    const ushort NoFilter = 14000;   // above all audible frequencies

    /// <param name="line">The line at which a mistake is reported if there is no such preset.</param>
    public void Require(string preset, SourceLine line)
    {
        if (!Presets.Exists(it => it.Name == preset))
            throw line.Unknown("instrument", preset, Presets.Select(it => it.Name));
    }

    /// <summary>Returns a font with only these presets and what they use.</summary>
    public SampleFont Only(IReadOnlyCollection<string> names)
    {
        var presets = Presets.FindAll(preset => names.Contains(preset.Name));
        var keptSets = Used(presets, FontSetting.Set);
        var sets = keptSets.ConvertAll(index => Sets[index]);
        var keptSamples = Used(sets, FontSetting.Sample);
        keptSamples = [.. keptSamples.Union(keptSamples.Select(index => Samples[index]).Where(it => it.IsHalfOfPair).Select(it => (int)it.Head.Partner))];
        return new SampleFont(
            Info,
            presets.ConvertAll(preset => preset.With(FontSetting.Set, keptSets.IndexOf)),
            sets.ConvertAll(set => set.With(FontSetting.Sample, keptSamples.IndexOf)),
            keptSamples.ConvertAll(index => Samples[index].WithPartner(Math.Max(0, keptSamples.IndexOf(Samples[index].Head.Partner)))));
    }

    /// <summary>
    /// Returns the font as the synthesizer needs it, with plain samples instead of Ogg Vorbis. It also gets a filter setting where it has none: otherwise the
    /// synthesizer would filter at 20 kHz, which nobody hears but which takes a third of its time.
    /// </summary>
    public SampleFont Unpacked() => this with
    {
        Sets = Presets.Exists(preset => preset.Has(FontSetting.FilterCents)) ? Sets : Sets.ConvertAll(set => set.Or(FontSetting.FilterCents, NoFilter)),
        Samples = Samples.ConvertAll(sample => sample.Unpacked()),
    };

    static List<int> Used(List<FontItem> items, FontSetting setting) =>
    [
        .. items.SelectMany(item => item.Zones).SelectMany(zone => zone.Values)
            .Where(it => it.Setting == setting).Select(it => (int)it.Amount).Distinct().Order(),
    ];
}

/// <summary>Settings of presets and sample sets, by their numbers in the file.</summary>
enum FontSetting : ushort { FilterCents = 8, AttackCents = 34, Set = 41, Sample = 53 }

readonly record struct FontValue(FontSetting Setting, ushort Amount);

/// <summary>Settings for a range of keys.</summary>
sealed record FontZone(FontValue[] Values, byte[] Modulators);

/// <summary>A preset or a sample set.</summary>
sealed record FontItem(string Name, byte[] Head, List<FontZone> Zones)
{
    /// <summary>Changes a setting in all zones that have it.</summary>
    public FontItem With(FontSetting setting, Func<int, int> change) => this with
    {
        Zones = Zones.ConvertAll(zone => zone with
        {
            Values = Array.ConvertAll(zone.Values, it => it.Setting == setting ? it with { Amount = (ushort)change(it.Amount) } : it),
        }),
    };

    public bool Has(FontSetting setting) => Zones.Exists(zone => zone.Values.Any(it => it.Setting == setting));

    /// <summary>Adds a setting to all zones, unless one of them already has it.</summary>
    public FontItem Or(FontSetting setting, ushort amount) => Has(setting) ? this : this with
    {
        Zones = Zones.ConvertAll(zone => zone with { Values = [new FontValue(setting, amount), .. zone.Values] }),
    };
}

/// <summary>The data after a sample's name in the file. The loop of a packed sample is counted from the sample's own start.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
readonly record struct SampleHead(int Start, int End, int LoopStart, int LoopEnd, int Rate, byte Key, sbyte Cents, ushort Partner, ushort Flags);

sealed record FontSample(byte[] Name, SampleHead Head, byte[] Data)
{
    const int LeftOrRight = 0x6, Packed = 0x10;

    /// <summary>The unpacked samples, shared by all copies of this record.</summary>
    readonly Lazy<byte[]> _plain = new(() => Unpack(Data));

    public string Title => SampleFontFile.Text(Name);

    public bool IsHalfOfPair => (Head.Flags & LeftOrRight) != 0;

    public bool IsPacked => (Head.Flags & Packed) != 0;

    public FontSample WithPartner(int index) => this with { Head = Head with { Partner = (ushort)index } };

    public FontSample Unpacked() => new(Name, Head with { Flags = (ushort)(Head.Flags & ~Packed) }, _plain.Value);

    static byte[] Unpack(byte[] data) =>
        MemoryMarshal.AsBytes(Array.ConvertAll(Vorbis.Decode(data), value => (short)Math.Clamp(value * short.MaxValue, short.MinValue, short.MaxValue)).AsSpan()).ToArray();
}
