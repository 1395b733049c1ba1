using System.Runtime.InteropServices;

namespace Bake.Sound;

/// <summary>A sound font: presets are made of sample sets, and those of samples. <see cref="SampleFontFile"/> reads and writes it.</summary>
/// <param name="Info">Names and credits, as they stand in the file.</param>
sealed record SampleFont(byte[] Info, List<FontItem> Presets, List<FontItem> Sets, List<FontSample> Samples)
{
    const ushort NoFilter = 14000;   // beyond all that can sound

    /// <param name="line">Is blamed if there is no preset of that name.</param>
    public void Require(string preset, SourceLine line)
    {
        if (!Presets.Exists(it => it.Name == preset))
            throw line.Unknown("instrument", preset, Presets.Select(it => it.Name));
    }

    /// <summary>A font of these presets and what they need.</summary>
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
    /// As the synthesizer needs it: with plain samples in place of Ogg Vorbis. Where nobody set a filter it would set one at 20 kHz,
    /// which takes a third of its time and can't be heard.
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

/// <summary>By their numbers in the file.</summary>
enum FontSetting : ushort { FilterCents = 8, AttackCents = 34, Set = 41, Sample = 53 }

readonly record struct FontValue(FontSetting Setting, ushort Amount);

/// <summary>What holds for a range of keys.</summary>
sealed record FontZone(FontValue[] Values, byte[] Modulators);

/// <summary>A preset or a sample set.</summary>
sealed record FontItem(string Name, byte[] Head, List<FontZone> Zones)
{
    /// <summary>Changes a setting wherever it has it.</summary>
    public FontItem With(FontSetting setting, Func<int, int> change) => this with
    {
        Zones = Zones.ConvertAll(zone => zone with
        {
            Values = Array.ConvertAll(zone.Values, it => it.Setting == setting ? it with { Amount = (ushort)change(it.Amount) } : it),
        }),
    };

    public bool Has(FontSetting setting) => Zones.Exists(zone => zone.Values.Any(it => it.Setting == setting));

    /// <summary>Sets in all its zones what none of them sets.</summary>
    public FontItem Or(FontSetting setting, ushort amount) => Has(setting) ? this : this with
    {
        Zones = Zones.ConvertAll(zone => zone with { Values = [new FontValue(setting, amount), .. zone.Values] }),
    };
}

/// <summary>What follows a sample's name in the file. In a packed sample, the loop counts from the sample's own start.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
readonly record struct SampleHead(int Start, int End, int LoopStart, int LoopEnd, int Rate, byte Key, sbyte Cents, ushort Partner, ushort Flags);

sealed record FontSample(byte[] Name, SampleHead Head, byte[] Data)
{
    const int LeftOrRight = 0x6, Packed = 0x10;

    /// <summary>Unpacked once for all instruments that have this sample, with whatever partner.</summary>
    readonly Lazy<byte[]> _plain = new(() => Unpack(Data));

    public string Title => SampleFontFile.Text(Name);

    public bool IsHalfOfPair => (Head.Flags & LeftOrRight) != 0;

    public bool IsPacked => (Head.Flags & Packed) != 0;

    public FontSample WithPartner(int index) => this with { Head = Head with { Partner = (ushort)index } };

    public FontSample Unpacked() => new(Name, Head with { Flags = (ushort)(Head.Flags & ~Packed) }, _plain.Value);

    static byte[] Unpack(byte[] data) =>
        MemoryMarshal.AsBytes(Array.ConvertAll(Vorbis.Decode(data), value => (short)Math.Clamp(value * short.MaxValue, short.MinValue, short.MaxValue)).AsSpan()).ToArray();
}
