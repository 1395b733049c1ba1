/*
 * Turns the bytes of a sound font into a SampleFont and back. Read cuts the file into named
 * chunks, then resolves the row numbers in its tables, so that each preset or sample set owns its
 * zones and each sample its data. Write goes the other way and works out those positions anew from
 * what it has written so far. The links from presets to sets and from sets to samples stay plain
 * indexes in the zones' values, so whoever removes or reorders items must renumber them first, as
 * SampleFont.Only does.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Bake.Sound;

/// <summary>Reads sound fonts with packed samples (SF3), and writes them packed or plain (SF2). Each of their tables ends with a spare row.</summary>
static class SampleFontFile
{
    // In bytes.
    const int ChunkHead = 8, Tag = 4, NameSize = 20, SampleRow = 46, ZoneRow = 4, ValueRow = 4, ModulatorRow = 10;
    const int SilenceAfterSample = 92;

    static readonly Table PresetTable = new("phdr", "p", Row: 38, FirstZoneAt: 24), SetTable = new("inst", "i", Row: 22, FirstZoneAt: 20);

    /// <summary>The table of presets or of sample sets. Their zones, values and modulators are in three more chunks, whose names begin with the prefix.</summary>
    sealed record Table(string Chunk, string Prefix, int Row, int FirstZoneAt);

    public static SampleFont Read(byte[] file)
    {
        // Skips "RIFF", the size and the form type, 12 bytes in all. Each list's data begins with
        // its own type, which becomes the key.
        var lists = Chunks(file[(ChunkHead + Tag)..]).ToDictionary(list => Text(list.Data.AsSpan(0, Tag)), list => list.Data[Tag..]);
        var chunks = Chunks(lists["sdta"]).Concat(Chunks(lists["pdta"])).ToDictionary();
        var samples = chunks["shdr"].Chunk(SampleRow).SkipLast(1).Select(row =>
        {
            // The struct's 26 bytes follow the 20 of the name and fill the row of 46, so its
            // fields must keep their order and packing.
            var head = MemoryMarshal.Read<SampleHead>(row.AsSpan(NameSize));
            // Start and End are used as byte positions, which holds for packed samples only.
            return new FontSample(row[..NameSize], head, chunks["smpl"][head.Start..head.End]);
        });
        return new SampleFont(lists["INFO"], ReadItems(PresetTable, chunks), ReadItems(SetTable, chunks), [.. samples]);
    }

    public static byte[] Write(SampleFont font)
    {
        MemoryStream data = new(), rows = new();
        foreach (var sample in font.Samples)
        {
            // Positions of packed samples count bytes, those of plain ones count samples.
            var unit = sample.IsPacked ? 1 : sizeof(short);
            var start = (int)data.Length / unit;
            // A plain loop is counted from the start of all data. If 1000 plain samples come
            // first, they and their silence take 2092 bytes, so the next sample starts at 1046 and
            // its loop at 100 is written as 1146.
            var loopFrom = sample.IsPacked ? 0 : start;
            var head = sample.Head with
            {
                Start = start,
                End = start + sample.Data.Length / unit,
                LoopStart = loopFrom + sample.Head.LoopStart,
                LoopEnd = loopFrom + sample.Head.LoopEnd,
            };
            rows.Write(sample.Name);
            rows.Write(MemoryMarshal.AsBytes([head]));
            data.Write(sample.Data);
            data.Write(new byte[sample.IsPacked ? 0 : SilenceAfterSample]);
        }
        rows.Write(new byte[SampleRow]);

        return Chunk("RIFF", "sfbk"u8.ToArray(),
            Chunk("LIST", "INFO"u8.ToArray(), font.Info),
            Chunk("LIST", "sdta"u8.ToArray(), Chunk("smpl", data.ToArray())),
            Chunk("LIST", "pdta"u8.ToArray(), WriteItems(PresetTable, font.Presets), WriteItems(SetTable, font.Sets), Chunk("shdr", rows.ToArray())));
    }

    static IEnumerable<(string Name, byte[] Data)> Chunks(byte[] bytes)
    {
        for (var at = 0; at + ChunkHead < bytes.Length;)
        {
            if (bytes[at] == 0)
                at++;   // padding, which not all programs write

            var end = at + ChunkHead + BitConverter.ToInt32(bytes, at + Tag);
            yield return (Text(bytes.AsSpan(at, Tag)), bytes[(at + ChunkHead)..end]);
            at = end;
        }
    }

    /// <summary>Reads presets or sample sets. A row only says where its first zone, value or modulator is; the next row's first one is the end.</summary>
    static List<FontItem> ReadItems(Table table, Dictionary<string, byte[]> chunks)
    {
        var starts = chunks[table.Prefix + "bag"].Chunk(ZoneRow)
            .Select(row => (Value: BitConverter.ToUInt16(row, 0), Modulator: BitConverter.ToUInt16(row, 2))).ToList();
        // Settings that the enum doesn't name keep their numbers here, so they survive reading and
        // writing.
        var values = MemoryMarshal.Cast<byte, FontValue>(chunks[table.Prefix + "gen"]).ToArray();
        var modulators = chunks[table.Prefix + "mod"];
        var zones = starts.Zip(starts.Skip(1), (from, to) =>
            new FontZone(values[from.Value..to.Value], modulators[(from.Modulator * ModulatorRow)..(to.Modulator * ModulatorRow)])).ToList();

        var rows = chunks[table.Chunk].Chunk(table.Row).ToList();
        return [.. rows.Zip(rows.Skip(1), (row, next) => new FontItem(Text(row.AsSpan(0, NameSize)), row, zones[FirstZone(row)..FirstZone(next)]))];

        int FirstZone(byte[] row) => BitConverter.ToUInt16(row, table.FirstZoneAt);
    }

    static byte[] WriteItems(Table table, List<FontItem> items)
    {
        MemoryStream rows = new(), zones = new(), values = new(), modulators = new();
        // Its row and zone mark where the last real ones end. Two items with 3 and 2 zones get the
        // first zones 0 and 3, and the spare row says 5.
        var spare = new FontItem("", new byte[table.Row], [new FontZone(new FontValue[1], new byte[ModulatorRow])]);
        foreach (var item in items.Append(spare))
        {
            // Copies the row, because records made using "with" share the same Head array.
            byte[] row = [.. item.Head];
            // Must run before the item's zones are written, while the stream's length still gives
            // the index of the first one.
            BitConverter.TryWriteBytes(row.AsSpan(table.FirstZoneAt), (ushort)(zones.Length / ZoneRow));
            rows.Write(row);
            foreach (var zone in item.Zones)
            {
                zones.Write(MemoryMarshal.AsBytes([(ushort)(values.Length / ValueRow), (ushort)(modulators.Length / ModulatorRow)]));
                values.Write(MemoryMarshal.AsBytes(zone.Values.AsSpan()));
                modulators.Write(zone.Modulators);
            }
        }
        return
        [
            .. Chunk(table.Chunk, rows.ToArray()),
            .. Chunk(table.Prefix + "bag", zones.ToArray()),
            .. Chunk(table.Prefix + "mod", modulators.ToArray()),
            .. Chunk(table.Prefix + "gen", values.ToArray()),
        ];
    }

    static byte[] Chunk(string name, params byte[][] parts)
    {
        var chunk = new MemoryStream();
        chunk.Write(Encoding.ASCII.GetBytes(name));
        // The size counts only the parts, not the 8 bytes of name and size, just as Chunks
        // expects.
        chunk.Write(BitConverter.GetBytes(parts.Sum(part => part.Length)));
        foreach (var part in parts)
            chunk.Write(part);
        return chunk.ToArray();
    }

    /// <summary>
    /// Cuts at the first zero byte, so leftovers behind a short name don't spoil comparisons.
    /// </summary>
    public static string Text(ReadOnlySpan<byte> bytes) => Encoding.ASCII.GetString(bytes).Split('\0')[0].Trim();
}
