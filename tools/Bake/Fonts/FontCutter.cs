using System.Runtime.InteropServices;
using System.Text;
using HarfBuzzSharp;

namespace Bake.Fonts;

/// <summary>Makes a font with only some letters of another. It calls HarfBuzz directly, because the C# binding lacks these functions.</summary>
static class FontCutter
{
    const string Library = "libHarfBuzzSharp";
    const int LayoutFeatureSet = 6;

    /// <summary>The font features that a line from left to right needs. Vertical, regional and old forms would double the file's size.</summary>
    static readonly string[] KeptFeatures = ["ccmp", "liga", "kern", "mark", "mkmk"];

    /// <param name="face">Which of the faces in the file to use, counted from 0.</param>
    /// <param name="line">The line of the font list at which a failure is reported.</param>
    public static byte[] Cut(string file, int face, IEnumerable<Rune> letters, SourceLine line)
    {
        using var blob = Blob.FromFile(file);
        using var whole = new Face(blob, face);
        var input = hb_subset_input_create_or_fail();
        foreach (var letter in letters)
            hb_set_add(hb_subset_input_unicode_set(input), (uint)letter.Value);

        var features = hb_subset_input_set(input, LayoutFeatureSet);
        hb_set_clear(features);
        foreach (var feature in KeptFeatures)
            hb_set_add(features, Tag.Parse(feature));

        var cut = hb_subset_or_fail(whole.Handle, input);
        hb_subset_input_destroy(input);
        if (cut == 0)
            throw line.Mistake($"face {face} of '{Path.GetFileName(file)}' can't be reduced to the letters that the game needs");

        var result = hb_face_reference_blob(cut);
        var data = hb_blob_get_data(result, out var length);
        var bytes = new byte[length];
        Marshal.Copy(data, bytes, 0, bytes.Length);
        hb_blob_destroy(result);
        hb_face_destroy(cut);
        return bytes;
    }

    [DllImport(Library)] static extern nint hb_subset_input_create_or_fail();
    [DllImport(Library)] static extern nint hb_subset_input_unicode_set(nint input);
    [DllImport(Library)] static extern nint hb_subset_input_set(nint input, int kind);
    [DllImport(Library)] static extern void hb_subset_input_destroy(nint input);
    [DllImport(Library)] static extern nint hb_subset_or_fail(nint face, nint input);
    [DllImport(Library)] static extern void hb_set_add(nint set, uint value);
    [DllImport(Library)] static extern void hb_set_clear(nint set);
    [DllImport(Library)] static extern nint hb_face_reference_blob(nint face);
    [DllImport(Library)] static extern void hb_face_destroy(nint face);
    [DllImport(Library)] static extern nint hb_blob_get_data(nint blob, out uint length);
    [DllImport(Library)] static extern void hb_blob_destroy(nint blob);
}
