using NVorbis;
using OggVorbisEncoder;

namespace Bake.Sound;

/// <summary>Writes and reads Ogg Vorbis.</summary>
static class Vorbis
{
    /// <summary>The rate that the encoder is told for all files with a lower one, because it supports none below. The game knows the real rate.</summary>
    const int ThinRate = 32000;

    /// <summary>From 0 to 1. At 0.1, 0.2 or 0.4, a tune takes 8, 10 or 15 kB a second. The encoder can use two qualities only at different rates.</summary>
    const float Quality = 0.2f, ThinQuality = 0.05f;

    /// <summary>How many samples the encoder loses at the start.</summary>
    const int Block = 1024;

    /// <summary>Encodes a sound. The end of a loop is also encoded before its beginning, so that the two join without a click.</summary>
    public static byte[] Encode(Stereo sound, bool loops)
    {
        var info = sound.Rate < Stereo.FullRate ? VorbisInfo.InitVariableBitRate(2, ThinRate, ThinQuality) : VorbisInfo.InitVariableBitRate(2, Stereo.FullRate, Quality);

        // This option replaces noise that encoding loses. It takes a fifth of the time, and only short noises are audibly fainter without it.
        foreach (var hearing in info.CodecSetup.PsyParams)
            hearing.Normalize = !loops;

        var file = new MemoryStream();
        var pages = new OggStream(1);
        pages.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        pages.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        pages.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        WritePages(all: true);

        var encoder = ProcessingState.Create(info);
        var lead = new Stereo(Block);
        if (loops)
            lead.Add(sound, at: Block - sound.Length);
        encoder.WriteData(lead.Sides, Block);
        for (var at = 0; at < sound.Length; at += Block)
        {
            encoder.WriteData(sound.Sides, Math.Min(Block, sound.Length - at), at);
            WritePackets();
        }
        encoder.WriteEndOfStream();
        WritePackets();
        WritePages(all: true);
        return file.ToArray();

        void WritePackets()
        {
            while (!pages.Finished && encoder.PacketOut(out var packet))
            {
                pages.PacketIn(packet);
                WritePages(all: false);
            }
        }

        void WritePages(bool all)
        {
            while (pages.PageOut(out var page, all))
            {
                file.Write(page.Header);
                file.Write(page.Body);
            }
        }
    }

    /// <summary>Decodes a file. The samples of its channels alternate.</summary>
    public static float[] Decode(byte[] file)
    {
        using var reader = new VorbisReader(new MemoryStream(file));
        var samples = new float[reader.TotalSamples * reader.Channels];
        return samples[..reader.ReadSamples(samples, 0, samples.Length)];
    }
}
