using System.Buffers.Binary;
using System.Text;
using Bake.Art;
using SkiaSharp;

namespace Bake.Icon;

/// <summary>Paints the program's icon from <c>art/icon.txt</c>, in the file format of each system.</summary>
static class ProgramIcon
{
    public const string Command = "icon";
    public const string Source = "art/icon.txt";

    /// <summary>The side of the square that holds the icon, in units of the drawing.</summary>
    const float Square = 200;

    const int WindowSide = 64, LinuxSide = 256;

    static readonly int[] WindowsSides = [16, 24, 32, 48, 64, 128, 256];

    // The two smallest kinds are those for high-resolution screens, which show the sizes 16 and 32 with twice as many pixels.
    static readonly (string Kind, int Side)[] AppleKinds = [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512), ("ic10", 1024)];

    /// <summary>Writes icon files. Their endings decide the format: .bmp for the game's window, .ico for Windows, .icns for macOS, .png for Linux.</summary>
    public static int Write(ContentFiles files, params string[] paths)
    {
        foreach (var path in paths)
            File.WriteAllBytes(path, Encode(files, Path.GetExtension(path)));
        return 0;
    }

    public static byte[] Encode(ContentFiles files, string ending) => ending switch
    {
        ".bmp" => Bitmap(files, WindowSide),
        ".ico" => WindowsFile([.. WindowsSides.Select(side => (side, Png(files, side)))]),
        ".icns" => AppleFile([.. AppleKinds.Select(it => (it.Kind, Png(files, it.Side)))]),
        ".png" => Png(files, LinuxSide),
        _ => throw new ArgumentException($"The icon can be written as .bmp, .ico, .icns or .png, not as '{ending}'"),
    };

    static SKImage Paint(ContentFiles files, int side)
    {
        var line = files.Lines(Source).Find(line => line.Float(line[0]) >= side) ?? throw new ContentException(Source, 1, $"no line begins with {side} or more, for an icon of that many pixels");
        var stack = Art.Stack.Read(line, files);
        return Skia.Paint(side, side, canvas =>
        {
            canvas.Scale(side / Square);
            canvas.Translate(Square / 2, Square / 2);
            stack.Draw(canvas);
        });
    }

    static byte[] Png(ContentFiles files, int side)
    {
        using var image = Paint(files, side);
        using var pixels = image.PeekPixels();
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, zLibLevel: 9))!;
        return data.ToArray();
    }

    /// <summary>Builds an .ico file: a list of the pictures, followed by the pictures themselves.</summary>
    static byte[] WindowsFile((int Side, byte[] Png)[] pictures)
    {
        const int HeadSize = 6, EntrySize = 16;
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        WriteShorts(0, 1, pictures.Length);
        var offset = HeadSize + EntrySize * pictures.Length;
        foreach (var (side, png) in pictures)
        {
            // A side of 256 is written as 0, because it has only one byte.
            WriteShorts((byte)side | (byte)side << 8, 0, 1, 32);
            writer.Write(png.Length);
            writer.Write(offset);
            offset += png.Length;
        }
        Array.ForEach(pictures, picture => writer.Write(picture.Png));
        return file.ToArray();

        void WriteShorts(params int[] values) => Array.ForEach(values, value => writer.Write((ushort)value));
    }

    /// <summary>Builds an .icns file: the pictures one after the other. Each begins with its kind and length, like the whole file.</summary>
    static byte[] AppleFile((string Kind, byte[] Png)[] pictures) => Chunk("icns", [.. pictures.SelectMany(it => Chunk(it.Kind, it.Png))]);

    static byte[] Chunk(string kind, byte[] content)
    {
        var length = new byte[sizeof(int)];
        BinaryPrimitives.WriteInt32BigEndian(length, kind.Length + length.Length + content.Length);
        return [.. Encoding.ASCII.GetBytes(kind), .. length, .. content];
    }

    /// <summary>Builds a .bmp file with transparency, which needs the long form of the file's header.</summary>
    static byte[] Bitmap(ContentFiles files, int side)
    {
        const int FileHeadSize = 14, HeadSize = 124, WithMasks = 3;
        using var painted = Paint(files, side);
        using var pixels = new SKBitmap(new SKImageInfo(side, side, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        painted.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);

        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("BM"u8);
        WriteInts(FileHeadSize + HeadSize + pixels.ByteCount, 0, FileHeadSize + HeadSize);
        WriteInts(HeadSize, side, side, 1 | pixels.Info.BitsPerPixel << 16, WithMasks, pixels.ByteCount, 0, 0, 0, 0, 0xFF0000, 0xFF00, 0xFF, unchecked((int)0xFF000000));
        writer.Write("BGRs"u8);
        writer.Write(new byte[FileHeadSize + HeadSize - file.Length]);
        for (var y = side - 1; y >= 0; y--)
            writer.Write(pixels.GetPixelSpan().Slice(y * pixels.RowBytes, pixels.RowBytes));
        return file.ToArray();

        void WriteInts(params int[] values) => Array.ForEach(values, writer.Write);
    }
}
